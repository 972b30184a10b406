#pragma once

#include "game/companions/riviz/SandwichScene.h"

/// Riviz at home, in what is left of the world.
class ExploreFriendHouseScene : public SandwichScene {
    COMPONENT(ExploreFriendHouseScene, SandwichScene)
public:
    enum class Version { Shattered, Surreal };

    Version version = Version::Surreal;
    /// Not needed any more once the surreal one has begun.
    Ref<Object> nextTimeScene;

    void StartScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnGiveItem(Ref<Item> item) override;
    void AuthoringDefaults() override;

private:
    void SetEndSceneVariables();
};
