#pragma once

#include <string>

#include "game/story/endings/Cutscene.h"

class Item;
class MusicChunk;

/// After the ending with all friends: shows the island whole again, saves what the post-game changes, and loads `nextSceneName`.
class PostgameCutscene : public Cutscene {
    COMPONENT(PostgameCutscene, Cutscene)
public:
    // Seconds.
    float waitBeforeIslandShow = 2;
    float islandSceneDuration = 4;
    float postIslandSceneWait = 1;
    std::string nextSceneName;
    /// Lies over the island before and after.
    Ref<Object> blackScreen;
    Ref<MusicChunk> musicChunk;
    Ref<Item> sadMachineItem;
    /// What the machine was carried as in the broken world.
    Ref<Item> removeSadMachineItemProp;

    void Continue();

    void FirstFrame() override;

private:
    void SavePostgame() const;
    Routine ShowIsland();
};
