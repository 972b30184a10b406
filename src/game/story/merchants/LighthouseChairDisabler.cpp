#include "game/story/merchants/LighthouseChairDisabler.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/StoryValues.h"

bool LighthouseChairDisabler::ShouldDespawn() {
    if (Story::postGame) return !PartnerManager::IsCurrentPartner("StudentFox");
    return Story::joxxiMachine < JoxxiMachine::GrampsCame || Story::joxxiMachine == JoxxiMachine::JoxxiIsMayor;
}

REGISTER_COMPONENT(LighthouseChairDisabler)
