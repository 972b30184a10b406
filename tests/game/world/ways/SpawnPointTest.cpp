/*
 * Tests where the player will wake after dying, and how a scene finds a place for an event. The
 * first case loads a scene under different story values and reads the death spawn point that its
 * controller chose. The second walks through areas that overwrite that point, and the third asks
 * for the best place near a position.
 */
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/AreaPoint.h"

TEST_CASE("The dead wake in the bun's care, unless it was crushed before the story's end") {
    struct Case {
        int assess, crushed, postGame;
        const char* point;
        bool isHealing;
    };
    // A crushed value of 1 leads to Bank and ends the healing, unless PostGame is 1. In the last
    // row assess is 0, so point and healing stay as they were set before, although the bun is
    // crushed.
    for (const Case& each : {Case{1, -1, 0, "Shed", true}, Case{1, 1, 0, "Bank", false}, Case{1, 1, 1, "Shed", true}, Case{0, 1, 0, "", true}}) {
        Game game(
            GameScene("- {object: Shed, BasicSpawnPoint: {}}\n- {object: Bank, BasicSpawnPoint: {}}\n"
                      "- {object: Choice, BunSpawnController: {bunSpawnPoint: /Shed, originalSpawnPoint: /Bank}}",
                      "spawnControllers: [/Choice]"));
        SaveManager::SetDeathSpawnPoint("");
        SaveManager::SetInt("AssessBunSpawn", each.assess);
        SaveManager::SetInt("BunCrushedBySadMachine", each.crushed);
        SaveManager::SetInt("PostGame", each.postGame);
        // Set to true each time, so that a false can have come from the controller alone. The
        // values must be in place before the load, because the choice is made as the scene starts.
        Story::bunHealingActive = true;
        Scenes::Load("Test");
        game.RunFrames(2);
        CHECK(SaveManager::GetString("DeathSpawnPoint") == each.point);
        CHECK(Story::bunHealingActive == each.isHealing);
        CHECK_FALSE(Story::assessBunSpawn);
    }
}

TEST_CASE("Areas say where who dies after them wakes") {
    Game game(GameScene(R"(
- {object: Ford, at: [10, 0], BoxCollider: {isTrigger: true}, SetDeathSpawnArea: {spawnPoint: /Bank}}
- {object: Pass, at: [20, 0], BoxCollider: {isTrigger: true}, SetDeathSpawnArea: {thisScene: false, sceneName: Hills, spawnPointName: Hut}}
- {object: Bank, BasicSpawnPoint: {}}
)"));
    game.RunFrames(2);
    const auto wakesAfter = [&](float x) {
        ScenePlayer::player->object->SetPosition(Vector2(x, 0));
        game.RunFrames(2);
        return SaveManager::GetDeathSpawnScene() + "/" + SaveManager::GetString("DeathSpawnPoint");
    };
    // Ford gives a spawn point of its own scene, Pass names a scene and a point by text. Going
    // back to Ford shows that the area entered last wins, and that an area works more than once.
    CHECK(wakesAfter(10) == "Test/Bank");
    CHECK(wakesAfter(20) == "Hills/Hut");
    CHECK(wakesAfter(10) == "Test/Bank");
}

TEST_CASE("Scenes find a good place in the area where something happens, or the nearest") {
    Game game(R"(
- {object: Wood, at: [0, 0], BoxCollider: {isTrigger: true, size: [10, 10]}, children: [{object: Glade, at: [-4, 0], AreaPoint: {}}]}
- {object: Hill, at: [20, 0], active: false, BoxCollider: {isTrigger: true, size: [10, 10]}, children: [{object: Top, at: [4, 0], AreaPoint: {}}]}
- {object: Lost, at: [15, 0], AreaPoint: {}}
)");
    game.RunFrames(1);
    // Wood reaches from -5 to 5 and Hill from 15 to 25, even though Hill is inactive. At 16 the
    // answer is Top at 20 + 4 = 24, not Lost, which is 1 away but belongs to no area. The places
    // 11 and 9 lie in neither: from 11 Top is nearer with 13 against 15, from 9 Glade is, with 13
    // against 15.
    CHECK(AreaPoint::GetAreaPoint({4, 0}) == Vector3(-4, 0));
    CHECK(AreaPoint::GetAreaPoint({16, 0}) == Vector3(24, 0));
    CHECK(AreaPoint::GetAreaPoint({11, 0}) == Vector3(24, 0));
    CHECK(AreaPoint::GetAreaPoint({9, 0}) == Vector3(-4, 0));
}
