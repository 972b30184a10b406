#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class PlayerAreaCheck;

/// The bridge troll stands at the ramen shop's counter and has riddles for the player, until the clerk comes back.
class BridgeTrollClerkScene : public NpcScene {
    COMPONENT(BridgeTrollClerkScene, NpcScene)
public:
    /// The clerk as he bursts in through the door.
    Ref<Object> ramenClerkInDoor;
    Ref<AudioClip> noticeSound;
    Ref<AudioClip> doorOpenSound;
    /// Outside the shop. Once the player gets here, all is as usual again inside.
    Ref<PlayerAreaCheck> leaveStoreCheck;
    Ref<Object> normalClerkScene;
    Ref<Object> thisSceneContainer;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    /// The music is silent, from the moment the door flies open.
    TimedState isSilent;
    NextPoint AskRiddle(const std::string& point);
    Routine BringClerk(std::string lastWords);
    void ReturnToNormal();
};
