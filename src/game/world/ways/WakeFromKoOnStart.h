#pragma once

#include "engine/core/Component.h"

class SpawnPoint;

/// Lets the scene begin with the player lying on the ground and getting up.
class WakeFromKoOnStart : public Component {
    COMPONENT(WakeFromKoOnStart, Component)
public:
    /// 1: the player gets up slowly, as after a defeat, 2: as from a nightmare.
    int wakeType = 1;
    bool healPlayer = false;
    bool setHealthToOne = false;
    /// If set, only a player who enters the scene at this point lies there. With a PlayerAreaCheck on the object, he also has to be in its area.
    Ref<SpawnPoint> onlyIfSpawnPoint;

    void FirstFrame() override;

private:
    bool IsHere() const;
    void SetHealth() const;
    Routine SetHealthAgain();
};
