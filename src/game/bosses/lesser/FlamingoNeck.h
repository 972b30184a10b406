#pragma once

#include "engine/core/Component.h"

class Flamingo;

/// Keeps the flamingo in one piece: its body over the foot it stands on, legs from there to its feet, and a neck to its head.
class FlamingoNeck : public Component {
    COMPONENT(FlamingoNeck, Component)
public:
    Ref<Flamingo> flamingo;
    Ref<Object> body;
    /// Where the body is, as seen from the foot.
    Vector3 bodyOffset{0, 8.8f, 0};
    /// Units a second, when it steps.
    float bodySpeed = 14;
    /// Their pictures, each in an object that its foot lifts from the ground.
    std::vector<Ref<Object>> legs;
    float legLength = 8.8f;
    /// To where a foot is lifted.
    float foldedHeight = 6.4f;
    /// Where the folded leg hangs, beside the other one.
    float foldedOffset = 1.2f;
    /// Where the neck begins, from the body, and where it ends: the head's picture.
    Vector3 neckOffset{2.6f, 1.2f, 0};
    Ref<Object> head;
    Vector3 headOffset{-1, 3.1f, 0};
    /// From the body to the head.
    std::vector<Ref<Object>> pieces;
    /// How far it bends upwards.
    float bend = 4;

    void LateFrame() override;

private:
    /// 0 for a foot on the ground, 1 for one under the feathers.
    float LiftOf(const Ref<Object>& leg) const;
    void CarryBody();
    void PoseLeg(const Ref<Object>& leg);
    void BendNeck();
};
