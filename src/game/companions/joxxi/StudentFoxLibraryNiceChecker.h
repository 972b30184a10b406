#pragma once

#include "engine/core/Component.h"

/// An area at the library's door. A player who comes here after he has promised to bring Joxxi back has kept his word, and the save remembers it.
class StudentFoxLibraryNiceChecker : public Component {
    COMPONENT(StudentFoxLibraryNiceChecker, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
