#pragma once

#include <unordered_map>

#include "engine/core/Component.h"

/// Ground that mirrors whoever is on it.
class Reflective : public Component {
    COMPONENT(Reflective, Component)
public:
    float reflectionOffset = 0;
    Ref<Object> reflectionPrefab;
    /// By whom they show.
    std::unordered_map<Ref<Object>, Ref<Object>> reflections;

    void SetReflectionOffset(Ref<Object> aReflection, Ref<Object> reflected);

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void Enabled() override { ShowReflections(true); }
    void Disabled() override { ShowReflections(false); }
    void Destroyed() override;

private:
    /// Who is inside while the ground is switched off and on isn't announced again.
    void ShowReflections(bool show);
};

class Water : public Reflective {
    COMPONENT(Water, Reflective)
};
