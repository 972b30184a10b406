#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

class ParticleSystem;

/// Joxxi listens to the music, and leans a little too far.
class StudentFoxMusicSupriseScene : public NpcIdleChatScene {
    COMPONENT(StudentFoxMusicSupriseScene, NpcIdleChatScene)
public:
    Ref<ParticleSystem> musicNoteEffect;
    Ref<Object> wetEffect;

    void PerformCustomAction(const std::string& anAction) override;
    void AuthoringDefaults() override;

private:
    TimedState isMusicMuted;
    Routine Surprise();
    void ComeBackWet();
    void TellAboutIt();
};
