#pragma once

#include <vector>

#include "engine/core/Component.h"

class Interactive;

/// The place where certain characters and things can be used, and nowhere else.
class InteractionEnableArea : public Component {
    COMPONENT(InteractionEnableArea, Component)
public:
    std::vector<Ref<Interactive>> interactives;

    bool Contains(Ref<Interactive> interactive) const;

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override { SetInteractive(other, true); }
    void TriggerLeave(Ref<Collider> other) override { SetInteractive(other, false); }

private:
    void SetInteractive(Ref<Collider> other, bool canInteract) const;
};
