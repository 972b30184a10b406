#pragma once

#include "engine/core/Component.h"

class ShowDescriptionTextArea;

/// Nobody passes without a lantern.
class NoLanternWall : public Component {
    COMPONENT(NoLanternWall, Component)
public:
    Ref<Collider> col;
    /// Says why; only while the wall stands.
    Ref<ShowDescriptionTextArea> descriptionTextArea;

    bool ShouldBeEnabled() const;
    virtual void Enable(bool isEnabled);
    Ref<Collider> GetCollider();

    void Enabled() override { Enable(ShouldBeEnabled()); }
};
