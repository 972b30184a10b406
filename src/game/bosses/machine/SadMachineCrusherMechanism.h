#pragma once

#include "game/bosses/machine/SadMachineBossMechanism.h"

class EnemyAttackArea;
class ParticleSystem;

/// A crusher of the sad machine's: comes down on a plate in the floor, and can be struck for as long as it stays there.
class SadMachineCrusherMechanism : public SadMachineBossMechanism {
    COMPONENT(SadMachineCrusherMechanism, SadMachineBossMechanism)
public:
    Routine attackCoroutine;
    float downTime = 2;
    float dealDamageTime = 0.1f;
    /// Seconds before it falls: from the first value on, and up to the second one more.
    float minStartDelay = 0;
    float maxStartDelay = 2;
    Ref<EnemyAttackArea> hitGroundArea;
    Ref<AudioClip> hitGroundSound;
    Ref<ParticleSystem> hitGroundParticle;
    /// The crusher's mark on the ground. The crosshair in it shows that it's falling.
    Ref<Object> indicatorPrefab;
    Ref<Object> indicatorObject;
    Ref<SpriteRenderer> crosshairRenderer;

    SadMachineCrusherMechanism();
    void Activate(Ref<SadMachineBossAttack> anAttack) override;
    void Deactivate() override;
    void DoAttack() override;
    void Kill() override;
    void FirstFrame() override;

private:
    /// Until the crusher falls, its attack doesn't wait for it.
    Routine startDelay;
    void MakeIndicator();
    void ShowCrosshair(bool show);
    Routine Slam();
};
