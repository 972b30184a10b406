#pragma once

#include "engine/core/Component.h"

class ShowDescriptionTextArea;

/// A wall that stops the player until he owns a lantern. It looks whenever it is switched on.
class NoLanternWall : public Component {
    COMPONENT(NoLanternWall, Component)
public:
    Ref<Collider> col;
    /// Tells the player why he can't pass; silent once the wall is gone.
    Ref<ShowDescriptionTextArea> descriptionTextArea;

    bool ShouldBeEnabled() const;
    virtual void Enable(bool isEnabled);
    Ref<Collider> GetCollider();

    void Enabled() override { Enable(ShouldBeEnabled()); }
};
