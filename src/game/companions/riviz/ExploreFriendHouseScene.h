#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz at home, in what is left of the world.
class ExploreFriendHouseScene : public NpcScene {
    COMPONENT(ExploreFriendHouseScene, NpcScene)
public:
    enum class Version { Shattered, Surreal };

    Version version = Version::Surreal;
    bool canGiveSandwich = false;
    /// Not needed any more once the surreal one has begun.
    Ref<Object> nextTimeScene;

    void StartScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    bool CanGiveItem(Ref<Item> item) override;
    void OnGiveItem(Ref<Item> item) override;
    void AuthoringDefaults() override;

private:
    void SetEndSceneVariables();
};
