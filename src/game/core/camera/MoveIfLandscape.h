#pragma once

#include <vector>

#include "engine/core/Component.h"

class SpawnPoint;

/// Stands further to the side on a wide screen, and with it whoever enters the scene there.
class MoveIfLandscape : public Component {
    COMPONENT(MoveIfLandscape, Component)
public:
    /// So much of the screen's width, and so much more.
    float screenWidthMultiplier = 0.5f;
    float screenWidthOffset = 0;
    float maxDistance = 9999;
    /// A player who arrives at one of them is moved along.
    std::vector<Ref<SpawnPoint>> spawnPoints;
    /// Follows when the screen changes.
    bool dynamic = false;
    Vector3 originalPos;
    bool moveIfPortraitAlso = false;

    void Adjust();

    void Created() override;
    void FirstFrame() override;

private:
    /// 0 where it stays.
    float Offset() const;
};
