#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"

class IDialogItem;
class NPC;

/// Tells something when the player comes here.
class ShowDescriptionTextArea : public Component {
    COMPONENT(ShowDescriptionTextArea, Component)
public:
    bool areaEnabled = true;
    std::string descriptionTextKey;
    /// He stands still until he has read it.
    bool stopPlayer = true;
    bool hideOnExit = false;
    /// For so many seconds, without holding anything up.
    bool asynch = false;
    float asynchDuration = 3;
    bool once = false;
    /// Says it, if there is somebody.
    Ref<NPC> dialogBubbleTarget;
    bool hasDoneOnce = false;
    /// The last one, to be closed.
    std::shared_ptr<IDialogItem> text;

    virtual bool IsAreaEnabled() { return areaEnabled; }

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void HoldPlayer();
    void LetGo();
};
