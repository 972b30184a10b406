#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"

/// Comes down on somebody and takes him away. Its clip closes it and lets it go.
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
