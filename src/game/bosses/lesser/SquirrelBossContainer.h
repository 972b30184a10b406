#pragma once

#include "game/world/conditions/DisableContainer.h"

/// Shows one scene of the squirrels' story or not, by what the player has done to squirrels when he first enters the area.
class SquirrelBossContainer : public DisableContainer {
    COMPONENT(SquirrelBossContainer, DisableContainer)
public:
    /// When the scene is there: the player has hit a squirrel and nobody knows yet; another one has told; he hasn't hit any.
    enum class Mode { Initial, PostTattle, NoHitSquirrel };

    Mode mode = Mode::Initial;
    bool doOnce = true;

    void TriggerEnter(Ref<Collider> other) override;

private:
    bool IsDue() const;
};
