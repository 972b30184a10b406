#pragma once

#include "engine/core/Component.h"

/// Companions who aren't with the player when he comes here are left behind.
class LeaveBehindPartnerArea : public Component {
    COMPONENT(LeaveBehindPartnerArea, Component)
public:
    /// Who is within its upright bounds is with him.
    Ref<Collider> leavePartnerIfOutside;

    void TriggerEnter(Ref<Collider> other) override;
};
