#pragma once

#include <unordered_set>
#include <vector>

#include "engine/core/Component.h"

/// Base of components that switch everything below their object off, and on again. What was off before stays off.
///
/// What "off" means for a child is up to the kind of container.
class Container : public Component {
    COMPONENT(Container, Component)
public:
    /// Objects below that were off already when the rest went off.
    std::unordered_set<Ref<Object>> AlreadyDiabled;
    /// False for one whose children are written as switched off: the first EnableChildren shows all of them.
    bool childrenEnabled = true;
    bool disableAtStart = false;

    virtual void Enable(Ref<Object> child, bool enable) = 0;
    virtual bool IsEnabled(Ref<Object> child) = 0;
    /// Whether the container leaves this object and everything below it alone.
    virtual bool ShouldIgnore(Ref<Object> child) = 0;
    /// Whether a child stays on while something below it is left alone.
    virtual bool KeepIgnoredParentChainEnabled() { return false; }

    void DisableChildren();
    void EnableChildren();
    void SetChildrenEnabled(bool enable) { enable ? EnableChildren() : DisableChildren(); }
    bool IsAnyChildShouldIgnore(Ref<Object> aTransform);

    void FirstFrame() override;

private:
    void RecusiveDisableChildren(Ref<Object> aTransform, std::vector<Ref<Object>>& toDisable);
    void RecursiveEnableChildren(Ref<Object> aTransform, const std::unordered_set<Ref<Object>>& wereOff);
};
