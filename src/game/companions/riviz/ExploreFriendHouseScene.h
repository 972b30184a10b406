#pragma once

#include "game/companions/riviz/SandwichScene.h"

/// Riviz at home, in the broken world. Whoever hears her out has befriended her.
class ExploreFriendHouseScene : public SandwichScene {
    COMPONENT(ExploreFriendHouseScene, SandwichScene)
public:
    /// Where her house stands. She ends with other words in each.
    enum class Version { Shattered, Surreal };

    Version version = Version::Surreal;
    /// Removed once the surreal version has begun.
    Ref<Object> nextTimeScene;

    void StartScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnGiveItem(Ref<Item> item) override;
    void AuthoringDefaults() override;

private:
    void SetEndSceneVariables();
};
