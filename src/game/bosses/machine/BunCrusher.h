#pragma once

#include "engine/core/Component.h"

class AudioClip;
class SadMachineBossScene;

/// Takes Rodazu away when she disturbs the sad machine's talk: sweeps across the screen from the right, and withdraws slowly.
class BunCrusher : public Component {
    COMPONENT(BunCrusher, Component)
public:
    Ref<Object> bunPosition;
    /// The part that moves, and its foremost point.
    Ref<Object> crusherTransform;
    Ref<Object> crusherEndPoint;
    /// Worked out when the sweep begins, so that it always takes as long.
    float crushSpeed = 10;
    bool crushing = false;
    bool retracting = false;
    float endPosition = 0;
    Vector3 startPosition;
    Ref<SadMachineBossScene> scene;
    bool hitBunOnce = true;
    bool crushOnce = true;
    Ref<AudioClip> contactSound;
    Vector3 retractRefSpeed;

    void Crush(Ref<SadMachineBossScene> aScene);
    void Frame() override;

private:
    void Sweep();
    void Retract();
    Routine WaitToRetract();
};
