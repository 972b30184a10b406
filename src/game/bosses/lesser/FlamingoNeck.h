#pragma once

#include "engine/core/Component.h"

class Flamingo;

/// Keeps the flamingo in one piece: its body over the foot it stands on, and a neck between that and its head.
class FlamingoNeck : public Component {
    COMPONENT(FlamingoNeck, Component)
public:
    Ref<Flamingo> flamingo;
    Ref<Object> body;
    /// Where the body is, as seen from the foot.
    Vector3 bodyOffset{0, 8.8f, 0};
    /// Units a second, when it has stepped.
    float bodySpeed = 6;
    /// Where the neck begins, from the body, and where it ends: the head's picture.
    Vector3 neckOffset{2.6f, 1.2f, 0};
    Ref<Object> head;
    Vector3 headOffset{-1, 3.1f, 0};
    /// From the body to the head.
    std::vector<Ref<Object>> pieces;
    /// How far it bends upwards.
    float bend = 4;

    void LateFrame() override;
};
