#pragma once

#include <unordered_map>

#include "engine/core/Component.h"

/// Ground that mirrors whoever is on it: each one gets a Reflection when he enters its area, and loses it when he leaves.
class Reflective : public Component {
    COMPONENT(Reflective, Component)
public:
    float reflectionOffset = 0;
    Ref<Object> reflectionPrefab;
    /// The reflections, each by the object that it mirrors.
    std::unordered_map<Ref<Object>, Ref<Object>> reflections;

    void SetReflectionOffset(Ref<Object> aReflection, Ref<Object> reflected);

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void Enabled() override { ShowReflections(true); }
    void Disabled() override { ShowReflections(false); }
    void Destroyed() override;

private:
    /// Whoever stays on the ground while it is switched off and on doesn't enter it anew, so his reflection is kept and only hidden.
    void ShowReflections(bool show);
};

/// Ponds, rivers and the sea: they mirror like any reflective ground.
class Water : public Reflective {
    COMPONENT(Water, Reflective)
};
