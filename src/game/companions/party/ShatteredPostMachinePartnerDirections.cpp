#include "game/companions/party/ShatteredPostMachinePartnerDirections.h"

#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"

void ShatteredPostMachinePartnerDirections::SayDialogOnSceneStart(bool isAsynch) {
    const bool areBothHere = PartnerManager::IsCurrentPartner("ExploreFriend") && PartnerManager::IsCurrentPartner("StudentFox");
    if (!areBothHere) return Base::SayDialogOnSceneStart(isAsynch);
    SayDialog("shatteredPostMachineDirectionsRivizJoxxi");
}

REGISTER_COMPONENT(ShatteredPostMachinePartnerDirections)
