#include "game/companions/party/ShatteredPostMachinePartnerDirections.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"

// It is asked for before the start as well: whoever has lines for it will speak.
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
