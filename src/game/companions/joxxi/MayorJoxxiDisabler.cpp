#include "game/companions/joxxi/MayorJoxxiDisabler.h"

#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool MayorJoxxiDisabler::IsTrue() {
    if (SaveManager::IsPostGame()) return PartnerManager::IsCurrentPartner("StudentFox");
    return Story::joxxiMachine != JoxxiMachine::JoxxiIsMayor;
}

REGISTER_COMPONENT(MayorJoxxiDisabler)
