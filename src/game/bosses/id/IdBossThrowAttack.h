#pragma once

#include "game/bosses/id/IdBossAttack.h"

class AudioClip;
class Sprite;

/// An attack of Id's: he hops about, shows what he has in his hands, and throws it at the player.
class IdBossThrowAttack : public IdBossAttack {
    COMPONENT(IdBossThrowAttack, IdBossAttack)
public:
    int numberOfTeleports = 4;
    int minProjectiles = 1;
    int maxProjectiles = 1;
    /// How many things Id has still to throw.
    int numberOfProjectiles = 0;
    /// The aim is off by up to so much.
    float accuracyLoss = 0;
    std::vector<PossibleSpawn> possibleProjectles;
    /// Id's hands show what he will throw.
    bool useProjectilesAsProps = true;
    /// What his hands show otherwise.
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
