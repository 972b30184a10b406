/*
 * Builds small scenes from text and checks the components that switch objects on and off: a
 * container, rooms that depend on where the player is, and an area where the sword rests. Active
 * turns the state of a whole tree into one string of names, so a single comparison covers every
 * object in it.
 */
#include "Game.h"
#include "GameScene.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/world/DisableWhenNotHere.h"
#include "game/world/NoSlashArea.h"
#include "game/world/Warp.h"

/// The names of all objects below that are switched on themselves.
static std::string Active(const Ref<Object>& room) {
    std::string names;
    for (const Ref<Object>& each : room->Tree()) {
        // The room itself is left out. An object counts by its own switch, so it is listed even if
        // something above it is off.
        if (each != room && each->IsActive()) names += each->GetName();
    }
    return names;
}

TEST_CASE("A container switches off what is below it, and on again what was on before") {
    Game game(R"(
- object: Room
  DisableContainer: {}
  children:
  - {object: A}
  - {object: B, active: false}
  - {object: C, children: [{object: D, active: false}, {object: E}]}
  - {object: F, children: [{object: G, tag: DontDisable, children: [{object: H}]}, {object: I}]}
  - {object: J, children: [{object: K, Warp: {}}]}
)");
    game.RunFrames(1);
    const Ref<Object> room = Object::Find("Room");
    const Ref<DisableContainer> container = room->Get<DisableContainer>();
    const std::string before = Active(room);
    container->EnableChildren();
    CHECK(Active(room) == before);
    container->DisableChildren();
    // The second call finds everything off already and must not remember that as the state to
    // return to.
    container->DisableChildren();
    CHECK(Active(room) == "FGHJK");
    container->EnableChildren();
    CHECK(Active(room) == before);

    container->disableWarps = true;
    container->DisableChildren();
    CHECK_FALSE(room->GetBelow<Warp>(true)->IsWarpEnabled());
    container->EnableChildren();
    CHECK(room->GetBelow<Warp>(true)->IsWarpEnabled());
}

TEST_CASE("A room is there while the player is in it or next door") {
    Game game(GameScene(R"(
- {object: Hall, at: [10, 0], BoxCollider: {isTrigger: true, size: [4, 4]}, DisableWhenNotHere: {sisterContainers: [/Cellar]}, children: [{object: Chair}]}
- {object: Cellar, at: [14, 0], BoxCollider: {isTrigger: true, size: [4, 4]}, DisableWhenNotHere: {sisterContainers: [/Hall]}, children: [{object: Barrel}]}
)"));
    game.RunFrames(2);
    const Ref<Object> player = GameController::player->object, hall = Object::Find("Hall"), cellar = Object::Find("Cellar");
    CHECK(Active(hall) + Active(cellar) == "");
    player->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    CHECK(Active(hall) + Active(cellar) == "ChairBarrel");
    // The rooms are each 4 wide and meet at x = 12. From the cellar the hall stays on as its
    // sister, even after 2 seconds.
    player->SetPosition(Vector2(14, 0));
    game.RunSeconds(2);
    CHECK(Active(hall) + Active(cellar) == "ChairBarrel");
    player->SetPosition(Vector2(0, 0));
    // A room outlasts the player's leaving for a while: it is still on after 0.9 seconds and off
    // after 1.2.
    game.RunSeconds(0.9f);
    CHECK(Active(hall) == "Chair");
    game.RunSeconds(0.3f);
    CHECK(Active(hall) + Active(cellar) == "");
}

TEST_CASE("The sword rests in a peaceful area, also after the area has been switched off and on") {
    Game game(GameScene("- {object: Peace, at: [10, 0], BoxCollider: {isTrigger: true}, NoSlashArea: {}}"));
    game.RunFrames(2);
    const Ref<Object> area = Object::Find("Peace");
    CHECK_FALSE(GameController::IsPlayerInNoSlashArea());
    GameController::player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    CHECK(GameController::IsPlayerInNoSlashArea());
    area->SetActive(false);
    // No frame runs between the switch and the check, so the area has to report the change at
    // once.
    CHECK_FALSE(GameController::IsPlayerInNoSlashArea());
    area->SetActive(true);
    CHECK(GameController::IsPlayerInNoSlashArea());
    GameController::OverrideNoSlashAreas(true);
    CHECK_FALSE(GameController::IsPlayerInNoSlashArea());
}
