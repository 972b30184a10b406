#pragma once

#include "game/world/things/DescriptionText.h"

class TutorialBunHouseDialog;

/// Rodazu's axe, on display. The first time that she sees the player examine it she comments; otherwise there is a description.
class TutorialBunAxeDialog : public DescriptionText {
    COMPONENT(TutorialBunAxeDialog, DescriptionText)
public:
    Ref<TutorialBunHouseDialog> tutorialBun;
    std::string descriptionText = "description.TutorialBunAxe";

    void OnInteract() override;
};
