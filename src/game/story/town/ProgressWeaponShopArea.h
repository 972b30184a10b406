#pragma once

#include "engine/core/Component.h"

/// An area in the back alley that takes the weapon shop on to `setProgressTo` when the player enters it, even if he talks to nobody.
class ProgressWeaponShopArea : public Component {
    COMPONENT(ProgressWeaponShopArea, Component)
public:
    /// A `WeaponShop`. A shop that is further than this stays so.
    int setProgressTo = 0;

    void TriggerEnter(Ref<Collider> other) override;
};
