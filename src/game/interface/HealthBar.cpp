/*
 * Builds the row of hearts and drives their animations. AddHearts adds to hearts and heartAnims
 * together, so an index means the same heart in both, and their length is the maximum health.
 * Effects such as the flash go to every heart's animator.
 */
#include "game/interface/HealthBar.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/interface/MoneyCount.h"

void HealthBar::AddHearts(int heartNumber, int health) {
    for (int i = 0; i < heartNumber; ++i) {
        const Ref<Object> heart = Instantiate(heartPrefab, object);
        // The new heart isn't in the list yet, so the size is its index: at a width of 21 the
        // third heart goes to 42.
        heart->Get<CanvasRect>()->SetAnchored({heartWidth * static_cast<float>(hearts.size()), 0});
        hearts.push_back(heart);
        const Ref<Animator> anim = heart->GetBelow<Animator>();
        // At 0 or less the flag isn't touched, and the heart starts as its prefab has it.
        if (health > 0) anim->SetBool("full", i < health);
        heartAnims.push_back(anim);
    }
    if (moneyCount) moneyCount->UpdatePosition(this);
}

void HealthBar::AddHeartAnimated() {
    isGaining.End();
    Flash();
    AddHearts(1);
    heartAnims.back()->SetBool("gain", true);
    AudioManager::PlaySound(gainHeartSound, 1);
    ShowHeartGainParticle();
    // The animator is captured now, because another heart may be the last one when the 3 seconds
    // are over.
    Begin(isGaining, 3, [this, anim = heartAnims.back()] {
        anim->SetBool("gain", false);
        Shine();
    });
}

void HealthBar::ShowHeartGainParticle() {
    if (!heartGainParticle) return;
    particleShows.End();
    const Ref<Object> particle = Instantiate(heartGainParticle, hearts.back());
    Begin(particleShows, 1, [particle] {
        // The particle may have been destroyed before its second is over.
        if (particle) particle->Destroy();
    });
}

void HealthBar::ModifyHealth(int newHealth) {
    // With 5 hearts, 7 becomes 5 and -2 becomes 0.
    currentHealth = std::clamp(newHealth, 0, GetMaxHearts());
    for (int i = 0; i < GetMaxHearts(); ++i) heartAnims[i]->SetBool("full", i < currentHealth);
}

void HealthBar::Flash() { SetTriggers("flash"); }
void HealthBar::ArmorBlock() { SetTriggers("armorBlock"); }
void HealthBar::Shine() { SetTriggers("shine"); }
void HealthBar::UsePainKillers() { CrossFadeHearts("UiHeartPainkiller"); }
void HealthBar::UndoPainKillers() { CrossFadeHearts("CheckGain"); }

void HealthBar::SetTriggers(const char* trigger) {
    for (const Ref<Animator>& anim : heartAnims) anim->SetTrigger(trigger);
}

void HealthBar::CrossFadeHearts(const char* state) {
    for (const Ref<Animator>& anim : heartAnims) anim->CrossFade(state);
}

REGISTER_COMPONENT(HealthBar, FIELDS(heartPrefab, heartWidth, moneyCount, heartGainParticle, gainHeartSound))
