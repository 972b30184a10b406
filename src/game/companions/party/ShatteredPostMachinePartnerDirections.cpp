#include "game/companions/party/ShatteredPostMachinePartnerDirections.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"

// A PartnerScene asks for it before the start as well, to find a companion who has lines for it.
std::string ShatteredPostMachinePartnerDirections::GetStartingDialogKey() {
    const bool areBothHere = PartnerManager::IsCurrentPartner("ExploreFriend") && PartnerManager::IsCurrentPartner("StudentFox");
    return areBothHere ? "shatteredPostMachineDirectionsRivizJoxxi" : startingDialogKey;
}

void ShatteredPostMachinePartnerDirections::SayDialogOnSceneStart(bool isAsynch) {
    const std::string opening = GetStartingDialogKey();
    if (opening == startingDialogKey) return Base::SayDialogOnSceneStart(isAsynch);
    SayDialog(opening);
}

REGISTER_COMPONENT(ShatteredPostMachinePartnerDirections)
