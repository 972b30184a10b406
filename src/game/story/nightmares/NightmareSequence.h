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
    /// However he went to sleep, he can be seen and moved.
    bool ensurePlayerShows = true;
    bool hideUi = true;

    void SpawnAtNightmare();

    void FirstFrame() override;

private:
    Routine KeepPlayerInPlace();
};
