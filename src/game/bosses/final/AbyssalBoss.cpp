/*
 * Runs the final boss around its attacks: intro, choice of the next attack, hits, movement, and
 * being switched off and on. FirstFrame blacks out the arena, and FinishIntro opens the fight.
 * DetermineNextAttack returns the next attack as a member function; attacks set flags such as
 * isCharging, facePlayer and isJumpingAway, which PhysicsStep turns into motion.
 * ResetFightTriggers clears this shared state on switch-off, so that Enabled can begin afresh.
 * EnterDarkMode scales speeds and times once, and DarkifySubObject gives objects sent out later
 * the dark look and damage.
 */
#include "game/bosses/final/AbyssalBoss.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SolidRenderer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/bosses/final/AbyssalBossDeathScene.h"
#include "game/bosses/final/AbyssalBossHand.h"
#include "game/bosses/final/AbyssalBossLegController.h"
#include "game/bosses/final/AbyssalBossTorsoEyeController.h"
#include "game/bosses/final/AbyssalLongRangeHand.h"
#include "game/bosses/final/AbyssalSpike.h"
#include "game/bosses/final/AbyssalTorsoEye.h"
#include "game/bosses/final/SealedWorldLightning.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/world/areas/PlayerAreaCheck.h"

// Coming

void AbyssalBoss::FirstFrame() {
    Base::FirstFrame();
    isHazardToTouch = false;
    OnFlashEnd({this, &AbyssalBoss::FlashEnd3d});
    if (anim) anim->keepState = true;
    PrepareIntro();
    PartnerManager::DestroyPartnerObjects();
    PartnerManager::ClearPartners();
    if (deathScene) GameController::SetPlayerDeathScene(deathScene);
    if (idBossMusic) idBossMusic->Play();
    SealedWorldLightning::LightningFlashIntro();
    RecordMaterials();
}

void AbyssalBoss::PrepareIntro() {
    if (floorRenderer) floorRenderer->color = {0, 0, 0};
    if (const Ref<Camera> camera = SceneCamera::mainCamera) {
        camera->background = {0, 0, 0};
        camera->fogStart = camera->fogEnd = 0;
    }
    if (legController) legController->walkingMode = false;
}

void AbyssalBoss::FinishIntro() {
    introFinished = true;
    // From here on GetInitialAnimState gives enableAnimState, so switching the boss on again
    // doesn't ask for the intro.
    initialAnimState = enableAnimState;
    if (torsoEyeController) torsoEyeController->object->SetActive(true);
    if (legController) legController->walkingMode = true;
    SealedWorldLightning::StartRandomLightning();
    // The intro ran at darkModeIntroSpeedFactor; the fight itself uses the faster factor, 1.25
    // instead of 1.1 by default.
    if (isDarkMode && anim) anim->speed = darkModeSpeedFactor;
}

// What comes next

bool AbyssalBoss::PlayerCloseBy() const { return target && Distance(Position(), target->Position()) < 25; }

// The order of the tests is the priority: opening charge, spikes for a player at its side, a smash
// by a hand that was hit, then near or far attacks. Spikes and hand smashes are barred right after
// themselves, so a player who stays at its side meets something else in between.
AbyssalBoss::Attack AbyssalBoss::DetermineNextAttack() {
    const Attack charge{this, &AbyssalBoss::ChargeAttack}, spike{this, &AbyssalBoss::SpikeAttack}, smash{this, &AbyssalBoss::SmashAttack},
        smashFace{this, &AbyssalBoss::FaceSmashAttack}, reachFar{this, &AbyssalBoss::LongRangeHandAttack},
        jump{this, static_cast<void (AbyssalBoss::*)()>(&AbyssalBoss::JumpAway)};
    const auto isPlayerIn = [](const Ref<PlayerAreaCheck>& area) { return area && area->IsPlayerInArea(); };
    if (firstAttack) return charge;
    if (lastAttack != spike && (isPlayerIn(leftSideSpikeArea) || isPlayerIn(rightSideSpikeArea))) return spike;
    if (lastAttack != smash && triggeredHandAttack && isPlayerIn(triggeredHandAttack->smashableArea)) return smash;
    if (PlayerCloseBy()) {
        // The counter grows in FaceSmashAttack and goes back to zero in the other attacks, so
        // after three in a row the jump is certain; before that it has a chance of one in six.
        return concurrentFaceSmashes > 2 || RandomTools::RandomIntInclusive(1, 6) == 1 ? jump : smashFace;
    }
    // Far hands don't come twice running; after another attack they come two times in three,
    // otherwise a charge.
    return lastAttack == reachFar || RandomTools::RandomIntInclusive(1, 3) == 1 ? charge : reachFar;
}

// Hits

bool AbyssalBoss::TakeDamage(int damage) { return killOnce && Base::TakeDamage(damage); }

