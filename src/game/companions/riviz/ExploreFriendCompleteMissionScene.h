#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In town, the player tells Riviz that one of her three quests is done, and she counts. After the last one she goes
/// ahead to the nightmare woods, along the first of the `paths`. Each quest has its class below.
class ExploreFriendCompleteMissionScene : public NpcScene {
    COMPONENT(ExploreFriendCompleteMissionScene, NpcScene)
public:
    int GetCompletedQuestCount();
    NextPoint GetNextPoint(const std::string& point) override;
    void EndScene() override;
};

/// The armour quest: the player has got new armour from the travelling merchant.
class ExploreFriendCompleteArmorScene : public ExploreFriendCompleteMissionScene {
    COMPONENT(ExploreFriendCompleteArmorScene, ExploreFriendCompleteMissionScene)
};

/// The map quest: the player has got the map of the nightmare woods from the library.
class ExploreFriendCompleteLibraryScene : public ExploreFriendCompleteMissionScene {
    COMPONENT(ExploreFriendCompleteLibraryScene, ExploreFriendCompleteMissionScene)
};

/// The light quest: the player has beaten the roller golem on the relic cliffs.
class ExploreFriendCompleteRelicScene : public ExploreFriendCompleteMissionScene {
    COMPONENT(ExploreFriendCompleteRelicScene, ExploreFriendCompleteMissionScene)
};
