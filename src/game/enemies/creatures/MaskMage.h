#pragma once

#include "game/enemies/behaviour/RunAroundEnemy.h"

class Projectile;

/// A helper of the mask boss: it keeps away from the player and sends him balls of magic.
class MaskMage : public RunAroundEnemy {
    COMPONENT(MaskMage, RunAroundEnemy)
public:
    Ref<Projectile> bulletPrefab;
    Ref<AudioClip> attackSoundEffect;

    void BeginAttack() override;
    void DoAttack() override;
    void AuthoringDefaults() override;
};
