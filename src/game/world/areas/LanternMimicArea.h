#pragma once

#include "engine/core/Component.h"

class Warp;

/// One of two places that are seen as one: the player's light in here also shines at the same spot of the other.
class LanternMimicArea : public Component {
    COMPONENT(LanternMimicArea, Component)
public:
    /// While the player is inside.
    bool mimicLantern = false;
    Ref<Object> currentLanternObject;
    Ref<LanternMimicArea> linkedArea;
    /// Who comes out of it is inside at once.
    Ref<Warp> enableOnWarpHere;
    // The light keeps to the middle of the other place.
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
