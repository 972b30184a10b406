#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class Hittable;
class NPC;
class NoSlashArea;

/// The beginning of Alice's memory, after the world has broken: she gives the player his first sword and lets him beat straw dummies.
class AliceFlashbackScene1 : public NpcScene {
    COMPONENT(AliceFlashbackScene1, NpcScene)
public:
    /// The sad machine's small body, which watches and chats.
    Ref<NPC> remoteBody;
    /// Keeps the player from slashing anywhere until he has the sword.
    Ref<NoSlashArea> globalNoSlash;
    /// Bars the way on until the last dummy has fallen.
    Ref<Object> eastWarpWall;
    Ref<NpcScene> remoteBodyChatScene;
    Ref<Item> swordItem;
    std::vector<Ref<Hittable>> dummies;
    /// The number of Alice's remark on the next dummy that falls.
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
