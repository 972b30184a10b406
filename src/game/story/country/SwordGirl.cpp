/*
 * Passes what the girl notices on to the sword below her object, which threatens her target until
 * she loses him.
 */
#include "game/story/country/SwordGirl.h"

#include "engine/data/Register.h"
#include "game/story/country/SwordGirlSword.h"

void SwordGirl::AuthoringDefaults() {
    Base::AuthoringDefaults();
    useNoticeEffect = false;
}

void SwordGirl::FirstFrame() {
    Base::FirstFrame();
    sword = object->GetBelow<SwordGirlSword>();
}

void SwordGirl::OnNoticePlayer() {
    Base::OnNoticePlayer();
    // Set before the aggro, so that the sword has its target when it leaves the orbit.
    sword->SetTarget(target);
    sword->SetAggro(true);
}

void SwordGirl::OnLoosePlayer() {
    Base::OnLoosePlayer();
    sword->SetAggro(false);
}

REGISTER_COMPONENT(SwordGirl)
