#pragma once

#include <vector>

#include "engine/core/Component.h"

class SpawnPoint;

/// Moves its object further to the side on a wide screen when the scene starts, and with it the player who arrives there.
class MoveIfLandscape : public Component {
    COMPONENT(MoveIfLandscape, Component)
public:
    /// How far the object moves: this part of the view's width, and so many units more.
    float screenWidthMultiplier = 0.5f;
    float screenWidthOffset = 0;
    float maxDistance = 9999;
    /// A player who arrives at one of these spawn points is moved along.
    std::vector<Ref<SpawnPoint>> spawnPoints;
    /// Moves the object again whenever the screen changes.
    bool dynamic = false;
    Vector3 originalPos;
    bool moveIfPortraitAlso = false;

    void Adjust();

    void Created() override;
    void FirstFrame() override;

private:
    /// How far the object moves on this screen.
    float Offset() const;
};
