#pragma once

#include "engine/core/Component.h"

class SpawnPoint;

/// The scene begins with the player lying on the ground and getting up.
class WakeFromKoOnStart : public Component {
    COMPONENT(WakeFromKoOnStart, Component)
public:
    /// 2: as from a nightmare.
    int wakeType = 1;
    bool healPlayer = false;
    bool setHealthToOne = false;
    /// Only where the game goes on from here. With a PlayerAreaCheck on the object he also has to lie in its area.
    Ref<SpawnPoint> onlyIfSpawnPoint;

    void FirstFrame() override;

private:
    bool IsHere() const;
    void SetHealth() const;
    Routine SetHealthAgain();
};
