#include "game/interface/screens/NormalEndingVignetteController.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

void NormalEndingVignetteController::FirstFrame() {
    if (SaveManager::IsBefriendedJoxxi()) Show(enableIfJoxxi, joxxi, joxxi);
    if (SaveManager::IsBefriendedRiviz()) Show(enableIfRiviz, rivizPrimary, rivizSecondary);
    if (SaveManager::IsBefriendedRodazu()) Show(enableIfRodazu, bunPrimary, bunSecondary);
}

void NormalEndingVignetteController::Show(const std::vector<Ref<Object>>& theirs, Ref<Object> primary, Ref<Object> secondary) {
    Objects::SetActive(theirs, true);
    if (const Ref<Object> figure = std::exchange(primarySet, true) ? secondary : primary) figure->SetActive(true);
}

REGISTER_COMPONENT(NormalEndingVignetteController,
                   FIELDS(rivizPrimary, rivizSecondary, bunPrimary, bunSecondary, joxxi, enableIfRiviz, enableIfRodazu, enableIfJoxxi))
