#pragma once

#include "game/bosses/machine/SadMachineBossMechanism.h"

class ColorCurve;
class DirectionalIndicator;
class EnemyAttackArea;
class InterSceneWarp;
class ParticleSystem;
class SadMachineTurretMechanism;

/// The sad machine's laser, its last part: follows the player from side to side, charges, and burns whatever is below, even the
/// machine's own console. Once it is broken the fight is over, and the world breaks.
///
/// Its clip "FireLaser" aims, fires and ends; "DeathAnim" leads the player out.
class SadMachineLaserMechanism : public SadMachineBossMechanism {
    COMPONENT(SadMachineLaserMechanism, SadMachineBossMechanism)
public:
    Ref<Animator> laserAnimator;
    /// Whether the laser follows the player. If it does on its way in, it never arrives: scenes leave this off at first.
    bool trackPlayer = true;
    bool vibrateScreen = false;
    float followSmoothTime = 0.5f;
    float followMaxSpeed = 150;
    std::vector<Ref<ParticleSystem>> buildupParticles;
    std::vector<Ref<ParticleSystem>> laserParticles;
    float buildingShakeAmount = 0.6f;
    float laserShakeAmount = 3;
    /// The beam burns.
    bool isLaserActive = false;
    Ref<EnemyAttackArea> attackArea;
    Ref<ColorCurve> laserColorCurve;
    bool isDead = false;
    Ref<InterSceneWarp> onKillWarp;
    Ref<AudioClip> chargeSound;
    Ref<AudioClip> fireSound;
    Ref<DirectionalIndicator> offscreenIndicator;
    /// Unset: the laser itself.
    Ref<Object> indicatorPoint;
    std::vector<Ref<Object>> despawnOnKill;
    std::vector<Ref<SadMachineTurretMechanism>> disableTurretsOnKill;
    /// What the beam covers.
    Ref<Collider> laserAttackBounds;
    Ref<Hittable> console;

    /// The object goes when the laser is broken.
    void RegisterOnDestroy(Ref<Object> anObject) { despawnOnKill.push_back(anObject); }
    void CheckAchievements();

    // For its clips.
    void StopTracking() { trackPlayer = false; }
    void StopShakingAndParticles();
    void PlayLaserFireSound();
    void EnableLaserDamage();
    void DisableLaserDamage();
    void AttackEnd() { Deactivate(); }
    void FinishKillAnimation();
    void StopRandomExplosions();

    void DoAttack() override;
    void Deactivate() override;
    void Kill() override;
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    Vector3 followVelocity;
    bool hasWarped = false;

    Ref<Object> GetIndicatorPoint() const { return indicatorPoint ? indicatorPoint : object; }
    void BurnConsole();
};
