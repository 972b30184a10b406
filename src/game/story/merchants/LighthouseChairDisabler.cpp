#include "game/story/merchants/LighthouseChairDisabler.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool LighthouseChairDisabler::ShouldDespawn() {
    // She sits in hers, unless she is on her way or waits at Rodazu's.
    if (Story::postGame) return !PartnerManager::IsCurrentPartner("StudentFox") && SaveManager::GetInt("PartnerRegain.StudentFox") != 1;
    return Story::joxxiMachine < JoxxiMachine::GrampsCame || Story::joxxiMachine == JoxxiMachine::JoxxiIsMayor;
}

REGISTER_COMPONENT(LighthouseChairDisabler)
