#pragma once

#include "game/world/conditions/Container.h"

/// Switches everything below its object off and on when it is told to, except objects tagged "DontDisable" and, by default, warps.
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
