#pragma once

#include "game/story/endings/Cutscene.h"

class Mixer;

/// Shows a few words, and then loads the scene in which the saved game was left, or with which a new one goes on. Nobody has signed them.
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
