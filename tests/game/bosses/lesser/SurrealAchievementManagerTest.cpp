/*
 * Kills two flamingos one after the other and checks that the achievement waits for the second, as
 * the area lists both.
 */
#include "game/bosses/lesser/SurrealAchievementManager.h"

#include "Game.h"
#include "GameScene.h"
#include "game/bosses/lesser/Flamingo.h"
#include "game/save/AchievementController.h"

using Achievements = AchievementController;

TEST_CASE("The surreal area is won with its last flamingo") {
    Game game(GameScene(R"(
- {object: A, use: enemies/flamingo.template, at: [40, 0]}
- {object: B, use: enemies/flamingo.template, at: [80, 0]}
- {object: Area, SurrealAchievementManager: {allFlamingos: [../A, ../B]}}
)"));
    // The objects get one frame to start before the first is killed; the check right after that
    // kill proves one isn't enough.
    game.RunFrames(1);
    Object::Find("A")->Get<Flamingo>()->Kill();
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::DefeatAllFlamingosInSurreal));
    game.RunFrames(1);
    Object::Find("B")->Get<Flamingo>()->Kill();
    CHECK(Achievements::IsAchievementUnlocked(Achievements::DefeatAllFlamingosInSurreal));
}
