#pragma once

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

class MusicChunk;
class PlayerAreaCheck;

/// An area that starts the surreal city's music when the player walks in, once a run.
class SurrealIntroMusic : public Component {
    COMPONENT(SurrealIntroMusic, Component)
public:
    Ref<MusicChunk> music;
    /// Seconds.
    float waitTime = 1;
    /// The player has to have been in this area first.
    Ref<PlayerAreaCheck> beenInArea;
    static inline RunValue<bool> once{false};

    void TriggerEnter(Ref<Collider> other) override;
};
