#pragma once

#include <string>

#include "engine/core/Component.h"

class TextTutorial;

/// Shows a hint while the player is in its area, until he has learnt what it tells.
class TextTutorialSpawner : public Component {
    COMPONENT(TextTutorialSpawner, Component)
public:
    Ref<TextTutorial> tutorialPrefab;
    /// Who leaves has learnt it.
    bool permenantEndTutorialOnLeave = false;
    Ref<TextTutorial> tutorialObject;
    bool playerInside = false;
    /// The save knows the hint by it.
    std::string tutorialName;

    /// For good, it never comes again in this save.
    void EndTutorial(bool isPermenant);

    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void FindName();
    void ShowTutorial();
};
