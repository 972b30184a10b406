/*
 * Turns directions into unit vectors and back by quarters of the circle, with y pointing up.
 */
#include "game/core/entities/Direction.h"

Vector2 WayTo(Direction direction) {
    switch (direction) {
        case Direction::Left: return {-1, 0};
        case Direction::Up: return {0, 1};
        case Direction::Right: return {1, 0};
        case Direction::Down: return {0, -1};
    }
    return {};
}

Direction DirectionOf(Vector2 way) {
    const float angle = SignedAngle({0, 1}, way);
    // Ways to the right have negative angles: (1, 0) gives -90, which becomes 270 and so Right.
    return DirectionAt(angle < 0 ? angle + 360 : angle);
}

Direction DirectionAt(float angle) {
    if (angle >= 315 || angle < 45) return Direction::Up;
    if (angle >= 225) return Direction::Right;
    return angle < 135 ? Direction::Left : Direction::Down;
}
