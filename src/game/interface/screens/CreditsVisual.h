#pragma once

#include <vector>

#include "game/interface/screens/CreditsObject.h"

class Animator;

/// A little scene between the texts of the credits. It opens when it has come up far enough, and closes at the top.
class CreditsVisual : public CreditsObject {
    COMPONENT(CreditsVisual, CreditsObject)
public:
    /// The controller's `visualOpenPoint`.
    Ref<Object> openPoint;
    /// The lower end of this scene.
    Ref<Object> destroyPoint;
    Vector3 controllerDestroyPoint;
    float openOffset = -4;
    /// Animators with the states "Open" and "Close".
    std::vector<Ref<Animator>> openAnims;
    bool openOnce = true;
    bool destroyOnce = true;

    void Frame() override;

private:
    Routine Close();
};
