/*
 * Checks how Warp moves the player within a scene and how InterSceneWarp picks the scene a way out
 * leads to. Small scenes are written as text, the player is set onto a trigger, and a few frames
 * later his place, the save and the area event are compared. A warp acts on entering, so a test
 * that wants a second try has to take him out first.
 */
#include "game/world/Warp.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/enemies/Enemy.h"
#include "game/save/SaveManager.h"
#include "game/world/InterSceneWarp.h"

static std::string WarpAt(const std::string& name, const std::string& at, const std::string& fields) {
    // One scene entry, with the line break the next entry needs. The fields go in as they are and
    // may be empty, which gives a warp that leads nowhere but can be arrived at.
    return "- {object: " + name + ", at: [" + at + "], BoxCollider: {isTrigger: true}, Warp: {" + fields + "}}\n";
}

TEST_CASE("Two warps lead to each other, and nobody is sent straight back") {
    Game game(GameScene(WarpAt("Here", "10, 0", "warpTo: /There") + WarpAt("There", "20, 5", "warpTo: /Here, relativeYPos: true")));
    game.RunFrames(2);
    const Ref<Player> player = GameController::player;
    int areaChanges = 0;
    GameController::areaChangeEvent.Add(&*player, [&areaChanges] { ++areaChanges; });

    player->object->SetPosition(Vector2(9.8f, 0.3f));
    game.RunFrames(3);
    CHECK(player->Position().x == doctest::Approx(20));
    // He was 0.3 above Here, so he arrives 0.3 above There: 5 + 0.3. His x isn't carried over in
    // that way; 9.8 becomes 20.
    CHECK(player->Position().y == doctest::Approx(5.3));
    CHECK(areaChanges == 1);
    CHECK(SaveManager::GetString("SpawnPointName") == "There");
    CHECK(SaveManager::GetWarpFromName() == "Here");

    game.RunSeconds(1.1f);
    CHECK(player->Position().x == doctest::Approx(20));
    // Standing in There for over a second didn't send him back. He has to step out to 15 and come
    // in again.
    player->object->SetPosition(Vector2(15, 5));
    game.RunFrames(2);
    player->object->SetPosition(Vector2(20, 5));
    game.RunFrames(3);
    CHECK(player->Position().x == doctest::Approx(10));
}

TEST_CASE("A warp stays shut while someone guards it, and puts enemies near its exit back") {
    Game game(GameScene(WarpAt("Here", "10, 0", "warpTo: /There, dontWarpIfEnemies: [/Guard]") + WarpAt("There", "20, 0", "") +
                        "- {object: Guard, at: [30, 0], Enemy: {}}\n"
                        "- {object: Stray, at: [22, 0], Enemy: {}, CircleCollider: {}}"));
    game.RunFrames(2);
    const Ref<Player> player = GameController::player;
    Object::Find("Stray")->SetPosition(Vector2(24, 1));
    player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(3);
    CHECK(player->Position().x == doctest::Approx(10));

    Object::Find("Guard")->Destroy();
    player->object->SetPosition(Vector2(0, 0));
    game.RunFrames(2);
    player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(6);
    CHECK(player->Position().x == doctest::Approx(20));
    // Stray began at 22 and was moved to 24, and the warp has put it back where it began.
    CHECK(Object::Find("Stray")->Position().x == doctest::Approx(22));
}

TEST_CASE("The last story value that fits decides where a way out of the scene leads") {
    Game game(GameScene(R"(
- object: Exit
  InterSceneWarp:
    sceneName: Forest
    spawnPointName: FromHere
    alternativeWarps:
    - {persistentKey: Flood, persistentValue: 1, sceneName: Lake, spawnPointName: Shore}
    - {persistentKey: Frost, persistentValue: 2, sceneName: Ice}
)"));
    game.RunFrames(1);
    const Ref<InterSceneWarp> exit = Object::FindAny<InterSceneWarp>();
    const auto way = [&exit] {
        // Works out the names and leaves them in the two fields, so it must run before they are
        // read.
        exit->GetCurrentWarp();
        return exit->currentSceneName + "/" + exit->currentSpawnPointName;
    };
    CHECK(way() == "Forest/FromHere");
    SaveManager::SetInt("Flood", 1);
    CHECK(way() == "Lake/Shore");
    SaveManager::SetInt("Frost", 2);
    // Flood still fits too, but Frost stands later in the list. It names no spawn point, so the
    // warp's own FromHere is used and not Flood's Shore.
    CHECK(way() == "Ice/FromHere");
}
