#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Shows Joxxi in the library once the player has met her on the cliffs, until she has come along there or has a machine to show.
class StudentFoxLibrarySceneEnabler : public DespawnIf {
    COMPONENT(StudentFoxLibrarySceneEnabler, DespawnIf)
public:
    /// Switched on in her place.
    Ref<Object> noSceneObject;

    bool ShouldDespawn() override;

    void FirstFrame() override;
};
