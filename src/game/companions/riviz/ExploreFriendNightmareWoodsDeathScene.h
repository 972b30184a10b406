#pragma once

#include "game/characters/scenes/PlayerDeathScene.h"

/// When the player dies in the nightmare woods, Riviz is lost there until the world breaks. Her slingshot is left where she fell.
class ExploreFriendNightmareWoodsDeathScene : public PlayerDeathScene {
    COMPONENT(ExploreFriendNightmareWoodsDeathScene, PlayerDeathScene)
public:
    // Seconds.
    float waitToSayDialog = 4;
    float waitTofadeOut = 8;
    // The save remembers that she fell, and where.
    std::string spawnItemKey = "SPAWN_BROKEN_SLINGSHOT";
    std::string spawnItemPointKey = "SPAWN_BROKEN_SLINGSHOT_POINT";
    Ref<Object> postDeathItem;
    Ref<Object> defaultItemPoint;

    void FirstFrame() override;
    bool CanPlayScene() override;
    Routine DeathSceneEnumerator() override;
    bool DoesPlayerDie() override { return true; }

private:
    /// The player's name, as she says it then: "A-Alex...?"
    static std::string GetLastWord();
};
