#pragma once

#include <string>

#include "engine/core/Component.h"

class SpawnPoint;

/// The root of a nightmare's scene. It puts the player into it, perhaps after a few words in the dark.
class NightmareSequence : public Component {
    COMPONENT(NightmareSequence, Component)
public:
    Ref<SpawnPoint> nightmareSpawnPoint;
    bool disableMusicChanging = false;
    /// Said before he sees anything.
    std::string preNightmareDescriptionText;
    /// The player can be seen and moved, however he fell asleep.
    bool ensurePlayerShows = true;
    bool hideUi = true;

    void SpawnAtNightmare();

    void Created() override;
    void FirstFrame() override;

private:
    Routine KeepPlayerInPlace();
};
