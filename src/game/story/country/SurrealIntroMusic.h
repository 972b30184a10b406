#pragma once

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

class MusicChunk;
class PlayerAreaCheck;

/// The surreal world's own tune, once a run, for whoever comes back to where he entered it.
class SurrealIntroMusic : public Component {
    COMPONENT(SurrealIntroMusic, Component)
public:
    Ref<MusicChunk> music;
    /// Seconds.
    float waitTime = 1;
    /// Where he has to have been first.
    Ref<PlayerAreaCheck> beenInArea;
    static inline RunValue<bool> once{false};

    void TriggerEnter(Ref<Collider> other) override;
};
