#pragma once

#include "game/bosses/machine/SadMachineBossMechanism.h"

class Projectile;
class SadMachineLaserMechanism;

/// A turret of the sad machine's: it shoots eight ways at once, again and again. Who stands between two shots is safe.
class SadMachineTurretMechanism : public SadMachineBossMechanism {
    COMPONENT(SadMachineTurretMechanism, SadMachineBossMechanism)
public:
    bool isAttacking = false;
    int numberOfShots = 8;
    float timeBetweenShots = 1;
    float coolDownTime = 3;
    /// The shots, fired in turn; an empty slot is a pause.
    std::vector<Ref<Object>> bulletPrefabs{nullptr};
    int bulletPrefabIndex = 0;
    Ref<Object> muzzleFlashPrefab;
    /// Unset: the turret itself.
    Ref<Object> bulletSpawnPosition;
    Routine attackCoroutine;
    /// Places that get one shot each, instead of the eight ways.
    std::vector<Ref<Object>> customBulletPoints;
    /// Turns while it shoots.
    Ref<Object> rotatePoint;
    Ref<Animator> attackAnimator;
    /// Degrees a second.
    float rotateSpeed = 1;
    /// For shots that don't fly by themselves.
    bool addForce = false;
    float forceMultiplier = 50;
    Ref<AudioClip> fireSound;
    /// What this turret has shot goes when that laser is broken.
    Ref<SadMachineLaserMechanism> endLaser;
    bool canSpawnProjectiles = true;
    /// The eight ways, clockwise from above. The slanting ones begin further out.
    std::vector<Vector3> angleList{{0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}};

    Ref<Object> GetBulletPrefab();
    Vector3 GetBulletSpawnPosition() const;
    void SetCanSpawnProjectiles(bool enable) { canSpawnProjectiles = enable; }
    void SpawnTurretProjectile(Ref<Object> aPrefab, const Vector3& aStart, const Vector3& aDirection);
    virtual void SpawnProjectiles();
    virtual Ref<Projectile> SpawnProjectile(Ref<Object> aPrefab, const Vector3& aStart, const Vector3& aDirection);

    void DoAttack() override;
    void OnMechanismKill() override;
    void Frame() override;

private:
    Routine FireSeries();
};
