#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Lets a menu's control be heard when the player goes to it, clicks it or changes it.
class ControlSounds : public Component {
    COMPONENT(ControlSounds, Component)
public:
    Ref<AudioClip> touchSound;
    Ref<AudioClip> selectSound;

    void Enabled() override;
    void FirstFrame() override;

private:
    void OnSelect();
    void OnClick();
    void OnChange();

    float openedAt = 0;
    float changedAt = 0;
};
