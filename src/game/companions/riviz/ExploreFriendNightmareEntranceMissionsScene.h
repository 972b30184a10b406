#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz comes along into the nightmare woods, now that all is ready, or again.
class ExploreFriendNightmareEntranceMissionsScene : public NpcScene {
    COMPONENT(ExploreFriendNightmareEntranceMissionsScene, NpcScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};

/// She is left at their border.
class ExploreFriendNightmareEntranceLooseScene : public NpcScene {
    COMPONENT(ExploreFriendNightmareEntranceLooseScene, NpcScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
};
