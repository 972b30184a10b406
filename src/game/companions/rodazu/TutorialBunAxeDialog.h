#pragma once

#include "game/world/things/DescriptionText.h"

class TutorialBunHouseDialog;

/// Rodazu's axe, on display. She has something to say about it, once, and only while she is looking.
class TutorialBunAxeDialog : public DescriptionText {
    COMPONENT(TutorialBunAxeDialog, DescriptionText)
public:
    Ref<TutorialBunHouseDialog> tutorialBun;
    std::string descriptionText = "description.TutorialBunAxe";

    void OnInteract() override;
};
