/*
 * Sends the player through the different kinds of warps and compares where he, the camera and the
 * saved spawn point end up. A plain warp acts when he enters its trigger and then keeps its
 * partner from returning him at once. Others move him without a visible break, wait for the
 * camera, or are opened by story values, doors and areas. He is placed directly by position, and a
 * few frames are run so that the triggers notice. Stepping out and in again is therefore done with
 * two placements.
 */
#include "game/world/ways/Warp.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/InterSceneWarp.h"

// The fields are put in as they are, and the line break at the end lets several warps be joined
// into one scene.
static std::string WarpAt(const std::string& name, const std::string& at, const std::string& fields) {
    return "- {object: " + name + ", at: [" + at + "], BoxCollider: {isTrigger: true}, Warp: {" + fields + "}}\n";
}

TEST_CASE("Two warps lead to each other, and nobody is sent straight back") {
    Game game(GameScene(WarpAt("Here", "10, 0", "warpTo: /There") + WarpAt("There", "20, 5", "warpTo: /Here, relativeYPos: true")));
    game.RunFrames(2);
    const Ref<Player> player = ScenePlayer::player;
    int areaChanges = 0;
    SceneEvents::areaChangeEvent.Add(&*player, [&areaChanges] { ++areaChanges; });

    // The y place is carried over relative to the warp, 5 + 0.3 = 5.3, because There asks for it.
    // The x place isn't: he arrives at 20, not at 19.8.
    player->object->SetPosition(Vector2(9.8f, 0.3f));
    game.RunFrames(3);
    CHECK(player->Position().x == doctest::Approx(20));
    CHECK(player->Position().y == doctest::Approx(5.3));
    CHECK(areaChanges == 1);
    CHECK(SaveManager::GetString("SpawnPointName") == "There");
    CHECK(SaveManager::GetWarpFromName() == "Here");

    // He stands in the trigger of There for more than a second and stays. He has to leave it and
    // come in again to be taken back.
    game.RunSeconds(1.1f);
    CHECK(player->Position().x == doctest::Approx(20));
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
    const Ref<Player> player = ScenePlayer::player;
    // Stray is drawn away from its place at 22. The warp must put it back there when the player
    // arrives close by.
    Object::Find("Stray")->SetPosition(Vector2(24, 1));
    player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(3);
    CHECK(player->Position().x == doctest::Approx(10));

    Object::Find("Guard")->Destroy();
    // He is still standing in the trigger when the guard goes, so he steps out and enters again.
    player->object->SetPosition(Vector2(0, 0));
    game.RunFrames(2);
    player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(6);
    CHECK(player->Position().x == doctest::Approx(20));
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
        exit->GetCurrentWarp();
        return exit->currentSceneName + "/" + exit->currentSpawnPointName;
    };
    CHECK(way() == "Forest/FromHere");
    SaveManager::SetInt("Flood", 1);
    CHECK(way() == "Lake/Shore");
    SaveManager::SetInt("Frost", 2);
    // Both alternatives fit now, and the later one wins. Ice names no spawn point and falls back
    // to FromHere, not to the Shore found by the previous call, so each call has to start from the
    // exit's own values.
    CHECK(way() == "Ice/FromHere");
}

TEST_CASE("Who enters the scene on a warp isn't sent on at once") {
    Game game(GameScene(WarpAt("Here", "10, 0", "warpTo: /There") + WarpAt("There", "20, 0", "warpTo: /Here")));
    SaveManager::SetSpawnPointByName("Here");
    Scenes::Load("Test");
    game.RunFrames(10);
    CHECK(ScenePlayer::player->Position().x == doctest::Approx(10));
}

