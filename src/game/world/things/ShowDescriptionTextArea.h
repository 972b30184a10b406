#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"

class IDialogItem;
class NPC;

/// Shows a text when the player enters its trigger area.
class ShowDescriptionTextArea : public Component {
    COMPONENT(ShowDescriptionTextArea, Component)
public:
    bool areaEnabled = true;
    std::string descriptionTextKey;
    /// The player stands still until he has read it.
    bool stopPlayer = true;
    bool hideOnExit = false;
    /// The text closes by itself after `asynchDuration` seconds and holds nothing up.
    bool asynch = false;
    float asynchDuration = 3;
    bool once = false;
    /// The character who says the text. Unset: it is told as a description.
    Ref<NPC> dialogBubbleTarget;
    bool hasDoneOnce = false;
    /// The text shown last, to be closed.
    std::shared_ptr<IDialogItem> text;

    virtual bool IsAreaEnabled() { return areaEnabled; }

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void HoldPlayer();
    void LetGo();
};
