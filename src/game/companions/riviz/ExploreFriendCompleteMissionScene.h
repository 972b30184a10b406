#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The player tells Riviz of one of the three things done, and she counts.
class ExploreFriendCompleteMissionScene : public NpcScene {
    COMPONENT(ExploreFriendCompleteMissionScene, NpcScene)
public:
    int GetCompletedQuestCount();
    NextPoint GetNextPoint(const std::string& point) override;
};

class ExploreFriendCompleteArmorScene : public ExploreFriendCompleteMissionScene {
    COMPONENT(ExploreFriendCompleteArmorScene, ExploreFriendCompleteMissionScene)
};

class ExploreFriendCompleteLibraryScene : public ExploreFriendCompleteMissionScene {
    COMPONENT(ExploreFriendCompleteLibraryScene, ExploreFriendCompleteMissionScene)
};

class ExploreFriendCompleteRelicScene : public ExploreFriendCompleteMissionScene {
    COMPONENT(ExploreFriendCompleteRelicScene, ExploreFriendCompleteMissionScene)
};
