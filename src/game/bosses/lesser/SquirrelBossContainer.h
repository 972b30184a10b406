#pragma once

#include "game/world/conditions/DisableContainer.h"

/// One scene of the squirrels' story: it is there or not from the player's first step into the area on.
class SquirrelBossContainer : public DisableContainer {
    COMPONENT(SquirrelBossContainer, DisableContainer)
public:
    /// He has hit one and nobody knows yet; it has been told; he has done nothing to anyone.
    enum class Mode { Initial, PostTattle, NoHitSquirrel };

    Mode mode = Mode::Initial;
    bool doOnce = true;

    void TriggerEnter(Ref<Collider> other) override;

private:
    bool IsDue() const;
};
