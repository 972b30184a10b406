#pragma once

#include "game/world/things/DescriptionText.h"

class SadMachineBrokenScene;

/// A part of the broken machine that the player may mend, once he has been asked to.
class SadMachineBrokenComponent : public DescriptionText {
    COMPONENT(SadMachineBrokenComponent, DescriptionText)
public:
    Ref<SadMachineBrokenScene> scene;
    bool canFix = false;
    bool doOnce = true;

    void SetCanFix() { canFix = true; }

    void OnInteract() override;
};
