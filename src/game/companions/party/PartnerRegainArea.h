#pragma once

#include "engine/core/Component.h"

/// When the player enters this area, saves whether his companions will wait at Rodazu's house after his next death.
class PartnerRegainArea : public Component {
    COMPONENT(PartnerRegainArea, Component)
public:
    bool regainPartners = true;
    bool onlyIfHavePartners = true;

    bool CanSet() const;

    void TriggerEnter(Ref<Collider> other) override;
};
