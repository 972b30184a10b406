#pragma once

#include "game/world/things/DescriptionText.h"

class SadMachineBrokenScene;

/// The part of the broken sad machine that the player mends, once he has been asked to. That starts SadMachineBrokenScene.
class SadMachineBrokenComponent : public DescriptionText {
    COMPONENT(SadMachineBrokenComponent, DescriptionText)
public:
    Ref<SadMachineBrokenScene> scene;
    bool canFix = false;
    bool doOnce = true;

    void SetCanFix() { canFix = true; }

    void OnInteract() override;
};
