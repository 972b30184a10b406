/*
 * Supplies the colours for ChangeByPosition. Turn chooses which one lies behind the player and
 * which ahead, and Show requests their blend for the part walked.
 */
#include "game/core/camera/ChangeBackgroundColorByPosition.h"

#include "engine/data/Register.h"
#include "game/core/scene/ScreenEffects.h"

void ChangeBackgroundColorByPosition::FirstFrame() {
    Base::FirstFrame();
    currentStartColor = startColor;
}

void ChangeBackgroundColorByPosition::Turn(bool towardsEnd) {
    // Coming in at the far end swaps the two, so that part 0 still shows the colour of the end
    // where he is.
    currentStartColor = towardsEnd ? startColor : endColor;
    currentEndColor = towardsEnd ? endColor : startColor;
}

void ChangeBackgroundColorByPosition::Show(float part) { ScreenEffects::ChangeBackgroundColor(Blend(currentStartColor, currentEndColor, part), lerpSpeed); }

REGISTER_COMPONENT(ChangeBackgroundColorByPosition, FIELDS(startColor, endColor, lerpSpeed))
