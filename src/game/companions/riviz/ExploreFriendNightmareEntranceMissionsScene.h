#pragma once

#include "game/characters/scenes/NpcScene.h"

/// What Riviz says when she comes along into the nightmare woods because all her quests are done, or when she does so again.
class ExploreFriendNightmareEntranceMissionsScene : public NpcScene {
    COMPONENT(ExploreFriendNightmareEntranceMissionsScene, NpcScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};

/// What Riviz says when the player leaves her at the nightmare woods' border. She is sad if he didn't want her to come at first.
class ExploreFriendNightmareEntranceLooseScene : public NpcScene {
    COMPONENT(ExploreFriendNightmareEntranceLooseScene, NpcScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
};
