#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "game/dialog/IDialogItem.h"

class AnimatedDialog;

/// Lets a character do something between two lines, if it is there.
class AnimationTriggerItem : public IDialogItem {
public:
    AnimationTriggerItem(std::string trigger, Ref<AnimatedDialog> anim) : trigger(std::move(trigger)), anim(anim) {}

    void Run() override;
    bool IsFinished() override { return finished; }
    void Close() override {}

private:
    std::string trigger;
    Ref<AnimatedDialog> anim;
    bool finished = false;
};
