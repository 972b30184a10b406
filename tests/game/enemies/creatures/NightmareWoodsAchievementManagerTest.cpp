/*
 * Checks when two achievements are unlocked, without playing through the woods. The first case
 * sets aggro on beasts by hand and lets time pass; the second raises the events for areas and hits
 * directly, so their order alone decides the result.
 */
#include "game/enemies/creatures/NightmareWoodsAchievementManager.h"

#include "Game.h"
#include "game/core/scene/SceneEvents.h"
#include "game/enemies/creatures/NightmareBeast.h"
#include "game/save/AchievementController.h"
#include "game/world/areas/PlayerAreaCheck.h"

using Achievements = AchievementController;

TEST_CASE("Five beasts at once count when they still hunt after a while") {
    // Woods carries the tag Player itself, since this scene is made without GameScene and has no
    // other object with that tag.
    std::string scene = "- {object: Woods, tag: Player, NightmareWoodsAchievementManager: {allBeasts: [../B0, ../B1, ../B2, ../B3, ../B4]}}";
    for (int i = 0; i < 5; ++i) scene.append("\n- {object: B").append(std::to_string(i)).append(", NightmareBeast: {}}");
    Game game(scene);
    game.RunSeconds(2);
    const Ref<NightmareBeast> beast = Object::FindAny<NightmareBeast>();
    // One beast that has given up is enough to hold the achievement back, although the other four
    // are left as they were.
    beast->aggro = false;
    game.RunSeconds(2);
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::FiveNightmareBeastsAtOnce));
    beast->aggro = true;
    game.RunSeconds(4);
    CHECK(Achievements::IsAchievementUnlocked(Achievements::FiveNightmareBeastsAtOnce));
}

TEST_CASE("A hit on the way through the woods counts until the start is entered again") {
    Game game(R"(
- {object: Start, PlayerAreaCheck: {}}
- {object: Finish, PlayerAreaCheck: {}}
- {object: Woods, NightmareWoodsAchievementManager: {playerNotHitStartArea: ../Start, playerNotHitFinishArea: ../Finish}}
)");
    const auto enter = [](const char* area) { Object::Find(area)->Get<PlayerAreaCheck>()->playerEnterEvent.Raise(); };
    game.RunFrames(1);
    enter("Start");
    SceneEvents::playerHitEvent.Raise();
    // The scene is loaded anew between the hit and the finish, and the hit still has to count.
    Scenes::Load("Test");
    game.RunFrames(2);
    enter("Finish");
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::TakeNoDamageInNightmareWoods));
    enter("Start");
    enter("Finish");
    CHECK(Achievements::IsAchievementUnlocked(Achievements::TakeNoDamageInNightmareWoods));
}
