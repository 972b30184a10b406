#pragma once

#include <unordered_map>

#include "engine/core/Component.h"

class DirectionalIndicator;

/// Knows who is to be pointed at from the screen's edge, and by which arrow.
class OffScreenIndicator : public Component {
    COMPONENT(OffScreenIndicator, Component)
public:
    static inline std::unordered_map<Ref<Object>, Ref<DirectionalIndicator>> targets;

    /// One that has an arrow keeps it.
    static void AddIndicator(Ref<Object> aTarget, Ref<DirectionalIndicator> aPrefab);
    static void RemoveIndicator(Ref<Object> aTarget);
};
