#pragma once

#include <string>

#include "engine/core/Component.h"

/// Of two such objects with the same key that touch, the newer one stays.
class DeleteIfCollideWith : public Component {
    COMPONENT(DeleteIfCollideWith, Component)
public:
    std::string key;
    float createTime = 0;

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;
};
