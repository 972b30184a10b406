#pragma once

#include "engine/core/Component.h"

/// An area at the library's door. If the player has promised to bring Joxxi back here, entering it saves that he has done so.
class StudentFoxLibraryNiceChecker : public Component {
    COMPONENT(StudentFoxLibraryNiceChecker, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
