/*
 * Writes the amount of money into the labels and switches coin and text on or off together.
 * UpdateMoney and SetHiding look up missing parts first, so they may run before the first frame.
 * UpdateMoney also brings a hidden counter back, even for an unchanged amount.
 */
#include "game/interface/hud/MoneyCount.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "game/interface/hud/HealthBar.h"

void MoneyCount::FirstFrame() { InitSelf(); }

void MoneyCount::InitSelf() {
    // The scene's controller may speak to it before its own first frame.
    if (!coinImage) coinImage = object->GetBelow<Image>(true);
    if (!coinText) coinText = object->GetBelow<Label>(true);
    if (!anim) anim = Get<Animator>();
}

void MoneyCount::UpdateMoney(int aNewMoney) {
    InitSelf();
    shownMoney = aNewMoney;
    // Its outline is made of more labels.
    for (const Ref<Label>& label : coinText->object->GetAllBelow<Label>(true)) label->text = std::to_string(aNewMoney);
    if (hiding) Show();
    anim->SetTrigger("GetCoin");
}

void MoneyCount::Show() { SetHiding(false); }
void MoneyCount::Hide() { SetHiding(true); }

// The fades leave hiding as it is, so UpdateMoney still goes by the last Show or Hide.
void MoneyCount::ShowAnimated() { anim->CrossFade("FadeIn"); }
void MoneyCount::HideAnimated() { anim->CrossFade("Hide"); }

void MoneyCount::SetHiding(bool hide) {
    InitSelf();
    hiding = hide;
    coinImage->object->SetActive(!hide);
    coinText->object->SetActive(!hide);
}

float MoneyCount::GetWidth() const { return coinText->Get<CanvasRect>()->Anchored().x + coinText->TextSize().x; }

void MoneyCount::UpdatePosition(Ref<HealthBar> healthBar) {
    if (!healthBar) return;
    const Ref<CanvasRect> rect = Get<CanvasRect>();
    const float start = healthBar->Get<CanvasRect>()->Anchored().x;
    // A bar at 10 with three hearts of 30 each and a gap of 20 puts the counter at 120.
    rect->SetAnchored({start + healthBar->heartWidth * static_cast<float>(healthBar->GetMaxHearts()) + healthbarGap, rect->Anchored().y});
}

REGISTER_COMPONENT(MoneyCount, FIELDS(coinImage, coinText, anim, healthbarGap))
