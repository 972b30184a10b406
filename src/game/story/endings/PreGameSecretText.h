#pragma once

#include "game/story/endings/Cutscene.h"

class Mixer;

/// A few words that nobody has signed, before the game goes on where it was left.
class PreGameSecretText : public Cutscene {
    COMPONENT(PreGameSecretText, Cutscene)
public:
    /// Seconds.
    float waitBeforeTextStart = 2;
    Ref<Mixer> mixer;

    void Continue();

    void FirstFrame() override;

private:
    Routine SetVolume();
};
