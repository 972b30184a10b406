#pragma once

#include "engine/core/Component.h"

class LookAtAlong3DSurface;

/// An eye that shoots spikes. While one is out, it stares.
class AbyssalTorsoEye : public Component {
    COMPONENT(AbyssalTorsoEye, Component)
public:
    /// The one on the same object.
    Ref<LookAtAlong3DSurface> lookAtAlong3DSurface;
    Ref<Object> spikePoint;

    void OnSpikeStart() { EnableLook(false); }
    void OnSpikeEnd() { EnableLook(true); }
    Ref<Object> GetSpikePoint() const { return spikePoint; }

private:
    void EnableLook(bool enable);
};

/// Marks an eye on a leg.
class AbyssalLegEye : public Component {
    COMPONENT(AbyssalLegEye, Component)
public:
    Ref<Object> rotateContainer;
};
