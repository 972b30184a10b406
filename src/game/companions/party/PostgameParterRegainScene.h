#pragma once

#include "game/characters/scenes/NpcScene.h"

class NPC;
class PushAroundScene;

/// After the story, a companion offers to come along, and may be sent away again.
class PostgameParterRegainScene : public NpcScene {
    COMPONENT(PostgameParterRegainScene, NpcScene)
public:
    std::string partnerKey;
    /// Other ways to say it; one of them is drawn.
    std::vector<std::string> randomRegainIntroKeys;
    std::string currentRandomIntroKey;
    /// Only the first time.
    bool randomLineOnce = true;
    /// Goes with whoever has been sent away.
    Ref<PushAroundScene> pushAroundScenePrefab;
    Ref<PushAroundScene> pushAroundSceneObject;
    /// Seen in the pause menu from then on.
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
