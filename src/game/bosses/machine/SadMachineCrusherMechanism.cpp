/*
 * Drops a part after a random delay, lets it strike the ground and stay down for a while, and
 * sends it back. Activate calls the base only when the delay is over; the base's arrival then
 * leads to DoAttack and Slam, which ends in Deactivate. A separate indicator marks the landing
 * place, with a crosshair shown from the start of the fall until the slam.
 */
#include "game/bosses/machine/SadMachineCrusherMechanism.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/bosses/machine/SadMachineBossAttack.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/world/looks/FadeWithDistance.h"
#include "game/world/looks/ScaleWithDistance.h"

SadMachineCrusherMechanism::SadMachineCrusherMechanism() {
    activateSmoothTime = 0.01f;
    deactivateSmoothTime = 2;
    maxSpeed = 105;
    waitToAttackTime = 0;
}

void SadMachineCrusherMechanism::FirstFrame() {
    // Sets startPos, where the indicator is placed, so it has to come first.
    Base::FirstFrame();
    MakeIndicator();
}

void SadMachineCrusherMechanism::MakeIndicator() {
    if (!indicatorPrefab) return;
    // Hung on the crusher's parent, not on the crusher, or it would move along with it.
    indicatorObject = Instantiate(indicatorPrefab, startPos, {}, object->Parent());
    if (const Ref<ScaleWithDistance> scale = indicatorObject->Get<ScaleWithDistance>()) scale->target = object;
    if (const Ref<FadeWithDistance> fade = indicatorObject->Get<FadeWithDistance>()) {
        fade->target = object;
        // Run once by hand so that the fade fits the crusher's distance from the beginning.
        fade->Frame();
    }
    if (const Ref<Object> crosshair = indicatorObject->Child("Crosshair")) crosshairRenderer = crosshair->Get<SpriteRenderer>();
    ShowCrosshair(false);
}

void SadMachineCrusherMechanism::ShowCrosshair(bool show) {
    if (!crosshairRenderer) return;
    crosshairRenderer->SetEnabled(show);
    const Ref<AudioSource> warning = crosshairRenderer->Get<AudioSource>();
    if (show && warning) warning->Play();
}

void SadMachineCrusherMechanism::Activate(Ref<SadMachineBossAttack> anAttack) {
    // A minimum of 1 and a maximum of 2 give a delay between 1 and 3 s.
    After(startDelay, RandomTools::RandomFloat(minStartDelay, minStartDelay + maxStartDelay), [this, anAttack] {
        ShowCrosshair(true);
        Base::Activate(anAttack);
    });
}

void SadMachineCrusherMechanism::DoAttack() {
    attackCoroutine.Stop();
    attackCoroutine = Slam();
}

Routine SadMachineCrusherMechanism::Slam() {
    AudioManager::PlaySound(hitGroundSound);
    if (hitGroundParticle) hitGroundParticle->Play();
    SceneCamera::ShakeScreen(2, 1);
    if (hitGroundArea) hitGroundArea->EnableAttackArea(true);
    ShowCrosshair(false);
    co_await Seconds(dealDamageTime);
    if (hitGroundArea) hitGroundArea->EnableAttackArea(false);
    co_await Seconds(downTime);
    // Must stay the last step, since Deactivate stops this very routine.
    Deactivate();
}

void SadMachineCrusherMechanism::Deactivate() {
    // Otherwise a crusher sent away during its delay would still come down.
    startDelay.Stop();
    attackCoroutine.Stop();
    // Slam may have been stopped before it could switch the area off itself.
    if (hitGroundArea) hitGroundArea->EnableAttackArea(false);
    Base::Deactivate();
}

void SadMachineCrusherMechanism::Kill() {
    if (indicatorObject) indicatorObject->Destroy();
    Base::Kill();
}

REGISTER_COMPONENT(SadMachineCrusherMechanism,
                   FIELDS(downTime, dealDamageTime, minStartDelay, maxStartDelay, hitGroundArea, hitGroundSound, hitGroundParticle, indicatorPrefab))
