#pragma once

#include "engine/maths/Vector2.h"

/// The four ways on the screen that people and enemies look.
enum class Direction { Left, Up, Right, Down };

/// The way in that direction, of length 1.
Vector2 WayTo(Direction direction);
/// The direction that is nearest to a way.
Direction DirectionOf(Vector2 way);
/// The direction that is nearest to an angle: degrees from above, counter-clockwise, from 0 to 360.
Direction DirectionAt(float angle);
