#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class Hittable;
class NPC;
class NoSlashArea;

/// Alice teaches somebody to hold a sword. The dummies don't mind.
class AliceFlashbackScene1 : public NpcScene {
    COMPONENT(AliceFlashbackScene1, NpcScene)
public:
    Ref<NPC> remoteBody;
    /// All over the place, until there is a sword.
    Ref<NoSlashArea> globalNoSlash;
    /// Nobody leaves before the last dummy does.
    Ref<Object> eastWarpWall;
    Ref<NpcScene> remoteBodyChatScene;
    Ref<Item> swordItem;
    std::vector<Ref<Hittable>> dummies;
    /// What she says to the next one.
    int dummyHitIndex = 1;
    Ref<AudioClip> swordSwingSound;

    void OnDummyKill();
    void AllDummiesDefeated();

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;

private:
    void GiveSword();
    void BeginTraining();
    void ShowSlash();
    void EndLogic();
};
