#pragma once

#include "game/core/entities/Hittable.h"

class SadMachineBossAttack;

/// A part of the machine that fights the player: shots fly past it until he turns them back.
class ISadMachineBossMechanism : public Hittable {
    COMPONENT(ISadMachineBossMechanism, Hittable)
public:
    /// Comes, does its work and tells the attack when it leaves.
    virtual void Activate(Ref<SadMachineBossAttack> anAttack) = 0;
    virtual void Deactivate() = 0;
    virtual bool IsActive() const = 0;
};
