/*
 * Walks the tree below its object to switch children off and on, leaving the meaning of both to
 * the virtual methods. Disabling records which children were off already, and enabling reads that
 * list and then empties it.
 */
#include "game/world/Container.h"

#include "engine/data/Register.h"

void Container::FirstFrame() {
    if (disableAtStart) DisableChildren();
}

void Container::DisableChildren() {
    // The flag changes first and its old value decides, so a second call does nothing and can't
    // record the children just switched off as off before.
    if (std::exchange(childrenEnabled, false)) RecusiveDisableChildren(object);
}

void Container::RecusiveDisableChildren(Ref<Object> aTransform) {
    for (const Ref<Object>& child : aTransform->Children()) {
        if (ShouldIgnore(child)) continue;
        // Has to be noted before the next line switches the child off.
        if (!IsEnabled(child)) AlreadyDiabled.push_back(child);
        // When the chain is kept, a parent with an ignored child anywhere below stays on.
        if (!KeepIgnoredParentChainEnabled() || !IsAnyChildShouldIgnore(child)) Enable(child, false);
        RecusiveDisableChildren(child);
    }
}

bool Container::IsAnyChildShouldIgnore(Ref<Object> aTransform) {
    if (ShouldIgnore(aTransform)) return true;
    const std::vector<Ref<Object>> children = aTransform->Children();
    return std::any_of(children.begin(), children.end(), [this](const Ref<Object>& child) { return IsAnyChildShouldIgnore(child); });
}

void Container::EnableChildren() {
    if (std::exchange(childrenEnabled, true)) return;
    RecursiveEnableChildren(object);
    AlreadyDiabled.clear();
}

void Container::RecursiveEnableChildren(Ref<Object> aTransform) {
    for (const Ref<Object>& child : aTransform->Children()) {
        const bool wasOff = std::find(AlreadyDiabled.begin(), AlreadyDiabled.end(), child) != AlreadyDiabled.end();
        if (!wasOff && !ShouldIgnore(child)) Enable(child, true);
        RecursiveEnableChildren(child);
    }
}

REGISTER_COMPONENT(Container, FIELDS(childrenEnabled, disableAtStart), OPERATIONS(DisableChildren, EnableChildren))
