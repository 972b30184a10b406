#pragma once

#include "engine/core/Component.h"

class MixerSnapshot;

/// Changes how everything sounds when the player comes into the trigger area. It stays so when he leaves: another area, or
/// AudioManager::ClearAudioMixerSnapshot, changes it again.
class SetMixerSnapshotArea : public Component {
    COMPONENT(SetMixerSnapshotArea, Component)
public:
    Ref<MixerSnapshot> snapshot;
    float transitionTime = 1;

    void TriggerEnter(Ref<Collider> other) override;
};
