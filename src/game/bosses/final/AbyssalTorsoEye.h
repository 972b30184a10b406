#pragma once

#include "engine/core/Component.h"

class LookAtAlong3DSurface;

/// An eye in the final boss's torso that shoots spikes. Its pupil follows the player, but stares while a spike is out.
class AbyssalTorsoEye : public Component {
    COMPONENT(AbyssalTorsoEye, Component)
public:
    /// What moves the pupil; on the same object.
    Ref<LookAtAlong3DSurface> lookAtAlong3DSurface;
    Ref<Object> spikePoint;

    void OnSpikeStart() { EnableLook(false); }
    void OnSpikeEnd() { EnableLook(true); }
    Ref<Object> GetSpikePoint() const { return spikePoint; }

private:
    void EnableLook(bool enable);
};

/// Marks an eye on one of the final boss's legs. No code asks for it.
class AbyssalLegEye : public Component {
    COMPONENT(AbyssalLegEye, Component)
public:
    Ref<Object> rotateContainer;
};
