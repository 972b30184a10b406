#pragma once

#include "game/characters/scenes/NpcScene.h"

class NPC;
class PushAroundScene;

/// In the post-game, a companion whom the player talks to offers to come along, and may be sent away again.
class PostgameParterRegainScene : public NpcScene {
    COMPONENT(PostgameParterRegainScene, NpcScene)
public:
    std::string partnerKey;
    /// Other ways to say it; one of them is drawn.
    std::vector<std::string> randomRegainIntroKeys;
    std::string currentRandomIntroKey;
    /// Such an opening is drawn only for the first talk.
    bool randomLineOnce = true;
    /// What a companion who has been sent away says when he is pushed around.
    Ref<PushAroundScene> pushAroundScenePrefab;
    Ref<PushAroundScene> pushAroundSceneObject;
    /// The picture that the pause menu shows once he has joined.
    std::string cherubId;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    virtual void GainPartner();
    virtual void LoosePartner();
    void SpawnPushAroundScene();
    void DespawnPushAroundScene();

    void AuthoringDefaults() override;

private:
    Ref<NPC> GetPartnerNpc();
};
