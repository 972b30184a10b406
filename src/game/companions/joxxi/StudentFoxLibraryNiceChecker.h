#pragma once

#include "engine/core/Component.h"

/// At the door: whoever promised to bring Joxxi back has done it.
class StudentFoxLibraryNiceChecker : public Component {
    COMPONENT(StudentFoxLibraryNiceChecker, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
