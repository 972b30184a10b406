#pragma once

#include "engine/core/Component.h"

class Tube;

/// Bends the tube on its object into a limb of the final boss, from hip over knee to foot. It isn't drawn while it hides the player or half the picture.
class AbyssalLimb : public Component {
    COMPONENT(AbyssalLimb, Component)
public:
    Ref<Object> hip;
    Ref<Object> foot;
    /// How far the knee stands out above the middle, and away from the hip.
    float kneeRise = 5;
    float kneeReach = 1.5f;
    /// Moves along with the knee.
    Ref<Object> onKnee;
    Ref<Tube> tube;

    void FirstFrame() override;
    void LateFrame() override;

private:
    bool HidesPlayer(const Vector3& knee) const;
};
