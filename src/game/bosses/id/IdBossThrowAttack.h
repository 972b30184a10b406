#pragma once

#include "game/bosses/id/IdBossAttack.h"

class AudioClip;
class Sprite;

/// He hops about, shows what he has in his hands, and throws it.
class IdBossThrowAttack : public IdBossAttack {
    COMPONENT(IdBossThrowAttack, IdBossAttack)
public:
    int numberOfTeleports = 4;
    int minProjectiles = 1;
    int maxProjectiles = 1;
    /// Still to be thrown.
    int numberOfProjectiles = 0;
    /// The aim is off by up to so much.
    float accuracyLoss = 0;
    std::vector<PossibleSpawn> possibleProjectles;
    /// His hands show what will come.
    bool useProjectilesAsProps = true;
    /// What they show otherwise.
    Ref<Sprite> handProp;
    Ref<Projectile> rightHandStart;
    Ref<Projectile> leftHandStart;
    Ref<AudioClip> throwSound;

    void OnAttackStart() override;
    void OnAttackTrigger(int aTriggerIndex) override;
    void CancelAttack() override { RemoveHandProps(); }
    void RemoveHandProps();

private:
    void ShowHandProps();
    void Throw(const Ref<Projectile>& prefab);
};