void AbyssalBoss::RecordMaterials() {
    for (const Ref<SolidRenderer>& each : flashingMeshes) {
        if (each) originalMaterials[each] = each->materials;
    }
}

void AbyssalBoss::Flash(int flashesLeft) {
    for (const auto& [mesh, materials] : originalMaterials) {
        if (mesh) mesh->materials.assign(materials.size(), flashMaterial);
    }
    Base::Flash(flashesLeft);
    // When no flash has begun, the usual materials come back at once.
    if (!isFlashing) FlashEnd3d();
}

void AbyssalBoss::FlashEnd3d() {
    for (const auto& [mesh, materials] : originalMaterials) {
        if (mesh) mesh->materials = materials;
    }
}

// Moving

void AbyssalBoss::PhysicsStep() {
    const float step = Clock::PhysicsStepTime;
    if (isCharging && myBody) {
        myBody->AddForce(Vector2(chargeDirection) * chargeSpeed);
        // Just after the start the boss is slow as well, so the first unit of the way doesn't
        // count as being held up.
        const float way = Distance(Position(), startChargePosition);
        // The player may stand with his back to the rim, and can't give way there.
        const bool isHeldUp = way > 1 && myBody->velocity.Length() < 1;
        // Who has fallen doesn't hold it up any more, and it would run on into the camera.
        if (!ScenePlayer::player) myBody->velocity = {};
        // With the default offset of -1, a player 20 away at the start ends the charge after 19;
        // EndCharge also clears isCharging, so no more force is added.
        if (way > targetChargeDistance || isHeldUp || !ScenePlayer::player) EndCharge();
    }
    if (facePlayer && facePlayerTransform) {
        // Blends from the present rotation with a share that grows by facePlayerSpeed a second,
        // from 0 to about 0.02 by default before Face() ends the turn after two seconds.
        facePlayerTransform->SetLocalRotation(SphericalBlend(facePlayerTransform->LocalRotation(), targetRotation, facePlayerTime));
        facePlayerTime += step * facePlayerSpeed;
    }
    if (isJumpingAway) SetPosition(Smooth(Position(), jumpAwayPosition, jumpAwayRefSpeed, 0.3f, 100, step));
    if (vibrateScreen) SceneCamera::VibrateScreen(0.2f);
}

// Being switched off and on

void AbyssalBoss::Disabled() {
    ResetFightTriggers();
    Base::Disabled();
}

void AbyssalBoss::Enabled() {
    // Not Base::Enabled(): nothing needs to point at something as large as this.
    if (!introFinished || !killOnce) return;
    // It would notice him a frame later, and begin as if he were far away.
    target = player;
    // Smash, SmashFace, ShootSpikes and ReachFar hold back their blows while fightEnabled is
    // false, so it has to be set before the next attack.
    fightEnabled = isInFight = true;
    // He gets up at its feet, and first has to see where he is. Nor does the blow go on that felled him.
    if (anim) anim->CrossFade("Idle");
    constexpr float Breath = 1;
    After(attackCooldownCoroutine, Breath, [this] { PerformNextAttack(); });
}

void AbyssalBoss::Destroyed() {
    // The pitch is set through AudioManager and not on this object, so it has to be put back by
    // hand.
    if (isDarkMode) AudioManager::SetCustomParameter("musicPitch", 1);
}

void AbyssalBoss::ResetFightTriggers() {
    // Set directly and not through EndCharge(), which would play the end clip and signal an attack
    // end while the boss is being switched off.
    isCharging = false;
    if (chargeAttackArea) chargeAttackArea->EnableAttackArea(false);
    PutDownHand();
    if (legController) {
        legController->controllerEnabled = legController->walkingMode = true;
        legController->ResetLegs();
    }
    DestroyWhatFlies();
    if (torsoEyeController) torsoEyeController->eyesOut = false;
    facePlayer = isJumpingAway = vibrateScreen = false;
    FlashEnd3d();
}

void AbyssalBoss::DestroyWhatFlies() {
    for (const Ref<AbyssalSpike>& each : spikes) {
        if (each) each->object->Destroy();
    }
    for (const Ref<AbyssalLongRangeHand>& each : hands) {
        if (each) each->object->Destroy();
    }
    if (handShadow) handShadow->Destroy();
    spikes.clear();
    hands.clear();
}

Ref<Object> AbyssalBoss::GetGroundObjectParent() const { return groundObjectParent ? groundObjectParent : object->Parent(); }

// Dark mode

