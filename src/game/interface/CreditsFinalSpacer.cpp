/*
 * Returns half the screen's world height plus 1, computed while the stored value is negative and
 * then kept.
 */
#include "game/interface/CreditsFinalSpacer.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"

float CreditsFinalSpacer::GetHeight() {
    if (halfScreenHeight < 0) halfScreenHeight = GameController::GetRealWorldScreenHeight() * 0.5f + 1;
    return halfScreenHeight;
}

REGISTER_COMPONENT(CreditsFinalSpacer)
