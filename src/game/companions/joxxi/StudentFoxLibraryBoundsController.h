#pragma once

#include "engine/core/Component.h"

/// How far Joxxi comes along in the library: further before she has her book than afterwards.
class StudentFoxLibraryBoundsController : public Component {
    COMPONENT(StudentFoxLibraryBoundsController, Component)
public:
    Ref<Object> normalBounds;
    Ref<Object> foundBookBounds;

    void SwitchToFoundBookBounds();

    void FirstFrame() override;
};
