#pragma once

#include "engine/core/Component.h"

/// Switches everything below its object off and on again. What was off before stays off.
///
/// What "off" means for a child is up to the kind of container.
class Container : public Component {
    COMPONENT(Container, Component)
public:
    /// Children that were off already.
    std::vector<Ref<Object>> AlreadyDiabled;
    bool childrenEnabled = true;
    bool disableAtStart = false;

    virtual void Enable(Ref<Object> child, bool enable) = 0;
    virtual bool IsEnabled(Ref<Object> child) = 0;
    /// The container leaves it and everything below it alone.
    virtual bool ShouldIgnore(Ref<Object> child) = 0;
    /// Whether a child stays on while something below it is left alone.
    virtual bool KeepIgnoredParentChainEnabled() { return false; }

    void DisableChildren();
    void EnableChildren();
    bool IsAnyChildShouldIgnore(Ref<Object> aTransform);

    void FirstFrame() override;

private:
    void RecusiveDisableChildren(Ref<Object> aTransform);
    void RecursiveEnableChildren(Ref<Object> aTransform);
};
