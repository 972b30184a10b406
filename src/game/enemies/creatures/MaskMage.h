#pragma once

#include "game/enemies/behaviour/RunAroundEnemy.h"

class Projectile;

/// Keeps away from the player and sends him a ball of magic.
class MaskMage : public RunAroundEnemy {
    COMPONENT(MaskMage, RunAroundEnemy)
public:
    Ref<Projectile> bulletPrefab;
    Ref<AudioClip> attackSoundEffect;

    void BeginAttack() override;
    void DoAttack() override;
    void AuthoringDefaults() override;
};
