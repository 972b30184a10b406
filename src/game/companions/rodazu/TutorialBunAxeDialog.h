#pragma once

#include "game/world/things/DescriptionText.h"

class TutorialBunHouseDialog;

/// Rodazu's axe, on display. If she is looking when the player examines it, she has something to say about it, once. Otherwise there is a description.
class TutorialBunAxeDialog : public DescriptionText {
    COMPONENT(TutorialBunAxeDialog, DescriptionText)
public:
    Ref<TutorialBunHouseDialog> tutorialBun;
    std::string descriptionText = "description.TutorialBunAxe";

    void OnInteract() override;
};
