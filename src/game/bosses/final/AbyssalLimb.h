#pragma once

#include "engine/core/Component.h"

class Tube;

/// Draws one of the final boss's limbs: bends the tube on its object from a hip over a knee to a foot, wherever these go. The limb isn't drawn while it stands
/// between the camera and the player.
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
