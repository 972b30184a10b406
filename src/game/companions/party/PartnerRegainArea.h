#pragma once

#include "engine/core/Component.h"

/// Remembers from here on that lost companions are to be found again, or that they aren't.
class PartnerRegainArea : public Component {
    COMPONENT(PartnerRegainArea, Component)
public:
    bool regainPartners = true;
    bool onlyIfHavePartners = true;

    bool CanSet() const;

    void TriggerEnter(Ref<Collider> other) override;
};
