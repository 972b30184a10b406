#pragma once

#include "engine/core/Component.h"

/// Who comes to the old cave after it has fallen in, as after a quit, is brought to the new one.
class StudentFoxMachineOldCaveRescue : public Component {
    COMPONENT(StudentFoxMachineOldCaveRescue, Component)
public:
    Ref<Object> moveTo;

    void TriggerEnter(Ref<Collider> other) override;
};
