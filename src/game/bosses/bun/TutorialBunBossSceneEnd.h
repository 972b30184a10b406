#pragma once

#include "game/characters/scenes/NpcScene.h"

class BunBoss;
class MusicChunk;
class StudentFox;

/// She has lost, and is herself again. Joxxi comes back, if it was here that she got lost.
class TutorialBunBossSceneEnd : public NpcScene {
    COMPONENT(TutorialBunBossSceneEnd, NpcScene)
public:
    Ref<BunBoss> boss;
    bool returnStudentFoxOnce = true;
    /// Waits nearby, switched off.
    Ref<StudentFox> returnStudentFox;
    float studentFoxFollowSpeed = 50;
    Ref<MusicChunk> aliceMusic;

    void StartScene() override;
    void EndScene() override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    Routine ReturnStudentFox();
};
