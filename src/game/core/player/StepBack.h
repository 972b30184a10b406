#pragma once

struct Vector3;

/// If the player stands nearer to that place, he slides back until he is so far from it.
void StepBackFrom(const Vector3& place, float distance);