TEST_CASE("Who turns round as soon as he has arrived is sent back a little later") {
    // The trigger of There lies beside its arrival point: it reaches from 22 to 24, while he
    // arrives at 20. He can therefore walk into it right after the warp.
    Game game(GameScene(WarpAt("Here", "10, 0", "warpTo: /There") + R"(
- {object: There, at: [20, 0], BoxCollider: {isTrigger: true, size: [2, 2], offset: [3, 0]}, Warp: {warpTo: /Here}}
)"));
    game.RunFrames(2);
    const Ref<Object> player = ScenePlayer::player->object;
    player->SetPosition(Vector2(10, 0));
    game.RunFrames(3);
    CHECK(player->Position().x == doctest::Approx(20));
    // He stands at its far side, against the wall: only his heels are still in it.
    player->SetPosition(Vector2(24.1f, 0));
    game.RunSeconds(0.5f);
    CHECK(player->Position().x == doctest::Approx(24.1));
    // The warp was still closed when he touched it, and he doesn't enter again. It has to take him
    // once the wait is over, at some time between 0.5 and 1.2 seconds after he got there.
    game.RunSeconds(0.7f);
    CHECK(player->Position().x == doctest::Approx(10));
}

TEST_CASE("The story opens warps") {
    struct Case {
        const char* condition;
        bool isOpen;
    };
    // Bridge is never set. The first row stays open although its value isn't met, so the condition
    // can open warps but doesn't close them. In the third an unset key is not equal to 5, which
    // opens the warp.
    for (const Case& each :
         {Case{"startEnabled: true, enableIfKey: Bridge, enableIfValue: 1", true}, Case{"startEnabled: false, enableIfKey: Bridge, enableIfValue: 1", false},
          Case{"startEnabled: false, enableIfKey: Bridge, enableIfValue: 5, useOperator: NotEquals", true}}) {
        CAPTURE(each.condition);
        Game game(std::string("- {object: Ways, WarpEnabler: {") + each.condition + "}, children: [{object: Way, Warp: {}}]}");
        game.RunFrames(1);
        CHECK(Object::FindAny<Warp>()->IsWarpEnabled() == each.isOpen);
    }
}

TEST_CASE("Some areas send the player away: when he comes from elsewhere, or stays too long") {
    Game game(GameScene(R"(
- {object: Cellar, at: [10, 0], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}}
- {object: Attic, at: [20, 0], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}, WarpIfCameFrom: {cameFrom: /Cellar, warpFrom: /Out}}
- {object: Maze, at: [30, 0], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}, WarpRandomly: {minTimeToWarp: 1, maxTimeToWarp: 2, warpFrom: /Out, areaCheck: .}}
- {object: Out, at: [0, 30], Warp: {warpTo: /Home}}
- {object: Home, at: [0, 20], Warp: {}}
)"));
    game.RunFrames(2);
    const Ref<Object> player = ScenePlayer::player->object;
    // Home is at height 20 and the areas are at 0, so a height above 10 means that he was sent
    // away.
    const auto goTo = [&](float x, float seconds) {
        player->SetPosition(Vector2(x, 0));
        game.RunSeconds(seconds);
        return player->Position().y > 10;
    };
    // Attic sends him on only if Cellar was the area before it. The first visit has none before
    // it, and the last comes from Home.
    CHECK_FALSE(goTo(20, 0.1f));
    CHECK_FALSE(goTo(10, 0.1f));
    CHECK(goTo(20, 0.1f));
    CHECK_FALSE(goTo(20, 0.1f));
    // 0.9 seconds is less than the shortest time of 1. Leaving must stop the clock, or the 3
    // seconds outside would send him away. 2.2 is more than the longest time of 2.
    CHECK_FALSE(goTo(30, 0.9f));
    CHECK_FALSE(goTo(0, 3));
    CHECK(goTo(30, 2.2f));
}

