#pragma once

#include <string>

#include "engine/core/Event.h"
#include "game/dialog/IDialogItem.h"

class Component;

/// An entry of the dialog's queue that sets a trigger of a character's animator between two lines, if the character is in the scene.
class AnimationTriggerItem : public IDialogItem {
public:
    AnimationTriggerItem(std::string trigger, Ref<Component> anim, Listener<const std::string&> setAnimTrigger)
        : trigger(std::move(trigger)), anim(anim), setAnimTrigger(std::move(setAnimTrigger)) {}

    void Run() override;
    bool IsFinished() override { return finished; }
    void Close() override {}

private:
    std::string trigger;
    Ref<Component> anim;
    Listener<const std::string&> setAnimTrigger;
    bool finished = false;
};
