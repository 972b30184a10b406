#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Plays a sound when the player selects, clicks or changes the menu's control beside it.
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
