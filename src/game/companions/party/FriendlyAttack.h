#pragma once

#include "game/core/entities/DynamicEntity.h"

class Enemy;

/// An attack of the player's companions: it hurts enemies only.
class FriendlyAttack : public DynamicEntity {
    COMPONENT(FriendlyAttack, DynamicEntity)
public:
    int damage = 1;
    /// One struck enemy in so many turns to the companion who attacks; 0: none does.
    float oneInXToAggro = 0;
    /// The companion whose attack it is.
    Ref<Object> source;

    void SetSource(Ref<Object> aSource) { source = aSource; }
    void ChanceToTakeAggro(Ref<Enemy> aEnemy);
};
