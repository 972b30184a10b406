/*
 * Sets the alley man's face back to idle when he loses the player.
 */
#include "game/story/town/BackalleyDude.h"

#include "engine/data/Register.h"

void BackalleyDude::OnLoosePlayer() {
    Base::OnLoosePlayer();
    SetExpression("idle");
}

REGISTER_COMPONENT(BackalleyDude)
