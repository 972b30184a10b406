#pragma once

#include "game/characters/scenes/NpcScene.h"

class BunBoss;
class MusicChunk;
class StudentFox;

/// Rodazu's talk after she has lost her boss fight. Joxxi comes back, if the player lost her in this fight before.
class TutorialBunBossSceneEnd : public NpcScene {
    COMPONENT(TutorialBunBossSceneEnd, NpcScene)
public:
    Ref<BunBoss> boss;
    bool returnStudentFoxOnce = true;
    /// Joxxi, who waits nearby, switched off.
    Ref<StudentFox> returnStudentFox;
    float studentFoxFollowSpeed = 50;
    Ref<MusicChunk> aliceMusic;

    void StartScene() override;
    void EndScene() override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    Routine ReturnStudentFox();
};
