/*
 * Runs the laser, which slides in like the other parts, follows the player sideways while it
 * charges, then burns. DoAttack starts the clip and the charging effects; the operations
 * registered at the end let a clip time the later steps, such as starting and ending the damage.
 * Kill breaks the laser where it stands and leads the player out, by the clip or at the latest by
 * a timer. From then on isDead keeps Deactivate from sending it away.
 */
#include "game/bosses/machine/SadMachineLaserMechanism.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/bosses/machine/SadMachineTurretMechanism.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/interface/hud/DirectionalIndicator.h"
#include "game/interface/hud/OffScreenIndicator.h"
#include "game/save/AchievementController.h"
#include "game/world/ways/InterSceneWarp.h"

namespace {

/// Who breaks the laser after at most so many seconds of play since the game's beginning gets an achievement.
constexpr int QuickSeconds = 900;
/// Seconds after which the player is led out, whatever the clip does.
constexpr float LongestDeath = 5;

void PlayAll(const std::vector<Ref<ParticleSystem>>& particles, bool play) {
    for (const Ref<ParticleSystem>& each : particles) {
        if (!each) continue;
        if (play) each->Play();
        else each->Stop();
    }
}
}

void SadMachineLaserMechanism::FirstFrame() {
    Base::FirstFrame();
    // Replaces whatever wait the part was set up with, so that charging begins right on arrival.
    waitToAttackTime = 0;
    PlayAll(buildupParticles, false);
    laserAnimator = Get<Animator>();
    attackArea = object->GetBelow<EnemyAttackArea>();
}

void SadMachineLaserMechanism::Frame() {
    Base::Frame();
    if (trackPlayer && ScenePlayer::player) {
        // Only x comes from the player; the laser keeps its own height.
        const Vector3 above(ScenePlayer::player->Position().x, Position().y);
        SetPosition(Smooth(Position(), above, followVelocity, followSmoothTime, followMaxSpeed, Clock::FrameTime()));
    }
    // The charging shake goes first, so the two strengths don't add up while both flags are set.
    if (vibrateScreen) SceneCamera::VibrateScreen(buildingShakeAmount);
    else if (isLaserActive) SceneCamera::VibrateScreen(laserShakeAmount);
}

// ---- Charging. ----

void SadMachineLaserMechanism::DoAttack() {
    trackPlayer = vibrateScreen = true;
    laserAnimator->CrossFade("FireLaser");
    AudioManager::PlayRiff(chargeSound, 1);
    HapticsController::PerformCustomHaptic(0.5f, 4.25f, 0);
    PlayAll(buildupParticles, true);
    // The indicator is tied to this point and has to be removed by it: when the laser fires, when
    // it is killed or when it is disabled.
    if (offscreenIndicator) OffScreenIndicator::AddIndicator(GetIndicatorPoint(), offscreenIndicator);
}

void SadMachineLaserMechanism::StopShakingAndParticles() {
    PlayAll(buildupParticles, false);
    // Left set, it would make Frame shake the screen again right after the stop below.
    vibrateScreen = false;
    SceneCamera::StopScreenShake();
}

// ---- Burning. ----

void SadMachineLaserMechanism::PlayLaserFireSound() {
    AudioManager::PlayRiff(fireSound, 1);
    HapticsController::PerformCustomHaptic(1, 2.1f, 0);
}

void SadMachineLaserMechanism::EnableLaserDamage() {
    attackArea->object->SetLocalPosition({});
    attackArea->EnableAttackArea(true);
    isLaserActive = true;
    ScreenEffects::ChangeColor(laserColorCurve, 1, 0.05f);
    PlayAll(laserParticles, true);
    OffScreenIndicator::RemoveIndicator(GetIndicatorPoint());
    BurnConsole();
}

