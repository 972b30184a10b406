#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Joxxi is in the library from the cliffs on, until she has come along or has something else to show.
class StudentFoxLibrarySceneEnabler : public DespawnIf {
    COMPONENT(StudentFoxLibrarySceneEnabler, DespawnIf)
public:
    /// Switched on in her place.
    Ref<Object> noSceneObject;

    bool IsTrue() override;

    void FirstFrame() override;
};
