#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Changes the ambience when the player comes into the trigger area.
class SetAmbienceTriggerArea : public Component {
    COMPONENT(SetAmbienceTriggerArea, Component)
public:
    Ref<AudioClip> ambience;

    void TriggerEnter(Ref<Collider> other) override;
};