void SadMachineLaserMechanism::BurnConsole() {
    if (!laserAttackBounds || !console) return;
    const Vector2 place = console->Position();
    // Only x is compared, so the console's height doesn't matter. With a box from x 2 to 6, a
    // console at x 5 has its closest point at x 5 and burns; one at x 7 has it at x 6, a
    // difference of 1, and is spared.
    if (std::abs(laserAttackBounds->ClosestPoint(place).x - place.x) < 1e-4f) console->Kill();
}

void SadMachineLaserMechanism::DisableLaserDamage() {
    attackArea->EnableAttackArea(false);
    isLaserActive = false;
    ScreenEffects::ChangeColor(GameController::neutralColorCurve, 1, 0.5f);
    PlayAll(laserParticles, false);
}

void SadMachineLaserMechanism::Deactivate() {
    // Once dead the laser must not leave: the base would clear active and slide it out while it
    // breaks. The attack gets no signal either, so this death doesn't end it.
    if (!isDead) Base::Deactivate();
}

void SadMachineLaserMechanism::Disabled() {
    OffScreenIndicator::RemoveIndicator(GetIndicatorPoint());
    Base::Disabled();
}

// ---- The end. ----

void SadMachineLaserMechanism::Kill() {
    // Not the base's: it stays where it is while it breaks.
    if (std::exchange(isDead, true)) return;
    hittable = false;
    // With both set the base's Frame slides the part neither in nor out.
    active = inPosition = true;
    waitToAttackCoroutine.Stop();
    // A shot that is still on its way mustn't undo the victory.
    if (ScenePlayer::player) ScenePlayer::player->hittable = false;
    DisableLaserDamage();
    StopShakingAndParticles();
    StopTracking();
    OffScreenIndicator::RemoveIndicator(GetIndicatorPoint());
    AudioManager::StopMusic();
    laserAnimator->CrossFade("DeathAnim");
    EnableRandomExplosions(true);
    // StopShakingAndParticles has just cleared this. It is set again for the shaking of the
    // breaking laser, which lasts until StopRandomExplosions.
    vibrateScreen = true;
    After(LongestDeath, [this] { FinishKillAnimation(); });
    // Has to follow DisableLaserDamage, which asks for the neutral colours.
    ScreenEffects::ChangeColor(laserColorCurve, 1, 1);
    for (const Ref<SadMachineTurretMechanism>& each : disableTurretsOnKill) {
        if (each) each->SetCanSpawnProjectiles(false);
    }
    Objects::Destroy(despawnOnKill);
    CheckAchievements();
    destroyedEvent.Raise();
}

void SadMachineLaserMechanism::FinishKillAnimation() {
    // Both the clip and the timer from Kill may call this. The first call sets hasWarped, so the
    // second doesn't warp the player again.
    if (!std::exchange(hasWarped, true) && onKillWarp) onKillWarp->WarpPlayer();
}

void SadMachineLaserMechanism::StopRandomExplosions() {
    // Stops the loop that Kill started, which would otherwise go on for as long as
    // canDoRandomExplosions is set.
    EnableRandomExplosions(false);
    vibrateScreen = false;
}

void SadMachineLaserMechanism::CheckAchievements() {
    // The limit itself still counts: 900 seconds unlock the achievement, 901 don't.
    if (GameSystem::GetPlaytimeInSeconds() <= QuickSeconds) AchievementController::UnlockAchievement(AchievementController::BeatSadMachineQuickly);
}

REGISTER_COMPONENT(SadMachineLaserMechanism,
                   FIELDS(trackPlayer, followSmoothTime, followMaxSpeed, buildupParticles, laserParticles, buildingShakeAmount, laserShakeAmount,
                          laserColorCurve, onKillWarp, chargeSound, fireSound, offscreenIndicator, indicatorPoint, despawnOnKill, disableTurretsOnKill,
                          laserAttackBounds, console),
                   OPERATIONS(StopTracking, StopShakingAndParticles, PlayLaserFireSound, EnableLaserDamage, DisableLaserDamage, AttackEnd, FinishKillAnimation,
                              StopRandomExplosions))
