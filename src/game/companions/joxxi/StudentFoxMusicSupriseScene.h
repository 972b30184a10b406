#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

class ParticleSystem;

/// At the town's well, Joxxi listens to music, leans a little too far and falls in.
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
