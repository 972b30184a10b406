#pragma once

#include "engine/core/Component.h"

/// A player who comes to the machine cave as it was before it fell in, as after a quit, is brought to the fallen one.
class StudentFoxMachineOldCaveRescue : public Component {
    COMPONENT(StudentFoxMachineOldCaveRescue, Component)
public:
    Ref<Object> moveTo;

    void TriggerEnter(Ref<Collider> other) override;
};
