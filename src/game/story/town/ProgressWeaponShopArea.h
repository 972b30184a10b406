#pragma once

#include "engine/core/Component.h"

/// Who has come this far has seen what there was to see of the shop's last stage.
class ProgressWeaponShopArea : public Component {
    COMPONENT(ProgressWeaponShopArea, Component)
public:
    int setProgressTo = 0;

    void TriggerEnter(Ref<Collider> other) override;
};
