#pragma once

#include "engine/core/Component.h"

class Mixer;
class SceneLoad;

/// A few words that nobody has signed, before the game goes on where it was left.
class PreGameSecretText : public Component {
    COMPONENT(PreGameSecretText, Component)
public:
    /// Seconds.
    float waitBeforeTextStart = 2;
    Ref<SceneLoad> asyncLoad;
    Ref<Mixer> mixer;

    void Continue();

    void FirstFrame() override;
    void Disabled() override;

private:
    Routine SetVolume();
};
