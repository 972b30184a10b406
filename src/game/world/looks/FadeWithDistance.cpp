/*
 * Adds no data fields of its own; the percentage from ObjectDistanceLogic goes straight on to
 * SpriteAlphas.
 */
#include "game/world/looks/FadeWithDistance.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(FadeWithDistance)
