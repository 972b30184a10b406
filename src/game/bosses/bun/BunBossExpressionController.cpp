/*
 * Switches extra objects along with an expression and places one of them by the look index.
 */
#include "game/bosses/bun/BunBossExpressionController.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"

void BunBossExpressionController::SetActive(bool aActive) {
    Base::SetActive(aActive);
    Objects::SetActive({enableObjectOnActive, lSideObj, rSideObj}, aActive);
}

void BunBossExpressionController::DoLogicOnSetSprite(int aLookIndex) {
    // The size is cast to int so that a negative index gets past this test and hides the object
    // below.
    if (!active || !enableObjectOnActive || aLookIndex >= static_cast<int>(lookIndexObjectPosition.size())) return;
    enableObjectOnActive->SetActive(aLookIndex >= 0);
    if (aLookIndex < 0) return;
    enableObjectOnActive->SetLocalPosition(lookIndexObjectPosition[static_cast<size_t>(aLookIndex)]);
    // Indexes 0 and 1 hide the left side, 5 and above the right; 2 to 4 show both.
    if (lSideObj) lSideObj->SetActive(aLookIndex > 1);
    if (rSideObj) rSideObj->SetActive(aLookIndex < 5);
}

REGISTER_COMPONENT(BunBossExpressionController, FIELDS(enableObjectOnActive, lookIndexObjectPosition, lSideObj, rSideObj))