void AbyssalBoss::EnterDarkMode() {
    // The factors below change what is already there, so a second run would compound them:
    // chargeSpeed 20 becomes 25, and would then become 31.25.
    if (!std::exchange(setDarkModeOnce, false)) return;
    isDarkMode = true;
    if (!anim) anim = object->GetBelow<Animator>();
    if (anim) anim->speed = darkModeIntroSpeedFactor;
    introDuration /= darkModeIntroSpeedFactor;
    attackCooldown /= darkModeCooldownFactor;
    chargeSpeed *= darkModeSpeedFactor;
    facePlayerSpeed *= darkModeSpeedFactor;
    // Faster means shorter, so times are divided: a chargeWarmupTime of 1 becomes 0.8 and a
    // faceSmashTime of 0.4 becomes 0.32.
    for (float* const time : {&chargeWarmupTime, &faceSmashTime, &firstFaceSmashTime, &fistSmashTime, &spikeRepeatTime, &longRangeHandRate}) {
        *time /= darkModeSpeedFactor;
    }
    for (float* const time : {&longRangeHandTelegraphTime, &longRangeHandCooldownTime}) *time /= darkModeCooldownFactor;
    numberOfLongRangeHands += 4;
    AudioManager::SetCustomParameter("musicPitch", darkModeIntroSpeedFactor);
    DarkenAttackAreas();
    if (!darkModeRoot) return;
    for (const Ref<SolidRenderer>& each : darkModeRoot->GetAllBelow<SolidRenderer>(true)) {
        const bool isEye = each->object->GetName().find("Eye") != std::string::npos;
        for (Ref<Material>& material : each->materials) {
            // Objects with "Eye" in their name take the eye material in each slot; elsewhere an
            // empty slot turns dark too, and only materials with "Tooth" in their name stay.
            if (isEye) material = darkModeEyeMaterial;
            else if (!material || material->GetName().find("Tooth") == std::string::npos) material = darkModeMaterial;
        }
    }
    // A filled record means that FirstFrame has stored the light materials, and the next
    // FlashEnd3d would bring them back. If it is still empty, FirstFrame fills it later with the
    // dark ones.
    if (!originalMaterials.empty()) RecordMaterials();
}

void AbyssalBoss::DarkenAttackAreas() {
    for (const Ref<EnemyAttackArea>& each : object->GetAllBelow<EnemyAttackArea>(true)) each->damage = darkModeDamage;
}

void AbyssalBoss::DarkifySubObject(Ref<Object> aObject) {
    if (!isDarkMode) return;
    DarkenAttackAreas();
    // The object may hang outside the boss, as a hand's shadow can, so DarkenAttackAreas() doesn't
    // reach it.
    for (const Ref<EnemyAttackArea>& each : aObject->GetAllBelow<EnemyAttackArea>(true)) each->damage = darkModeDamage;
    for (const Ref<AbyssalLongRangeHand>& each : aObject->GetAllBelow<AbyssalLongRangeHand>(true)) {
        each->armMaterial = darkModeMaterial;
        each->damage = darkModeDamage;
    }
    for (const Ref<SolidRenderer>& each : aObject->GetAllBelow<SolidRenderer>(true)) {
        std::fill(each->materials.begin(), each->materials.end(), darkModeMaterial);
    }
}

REGISTER_COMPONENT(AbyssalBoss,
                   FIELDS(transitionTime, legController, torsoEyeController, idBossMusic, floorRenderer, initialAnimState, enableAnimState, groundObjectParent,
                          flashingMeshes, flashMaterial, facePlayerTransform, facePlayerSpeed, chargeSpeed, maxChargeTime, chargeDistanceOffset,
                          chargeAttackArea, chargeWarmupTime, chargeParticles, fistSmashHeight, fistSmashTime, handShadowPrefab, handSmashGroundPrefab,
                          handSmashSound, faceSmashTime, firstFaceSmashTime, faceSmashAttackArea, faceSmashParticle, faceSmashSound, faceSmashGroundPre1Prefab,
                          faceSmashGroundPrefab, faceSmashGroundPrefabPoint, spikePrefab, leftSideSpikeArea, rightSideSpikeArea, leftSideSpikePoints,
                          rightSideSpikePoints, spikeTelegraphTime, spikeTelegraphSound, spikeRepeatTime, longRangeHandPrefab, numberOfLongRangeHands,
                          longRangeHandTelegraphTime, longRangeHandRate, longRangeHandCooldownTime, longRangeHandSpawnPoint, jumpAwayPoints, darkModeRoot,
                          darkModeMaterial, darkModeEyeMaterial, darkModeSpeedFactor, darkModeIntroSpeedFactor, darkModeCooldownFactor, darkModeDamage, npc,
                          allColliders, distantSwordParents, groundMask, endObjects, deathScene, destroyOnDeathSceneFlash, postKillFriendsScene,
                          postKillNoFriendsScene, flashSound, giantSwordImpactSound, noFriendsFinalSlashSound),
                   OPERATIONS(FinishIntro, FaceSmashHit, AnimJumpStart, AnimJumpLand, AnimJumpEnd, DeathSwordImpact, DeathSwordAnimEnd, EnterDarkMode))
