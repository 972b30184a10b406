/*
 * Before the post-game the story state alone decides, and from then on the current partner does.
 */
#include "game/companions/joxxi/MayorJoxxiDisabler.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/StoryValues.h"

bool MayorJoxxiDisabler::ShouldDespawn() {
    if (Story::postGame) return PartnerManager::IsCurrentPartner("StudentFox");
    return Story::joxxiMachine != JoxxiMachine::JoxxiIsMayor;
}

REGISTER_COMPONENT(MayorJoxxiDisabler)
