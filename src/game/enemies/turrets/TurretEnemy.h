#pragma once

#include "game/enemies/behaviour/ShootingEnemy.h"
#include "game/enemies/turrets/RelicTurretTripWire.h"

/// A turret that sleeps until the player crosses one of its wires. Then it shoots three ways at once.
///
/// Once it has lost him it stays alert for some seconds, in which it also notices him by itself. The colour of its wires
/// tells how it is.
class TurretEnemy : public ShootingEnemy {
    COMPONENT(TurretEnemy, ShootingEnemy)
public:
    /// The object below which the turret's wires lie.
    Ref<Object> tripWireContainer;
    std::vector<Ref<RelicTurretTripWire>> tripWire;
    /// Seconds from the touch of a wire to the turret's waking.
    float waitToTriggerTime = 0.1f;
    float alertTime = 4;
    Ref<Object> muzzleFlashPrefab;
    Ref<AudioClip> tripwireSound;
    Ref<AudioClip> tripwireNoticeSound;
    Ref<AudioClip> proximityNoticeSound;
    Ref<AudioClip> forgetSound;
    /// What is left of the turret.
    Ref<Object> underTilePrefab;
    /// The turret is awake.
    bool active = false;
    bool trippable = true;
    float alertNoticeRange = 0;
    Routine alertCoroutine;
    Routine waitBecomeAlertCoroutine;
    bool canLoosePlayer = true;
    /// The turret notices the player only by its wires, unless it is alert.
    bool onlyNoticeWithTripwire = true;
    Ref<Collider> col;
    /// The ways that shots can go, clockwise.
    std::vector<Vector3> angleList{{0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}};

    void TripTurret(Ref<Object> aTarget);
    void ActivateTurret();
    void BecomeAlert();
    void Deactivate();
    void ArmTripwire() { SetTripwireState(RelicTurretTripWire::TriggerState::ARMED); }
    void SetTripwireState(RelicTurretTripWire::TriggerState aState);
    void SetColliderEnabled(bool isEnabled);
    const Ref<Animator>& Anim();
    void RecursiveGetTripWire(Ref<Object> aContainer);
    void SpawnTurretProjectile(const Vector3& aVector);
    /// The way that lies so many steps clockwise from another.
    Vector3 GetNeighborAngle(int angleIndex, int neighbor) const;

    void Kill() override;
    void Notice() override;
    bool CanPerformForget() override { return canLoosePlayer; }
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    bool ConsideredNearby() const override { return aggro && active; }
    void DoAttack() override;
    void Created() override { alertNoticeRange = noticeRange; }
    void FirstFrame() override;
    void Disabled() override;

private:
    void StopAlert();
    /// Puts the turret to sleep. Whoever comes now has to cross a wire again.
    void Rest();
    Routine waitToTriggerCoroutine;
};
