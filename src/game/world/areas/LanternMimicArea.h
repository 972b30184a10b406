#pragma once

#include "engine/core/Component.h"

class Warp;

/// One of two places that lie apart and are seen as one: while the player is in here, a copy of his lantern's light shines at the same spot of `linkedArea`.
class LanternMimicArea : public Component {
    COMPONENT(LanternMimicArea, Component)
public:
    /// Whether the copy shines: the player is inside.
    bool mimicLantern = false;
    Ref<Object> currentLanternObject;
    Ref<LanternMimicArea> linkedArea;
    /// The player who comes out of this warp counts as inside at once.
    Ref<Warp> enableOnWarpHere;
    // The copy keeps to the middle of `linkedArea` in this direction.
    bool lockXPos = false;
    bool lockYPos = false;

    void EnableMimicLantern();
    void DisableMimicLantern();
    Vector3 GetLanternPosition() const;

    void FirstFrame() override;
    void Frame() override;
    void Enabled() override;
    void Disabled() override { RemoveLight(); }
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void WarpHere(Ref<Object> thing);
    void RemoveLight();
};
