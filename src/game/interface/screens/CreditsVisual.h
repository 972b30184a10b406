#pragma once

#include <vector>

#include "game/interface/screens/CreditsObject.h"

class Animator;

/// A little scene in the credits. It opens when it has come up far enough, and closes at the top.
class CreditsVisual : public CreditsObject {
    COMPONENT(CreditsVisual, CreditsObject)
public:
    /// The controller's.
    Ref<Object> openPoint;
    /// Its lower end.
    Ref<Object> destroyPoint;
    Vector3 controllerDestroyPoint;
    float openOffset = -4;
    /// With the states "Open" and "Close".
    std::vector<Ref<Animator>> openAnims;
    bool openOnce = true;
    bool destroyOnce = true;

    void Frame() override;

private:
    Routine Close();
};
