#pragma once

#include "game/world/conditions/Container.h"

/// Deactivates everything below its object when it is told to, and activates it again. Objects with the tag "DontDisable" stay, and so do warps unless
/// `disableWarps` is set.
class DisableContainer : public Container {
    COMPONENT(DisableContainer, Container)
public:
    /// Also shuts the warps below, except those whose `disableWithArea` is off.
    bool disableWarps = false;

    void Enable(Ref<Object> child, bool enable) override;
    bool IsEnabled(Ref<Object> child) override;
    bool ShouldIgnore(Ref<Object> child) override;
    bool KeepIgnoredParentChainEnabled() override { return true; }
};