TEST_CASE("Through an exact warp, the player and the camera keep their places to each other") {
    // The offsets put the two areas on opposite sides of one border: Here covers 10 to 12, There
    // covers 98 to 100. Someone who comes out just beyond 100 is thus outside There and isn't sent
    // back.
    Game game(GameScene(R"(
- {object: Here, at: [10, 0], BoxCollider: {isTrigger: true, size: [2, 2], offset: [1, 0]}, ExactImmediateWarp: {warpTo: /There, objectsToDisable: [/Wood]}}
- {object: There, at: [100, 50], BoxCollider: {isTrigger: true, size: [2, 2], offset: [-1, 0]}, ExactImmediateWarp: {warpTo: /Here, objectsToDisable: [/Cave]}}
- {object: Wood, DisableContainer: {}, children: [{object: Trees}]}
- {object: Cave, DisableContainer: {disableAtStart: true}, children: [{object: Rocks}]}
)"));
    game.RunFrames(2);
    const Ref<Object> player = ScenePlayer::player->object, camera = SceneCamera::mainCameraTransform;
    CHECK_FALSE(Object::Find("Rocks"));
    player->SetPosition(Vector2(9.8f, 0.4f));
    // At 9.8 he is just short of the border and stays, even if part of him touches the area. The
    // two seconds also let the camera settle, so that its distance to him can be taken.
    game.RunSeconds(2);
    CHECK(player->Position().x == doctest::Approx(9.8f));
    const Vector2 between = camera->Position() - player->Position();
    player->SetPosition(Vector2(10.3f, 0.4f));
    // The camera is moved along by hand, so that following him doesn't blur the comparison after
    // the warp.
    camera->SetPosition(Vector2(player->Position()) + between);
    game.RunFrames(2);
    CHECK(player->Position().x == doctest::Approx(100.3f));
    CHECK(player->Position().y == doctest::Approx(50.4f));
    CHECK(Distance(Vector2(camera->Position() - player->Position()), between) < 0.05f);
    // The warp switches its own list off and its target's list on: Trees go and Rocks come.
    // Inactive objects aren't found.
    CHECK(Object::Find("Rocks"));
    CHECK_FALSE(Object::Find("Trees"));
    game.RunSeconds(0.5f);
    CHECK(player->Position().x == doctest::Approx(100.3f));

    // The game goes on there, among the same rocks.
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK(ScenePlayer::player->Position().x == doctest::Approx(100));
    CHECK(Object::Find("Rocks"));
}

TEST_CASE("An exact warp that only receives needs no area of its own") {
    Game game(GameScene(R"(
- {object: Here, at: [10, 0], BoxCollider: {isTrigger: true}, ExactImmediateWarp: {warpTo: /There, objectsToDisable: [/Wood]}}
- {object: There, at: [100, 50], ExactImmediateWarp: {}}
- {object: Wood, DisableContainer: {}, children: [{object: Trees}]}
)"));
    game.RunFrames(2);
    // There has neither a collider nor a list. It still serves as a target, and Wood is switched
    // off by the warp that he entered.
    ScenePlayer::player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    CHECK(ScenePlayer::player->Position().x == doctest::Approx(100));
    CHECK_FALSE(Object::Find("Trees"));
}

TEST_CASE("Before a jump warp takes the player, the camera goes ahead") {
    Game game(GameScene(R"(
- {object: Here, at: [10, 0], BoxCollider: {isTrigger: true}, JumpWarp: {warpTo: /There, newCameraTarget: /Sky}}
- {object: There, at: [100, 0], BoxCollider: {isTrigger: true}, JumpWarp: {newCameraTarget: /FarSky}}
- {object: Sky, at: [12, 0]}
- {object: FarSky, at: [98, 0]}
)"));
    game.RunSeconds(1);
    const Ref<Object> player = ScenePlayer::player->object;
    player->SetPosition(Vector2(10, 0));
    // Four frames are enough to begin the jump but not to make it, because the camera is sent to
    // Sky first.
    game.RunFrames(4);
    CHECK(player->Position().x == doctest::Approx(10));
    SUBCASE("and he arrives") {
        game.RunSeconds(2);
        CHECK(player->Position().x == doctest::Approx(100));
    }
    SUBCASE("but if the warp goes, it comes back") { Object::Find("Here")->Destroy(); }
    // In both cases the camera has to follow the player again. If a warp disappeared without
    // giving it back, it would stay on Sky.
    game.RunFrames(2);
    CHECK(SceneCamera::mainCameraFollowPlayer->target == player);
}

TEST_CASE("Of two jump warps the player takes the one that he touched last, and only that") {
    Game game(GameScene(R"(
- {object: First, at: [10, 0], BoxCollider: {isTrigger: true}, JumpWarp: {warpTo: /Wrong, newCameraTarget: /Sky}}
- {object: Second, at: [10, 3], BoxCollider: {isTrigger: true}, JumpWarp: {warpTo: /Right, newCameraTarget: /OtherSky}}
- {object: Wrong, at: [200, 0], BoxCollider: {isTrigger: true}, Warp: {}}
- {object: Right, at: [100, 0], BoxCollider: {isTrigger: true}, Warp: {}}
- {object: Sky, at: [40, 0]}
- {object: OtherSky, at: [-40, 3]}
)"));
    game.RunSeconds(1);
    const Ref<Object> player = ScenePlayer::player->object;
    player->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    // He touches Second while the camera is still on its way for First. Their camera targets lie
    // in opposite directions, so First can't be fulfilled by chance.
    player->SetPosition(Vector2(10, 3));
    game.RunSeconds(6);
    CHECK(player->Position().x == doctest::Approx(100));
    // He comes by the first one's target later.
    player->SetPosition(Vector2(30, 0));
    game.RunSeconds(6);
    CHECK(player->Position().x == doctest::Approx(30));
}

TEST_CASE("Of a door's two warps the one is open that the player is to take, and stays open while he is near") {
    Game game(GameScene(R"(
- {object: Door, at: [20, 0], BoxCollider: {isTrigger: true, size: [4, 4]}, WarpDoor: {leftWarp: /Left, rightWarp: /Right, leftContainer: /LeftSide, rightContainer: /RightSide}}
- {object: Left, at: [18, 20], Warp: {}}
- {object: Right, at: [22, 20], Warp: {}}
- {object: LeftSide}
- {object: RightSide}
)"));
    game.RunFrames(2);
    const auto openAt = [&](Vector2 place) {
        ScenePlayer::player->object->SetPosition(place);
        game.RunFrames(2);
        std::string open;
        for (const char* name : {"Left", "Right"}) {
            if (Object::Find(name)->Get<Warp>()->IsWarpEnabled()) open += name;
            // The container on a side must be active exactly when its warp is open. Find returns
            // nothing for an inactive one.
            CHECK(static_cast<bool>(Object::Find(std::string(name) + "Side")) == Object::Find(name)->Get<Warp>()->IsWarpEnabled());
        }
        return open;
    };
    CHECK(openAt({0, 0}) == "");
    CHECK(openAt({20, 1}) == "Left");
    // One place gives three answers, so the order of these calls matters. Left stays open as he
    // steps out of the area, Right opens when he comes near anew, and Left opens again after he
    // has arrived at Left's warp. At (15, 5) he is too far away and both close.
    CHECK(openAt({15, 1}) == "Left");
    CHECK(openAt({15, 5}) == "");
    CHECK(openAt({15, 1}) == "Right");
    Object::Find("Left")->Get<Warp>()->WarpHere(ScenePlayer::player->object);
    CHECK(openAt({15, 1}) == "Left");
}

TEST_CASE("An endless land leads round to the other side") {
    Game game(GameScene("- {object: Plain, at: [50, 0], BoxCollider: {isTrigger: true, size: [20, 10]}, InfiniteArea: {}}"));
    game.RunFrames(2);
    const Ref<Object> player = ScenePlayer::player->object;
    const auto after = [&](Vector2 place) {
        player->SetPosition(place);
        game.RunFrames(1);
        return Vector2(player->Position());
    };
    // The area reaches from 40 to 60 and from -5 to 5. Someone just over an edge is moved by its
    // full size: 5.2 - 10 = -4.8, and 39.5 + 20 = 59.5. At 10.5 he is too far outside to have
    // walked over the edge, and stays where he is.
    CHECK(Distance(after({52, 5.2f}), Vector2(52, -4.8f)) < 0.01f);
    CHECK(Distance(after({39.5f, 1}), Vector2(59.5f, 1)) < 0.01f);
    CHECK(Distance(after({52, 10.5f}), Vector2(52, 10.5f)) < 0.01f);
}
