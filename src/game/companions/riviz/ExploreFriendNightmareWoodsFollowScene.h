#pragma once

#include "game/characters/scenes/NpcScene.h"

class PartnerBoundryArea;
class Warp;

/// Riviz offers to come along into the nightmare woods. Whatever the player answers, she comes along.
class ExploreFriendNightmareWoodsFollowScene : public NpcScene {
    COMPONENT(ExploreFriendNightmareWoodsFollowScene, NpcScene)
public:
    /// The player has refused twice.
    bool endedOnNo = false;
    Ref<Warp> onFollowSpawnPoint;
    /// The border at which she can be left, and how she takes it if she was refused.
    Ref<PartnerBoundryArea> partnerBounds;
    Ref<NpcScene> badExitScene;

    void StartScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
