#pragma once

#include <string>

#include "engine/core/Component.h"

class TextTutorial;

/// Shows a hint while the player is in the trigger area, until he has learnt what it tells.
class TextTutorialSpawner : public Component {
    COMPONENT(TextTutorialSpawner, Component)
public:
    Ref<TextTutorial> tutorialPrefab;
    /// A player who leaves the area has learnt it.
    bool permenantEndTutorialOnLeave = false;
    Ref<TextTutorial> tutorialObject;
    bool playerInside = false;
    /// The name under which the save notes that the hint is learnt.
    std::string tutorialName;

    /// Takes the hint away; a permanent end means that it never comes again in this save.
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
