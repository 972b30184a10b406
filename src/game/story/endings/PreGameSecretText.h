#pragma once

#include "game/story/endings/Cutscene.h"

class Mixer;

/// Where a new game begins: shows a few words in the dark and loads the next scene.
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
