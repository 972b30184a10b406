/*
 * Builds a row of hearts and drives their animators. The lists hearts and heartAnims run in
 * parallel, so both are filled in AddHearts and emptied in HideHearts. Health reaches the
 * animators as the "full" flag, and gains, hits and painkillers as flags, triggers or states set
 * on the whole row. Gains end by timer in FinishGaining.
 */
#include "game/interface/hud/HealthBar.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Sprite.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/interface/hud/MoneyCount.h"

void HealthBar::AddHearts(int heartNumber, int health) {
    for (int i = 0; i < heartNumber; ++i) {
        const Ref<Object> heart = Instantiate(heartPrefab, object);
        // The place follows from the hearts already there: at a width of 21 the third one lies at
        // 42.
        heart->Get<CanvasRect>()->SetAnchored({heartWidth * static_cast<float>(hearts.size()), 0});
        hearts.push_back(heart);
        const Ref<Animator> anim = heart->GetBelow<Animator>();
        // The count starts anew with each call, so health refers to the hearts added now. At zero
        // or less the prefab's own state is left alone.
        if (health > 0) anim->SetBool("full", i < health);
        heartAnims.push_back(anim);
        if (painkillerSprites.empty()) continue;
        // Hearts beyond the last sprite reuse it: with three sprites, the fifth heart added gets
        // the third.
        const size_t look = std::min(static_cast<size_t>(i), painkillerSprites.size() - 1);
        heart->Child("HeartSprite/PainkillerSprite")->Get<Image>()->sprite = painkillerSprites[look];
    }
    if (moneyCount) moneyCount->UpdatePosition(this);
}

// Leaves currentHealth as it is; filling the new heart is up to ModifyHealth.
void HealthBar::AddHeartAnimated() {
    isGaining.End();
    // Comes before AddHearts, so only the older hearts flash.
    Flash();
    AddHearts(1);
    heartAnims.back()->SetBool("gain", true);
    EnableHeartGainParticle(true);
    AudioManager::PlaySound(gainHeartSound);
    Begin(particleShows, 1, [this] { EnableHeartGainParticle(false); });
    Begin(isGaining, 3, [this] { FinishGaining(); });
}

void HealthBar::AddHeartsAnimated(int numOfHearts) {
    isGaining.End();
    Flash();
    AddHearts(numOfHearts);
    // Needs the hearts to exist already, because health is clamped to their number.
    ModifyHealth(numOfHearts);
    for (const Ref<Animator>& anim : heartAnims) anim->SetBool("gain", true);
    AudioManager::PlaySound(gainHeartSound, 0.5f);
    Begin(isGaining, 3, [this] { FinishGaining(); });
}

void HealthBar::AddHeartsAnimatedDelayed(int numOfHearts, float delay) {
    After(delay, [this, numOfHearts] { AddHeartsAnimated(numOfHearts); });
}

void HealthBar::FinishGaining() {
    for (const Ref<Animator>& anim : heartAnims) anim->SetBool("gain", false);
    Shine();
}

void HealthBar::HideHearts() {
    heartAnims.clear();
    // The list is emptied as it is handed over, so the next heart begins again at place 0.
    Objects::Destroy(std::exchange(hearts, {}));
}

void HealthBar::EnableHeartGainParticle(bool enable) {
    if (enable && !heartGainParticleInstance) {
        const Ref<Camera> camera = SceneCamera::mainCamera;
        if (!heartGainParticle || !camera) return;
        const Vector3 place = camera->ScreenToWorld(Position());
        heartGainParticleInstance = Instantiate(heartGainParticle, Vector3(place.x + 0.5f, place.y, 10), {}, camera->object);
    } else if (const Ref<Object> particle = std::exchange(heartGainParticleInstance, nullptr)) {
        GameTools::StopEmittingParticles(particle->GetBelow<ParticleSystem>());
        After(3, [particle] {
            // It may have been destroyed in the meantime.
            if (particle) particle->Destroy();
        });
    }
}

void HealthBar::ModifyHealth(int newHealth) {
    // With five hearts, 7 becomes 5 and -1 becomes 0; an empty bar gives 0.
    currentHealth = std::clamp(newHealth, 0, GetMaxHearts());
    UpdateHearts();
}

void HealthBar::UpdateHearts() {
    // Health 3 of 5 fills indices 0 to 2.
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

REGISTER_COMPONENT(HealthBar, FIELDS(heartPrefab, heartWidth, moneyCount, heartGainParticle, gainHeartSound, painkillerSprites))
