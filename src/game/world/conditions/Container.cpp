#include "game/world/conditions/Container.h"

#include "engine/data/Register.h"

void Container::FirstFrame() {
    if (disableAtStart) DisableChildren();
}

// All are looked at before the first goes off: whoever goes off may switch, move or destroy others.
void Container::DisableChildren() {
    if (!std::exchange(childrenEnabled, false)) return;
    std::vector<Ref<Object>> toDisable;
    RecusiveDisableChildren(object, toDisable);
    for (const Ref<Object>& child : toDisable) {
        if (child && child->IsInside(object)) Enable(child, false);
    }
}

void Container::RecusiveDisableChildren(Ref<Object> aTransform, std::vector<Ref<Object>>& toDisable) {
    for (const Ref<Object>& child : aTransform->Children()) {
        if (ShouldIgnore(child)) continue;
        if (!IsEnabled(child)) AlreadyDiabled.insert(child);
        if (!KeepIgnoredParentChainEnabled() || !IsAnyChildShouldIgnore(child)) toDisable.push_back(child);
        RecusiveDisableChildren(child, toDisable);
    }
}

bool Container::IsAnyChildShouldIgnore(Ref<Object> aTransform) {
    if (ShouldIgnore(aTransform)) return true;
    const std::vector<Ref<Object>> children = aTransform->Children();
    return std::any_of(children.begin(), children.end(), [this](const Ref<Object>& child) { return IsAnyChildShouldIgnore(child); });
}

void Container::EnableChildren() {
    if (!std::exchange(childrenEnabled, true)) RecursiveEnableChildren(object, std::exchange(AlreadyDiabled, {}));
}

// What is inside comes first: a container among the children then finds its own as they were when it is switched on itself.
void Container::RecursiveEnableChildren(Ref<Object> aTransform, const std::unordered_set<Ref<Object>>& wereOff) {
    for (const Ref<Object>& child : aTransform->Children()) {
        if (!child || child->Parent() != aTransform) continue;
        RecursiveEnableChildren(child, wereOff);
        if (!wereOff.contains(child) && !ShouldIgnore(child)) Enable(child, true);
    }
}

REGISTER_COMPONENT(Container, FIELDS(childrenEnabled, disableAtStart), OPERATIONS(DisableChildren, EnableChildren))
