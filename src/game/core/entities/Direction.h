#pragma once

#include "engine/maths/Vector2.h"

/// The four ways on the screen that people and enemies look.
enum class Direction { Left, Up, Right, Down };

/// Of length 1.
Vector2 WayTo(Direction direction);
/// The nearest one.
Direction DirectionOf(Vector2 way);
/// Degrees from above, counter-clockwise, from 0 to 360.
Direction DirectionAt(float angle);
