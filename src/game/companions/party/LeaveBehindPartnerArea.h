#pragma once

#include "engine/core/Component.h"

/// When the player steps into this area, the companions who aren't close behind him leave the party and vanish.
class LeaveBehindPartnerArea : public Component {
    COMPONENT(LeaveBehindPartnerArea, Component)
public:
    /// Companions within the bounds of this collider stay with him.
    Ref<Collider> leavePartnerIfOutside;

    void TriggerEnter(Ref<Collider> other) override;
};
