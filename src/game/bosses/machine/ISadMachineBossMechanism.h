#pragma once

#include "game/core/entities/Hittable.h"

class SadMachineBossAttack;

/// A part of the sad machine that fights the player. Enemy shots fly past it, and hit it only when he has struck them back.
class ISadMachineBossMechanism : public Hittable {
    COMPONENT(ISadMachineBossMechanism, Hittable)
public:
    /// The part comes, does its work and tells the attack when it leaves.
    virtual void Activate(Ref<SadMachineBossAttack> anAttack) = 0;
    virtual void Deactivate() = 0;
    virtual bool IsActive() const = 0;
};
