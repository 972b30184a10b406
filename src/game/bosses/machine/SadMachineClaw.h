#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"

/// The sad machine's claw, which comes down on Riviz and takes her away. Its clip closes it and lets it go.
class SadMachineClaw : public Component {
    COMPONENT(SadMachineClaw, Component)
public:
    Ref<Object> target;
    Ref<Object> clawGrabPoint;
    Listener<> onClawGrab;

    void Init(Ref<Object> aTarget, const Listener<>& aOnClawGrab = {});
    void GrabObject();
    void OnGrabEnd();
};
