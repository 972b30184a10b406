/*
 * Turns on the figures and extra objects of each befriended character. The order of the calls in
 * FirstFrame decides who gets the front place, because Show gives it to the first caller.
 */
#include "game/interface/screens/NormalEndingVignetteController.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

void NormalEndingVignetteController::FirstFrame() {
    // Joxxi has one figure for both places; being asked first, it never needs the second.
    if (Story::befriendedJoxxi) Show(enableIfJoxxi, joxxi, joxxi);
    if (Story::befriendedRiviz) Show(enableIfRiviz, rivizPrimary, rivizSecondary);
    if (Story::befriendedRodazu) Show(enableIfRodazu, bunPrimary, bunSecondary);
}

void NormalEndingVignetteController::Show(const std::vector<Ref<Object>>& theirs, Ref<Object> primary, Ref<Object> secondary) {
    Objects::SetActive(theirs, true);
    // The exchange returns the old flag and sets it in one step. With Riviz and Rodazu befriended
    // but not Joxxi, Riviz gets rivizPrimary and Rodazu gets bunSecondary.
    if (const Ref<Object> figure = std::exchange(primarySet, true) ? secondary : primary) figure->SetActive(true);
}

REGISTER_COMPONENT(NormalEndingVignetteController,
                   FIELDS(rivizPrimary, rivizSecondary, bunPrimary, bunSecondary, joxxi, enableIfRiviz, enableIfRodazu, enableIfJoxxi))
