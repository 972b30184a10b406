#pragma once

#include <vector>

#include "engine/core/Component.h"

/// Moves its object and the parts below as those of `parentModel` move that have the same names: the shadow of a figure made of many parts.
class ModelShadow : public Component {
    COMPONENT(ModelShadow, Component)
public:
    struct MimicObject {
        Ref<Object> myObject;
        Ref<Object> mimicObject;
        bool root = false;
    };

    Ref<Object> parentModel;
    std::vector<MimicObject> mimicObjects;

    void FirstFrame() override;
    void Frame() override;

private:
    void Pair(const Ref<Object>& mine, const Ref<Object>& model);
};
