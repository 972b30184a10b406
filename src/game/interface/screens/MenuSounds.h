#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Lets the menu below it answer: keys that move through it are heard, and so is what is pressed.
class MenuSounds : public Component {
    COMPONENT(MenuSounds, Component)
public:
    Ref<AudioClip> moveSound;
    Ref<AudioClip> pressSound;

    void FirstFrame() override;
    void Frame() override;

private:
    Ref<Object> selected;
    void Press();
};
