#pragma once

#include <vector>

#include "engine/core/Component.h"

/// A copy of a figure made of parts that moves as the figure does. Parts belong together by their names.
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
