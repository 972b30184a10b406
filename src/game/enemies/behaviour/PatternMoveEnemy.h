#pragma once

#include "game/enemies/behaviour/Enemy.h"

/// Base of enemies that push a blade along: they move in one of the four directions, stand for a moment, turn and go on, whoever is near.
///
/// Who derives from this chooses the next direction, and for how long.
class PatternMoveEnemy : public Enemy {
    COMPONENT(PatternMoveEnemy, Enemy)
public:
    enum class Direction { left, up, right, down };
    static inline const Vector3 DIRECTIONS[]{{-1, 0, 0}, {0, 1, 0}, {1, 0, 0}, {0, -1, 0}};
    /// The blade's angle for each direction. It is drawn pointing down.
    static constexpr float ROTATION[]{-90, 180, 90, 0};

    Direction direction = Direction::down;
    Vector3 directionVector;
    /// The force of each frame.
    float runSpeed = 1;
    float pauseDuration = 1;
    bool paused = false;
    /// The area that the enemy never leaves. Unset: it goes wherever there is a way.
    Ref<Collider> ground;
    /// The child "Blade".
    Ref<Object> weapon;
    Routine changeDirectionCoroutine;

    void ChangeDirection(Direction aDirection);
    /// Seconds for which the enemy keeps the new direction.
    virtual float getInterval() { return 1; }
    virtual Direction getDirection() { return direction; }

    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    Routine MoveAndTurn();
};
