/*
 * Offers `postGame1` after the game's end until it has been said; before that the base class
 * chooses. His face returns to idle when he loses the player.
 */
#include "game/story/town/EyepatchHomeowner.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

NextPoint EyepatchHomeowner::GetNextPoint(const std::string& point) {
    if (Story::postGame) return {HasSaidDialogLine("postGame1") ? "" : "postGame1"};
    return Base::GetNextPoint(point);
}

void EyepatchHomeowner::OnLoosePlayer() {
    Base::OnLoosePlayer();
    SetExpression("idle");
}

REGISTER_COMPONENT(EyepatchHomeowner)
