#pragma once

#include "engine/core/Component.h"

class HudController;

/// Closes the inventory when the player walks away from where he opened it.
class InventoryUICloseTrigger : public Component {
    COMPONENT(InventoryUICloseTrigger, Component)
public:
    Ref<HudController> hudController;

    void Init(Ref<HudController> aHudController) { hudController = aHudController; }
    void TriggerLeave(Ref<Collider> other) override;
};
