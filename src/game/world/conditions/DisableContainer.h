#pragma once

#include "game/world/conditions/Container.h"

/// Deactivates what is below it. Objects with the tag "DontDisable" stay, and so do warps unless told otherwise.
class DisableContainer : public Container {
    COMPONENT(DisableContainer, Container)
public:
    /// Shuts those warps that go with their area.
    bool disableWarps = false;

    void Enable(Ref<Object> child, bool enable) override;
    bool IsEnabled(Ref<Object> child) override;
    bool ShouldIgnore(Ref<Object> child) override;
    bool KeepIgnoredParentChainEnabled() override { return true; }
};
