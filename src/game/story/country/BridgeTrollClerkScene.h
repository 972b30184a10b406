#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class PlayerAreaCheck;

/// The troll has found a counter. He keeps it until the clerk comes back.
class BridgeTrollClerkScene : public NpcScene {
    COMPONENT(BridgeTrollClerkScene, NpcScene)
public:
    /// Bursts in.
    Ref<Object> ramenClerkInDoor;
    Ref<AudioClip> noticeSound;
    Ref<AudioClip> doorOpenSound;
    /// Where the player has left the shop: inside, all is as usual again.
    Ref<PlayerAreaCheck> leaveStoreCheck;
    Ref<Object> normalClerkScene;
    Ref<Object> thisSceneContainer;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    /// From the moment the door flies open.
    TimedState isSilent;
    NextPoint AskRiddle(const std::string& point);
    Routine BringClerk(std::string lastWords);
    void ReturnToNormal();
};
