/*
 * Measures half the view plus one unit when first asked, and returns that same height from then
 * on.
 */
#include "game/interface/screens/CreditsFinalSpacer.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"

float CreditsFinalSpacer::GetHeight() {
    if (halfScreenHeight < 0) halfScreenHeight = SceneCamera::GetRealWorldScreenHeight() * 0.5f + 1;
    return halfScreenHeight;
}

REGISTER_COMPONENT(CreditsFinalSpacer)
