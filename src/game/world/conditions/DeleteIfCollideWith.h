#pragma once

#include <string>

#include "engine/core/Component.h"

/// When two objects touch that have one of these with the same key, the older object is destroyed.
class DeleteIfCollideWith : public Component {
    COMPONENT(DeleteIfCollideWith, Component)
public:
    std::string key;
    float createTime = 0;

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;
};
