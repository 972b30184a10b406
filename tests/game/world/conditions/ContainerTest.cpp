/*
 * Checks the components that switch the objects below them on and off: by direct calls, by saved
 * values, and by where the player stands. Most tests compare the string that Active builds from
 * the names of the objects switched on, so one check covers a whole tree. Areas are tested by
 * moving the player and running frames before looking. What matters throughout is what gets
 * remembered while things are off, and what is decided afresh when they come back.
 */
#include "Game.h"
#include "GameScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/NoSlashArea.h"
#include "game/world/conditions/DisableWhenNotHere.h"
#include "game/world/ways/Warp.h"

/// The names of all objects below that are switched on themselves.
static std::string Active(const Ref<Object>& room) {
    // Names are joined in tree order without separators, and the room itself is left out. An
    // object counts by its own switch, even if something above it is off.
    std::string names;
    for (const Ref<Object>& each : room->Tree()) {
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
    // Nothing has been switched off yet, so this must change nothing; above all it mustn't wake B
    // and D, which the scene has off.
    container->EnableChildren();
    CHECK(Active(room) == before);
    container->DisableChildren();
    // The second call finds everything off already. Were that remembered as the earlier state,
    // EnableChildren would bring nothing back.
    container->DisableChildren();
    CHECK(Active(room) == "FGHJK");
    container->EnableChildren();
    CHECK(Active(room) == before);

    container->disableWarps = true;
    container->DisableChildren();
    // K stays on as an object even now; it is the Warp in it that stops working.
    CHECK_FALSE(room->GetBelow<Warp>(true)->IsWarpEnabled());
    container->EnableChildren();
    CHECK(room->GetBelow<Warp>(true)->IsWarpEnabled());
}

TEST_CASE("A container inside another one goes by what is true when it wakes") {
    Game game(R"(
- object: House
  DisableContainer: {}
  children:
  - {object: Shop, EnableIfPersistentValue: {key: Open, value: 1}, children: [{object: Goods}, {object: Secret, active: false}]}
)");
    game.RunFrames(1);
    const Ref<Object> house = Object::Find("House");
    const Ref<DisableContainer> container = house->Get<DisableContainer>();
    // Open isn't set yet, so Shop keeps Goods off while being on itself.
    CHECK(Active(house) == "Shop");
    for (const int open : {1, 0, 1}) {
        container->DisableChildren();
        SaveManager::SetInt("Open", open);
        // The value changed while the house was off, so Shop has to look again. In the second
        // round Goods was on when the house was switched off, yet must not return, as Open is now
        // 0. Secret stays off in all rounds.
        container->EnableChildren();
        CHECK(Active(house) == (open ? "ShopGoods" : "Shop"));
    }
}

TEST_CASE("The inside of a house is there for whoever is inside, and the outside for all others") {
    Game game(GameScene(R"(
- {object: Inside, at: [10, 0], BoxCollider: {isTrigger: true, size: [4, 4]}, Interior: {exteriorObjects: [/Outside], entranceWarp: /Doorway}, children: [{object: Stove}]}
- {object: Outside, DisableContainer: {}, children: [{object: Garden}]}
- {object: Doorway, at: [10, 1.5], BoxCollider: {isTrigger: true}, InteriorEntranceWarp: {}}
)"));
    const auto seenAt = [&](Vector2 place) {
        ScenePlayer::player->object->SetPosition(place);
        game.RunFrames(2);
        return Active(Object::Find("Inside")) + Active(Object::Find("Outside"));
    };
    CHECK(seenAt({0, 0}) == "Garden");
    // Inside covers y from -2 to 2, so this spot lies within it, but the player hasn't come
    // through Doorway at 1.5. The same spot shows Stove two checks later, once he has.
    CHECK(seenAt({10, -1.5f}) == "Garden");
    CHECK(seenAt({10, 1.5f}) == "Stove");
    CHECK(seenAt({10, -1.5f}) == "Stove");
    CHECK(seenAt({0, 0}) == "Garden");
}

TEST_CASE("A set piece is shown on one visit, from the one that counts on") {
    Game game(GameScene(R"(
- {object: Clearing, at: [10, 0], BoxCollider: {isTrigger: true}, SceneEnabler: {disableIfScene: [/Birds], destroyIfScene: [/Nest]}, children: [{object: Wolf, active: false}]}
- {object: Birds, DisableContainer: {}, children: [{object: Crow}]}
- {object: Nest}
)"));
    game.RunFrames(2);
    std::string seen;
    for (int visit = 0; visit < 4; ++visit) {
        ScenePlayer::player->object->SetPosition(Vector2(10, 0));
        game.RunFrames(2);
        // Wolf is looked for first, as Crow should be hidden while Wolf is shown.
        seen += Object::Find("Wolf") ? "Wolf" : Object::Find("Crow") ? "Crow" : "Nobody";
        ScenePlayer::player->object->SetPosition(Vector2(0, 0));
        game.RunFrames(2);
        // Birds are only disabled for the visit and are back as soon as the player has left.
        CHECK(Object::Find("Crow"));
    }
    // The first visit is only counted, the second shows Wolf in place of Crow, and later ones
    // leave the scene as it was.
    CHECK(seen == "CrowWolfCrowCrow");
    // Nest is destroyed rather than disabled, so it doesn't come back after the visit.
    CHECK_FALSE(Object::Find("Nest"));
    CHECK(SaveManager::GetInt("ClearingTimesInArea") == 4);
}

TEST_CASE("A room is there while the player is in it or next door") {
    Game game(GameScene(R"(
- {object: Hall, at: [10, 0], BoxCollider: {isTrigger: true, size: [4, 4]}, DisableWhenNotHere: {sisterContainers: [/Cellar]}, children: [{object: Chair}]}
- {object: Cellar, at: [14, 0], BoxCollider: {isTrigger: true, size: [4, 4]}, DisableWhenNotHere: {sisterContainers: [/Hall]}, children: [{object: Barrel}]}
)"));
    game.RunFrames(2);
    const Ref<Object> player = ScenePlayer::player->object, hall = Object::Find("Hall"), cellar = Object::Find("Cellar");
    CHECK(Active(hall) + Active(cellar) == "");
    player->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    CHECK(Active(hall) + Active(cellar) == "ChairBarrel");
    player->SetPosition(Vector2(14, 0));
    // Two seconds is longer than a room lasts once it is left, so Hall is still there because of
    // its sister Cellar, not because its time isn't up.
    game.RunSeconds(2);
    CHECK(Active(hall) + Active(cellar) == "ChairBarrel");
    player->SetPosition(Vector2(0, 0));
    // Rooms outlast the player's leaving for a while: still there after 0.9 seconds, gone after
    // 1.2.
    game.RunSeconds(0.9f);
    CHECK(Active(hall) == "Chair");
    game.RunSeconds(0.3f);
    CHECK(Active(hall) + Active(cellar) == "");
}

TEST_CASE("The sword rests in a peaceful area, also after the area has been switched off and on") {
    Game game(GameScene("- {object: Peace, at: [10, 0], BoxCollider: {isTrigger: true}, NoSlashArea: {}}"));
    game.RunFrames(2);
    const Ref<Object> area = Object::Find("Peace");
    CHECK_FALSE(Surroundings::IsPlayerInNoSlashArea());
    ScenePlayer::player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    CHECK(Surroundings::IsPlayerInNoSlashArea());
    area->SetActive(false);
    CHECK_FALSE(Surroundings::IsPlayerInNoSlashArea());
    // The player hasn't moved, so the area must notice him without his entering anew, and before
    // another frame runs.
    area->SetActive(true);
    CHECK(Surroundings::IsPlayerInNoSlashArea());
    Surroundings::OverrideNoSlashAreas(true);
    CHECK_FALSE(Surroundings::IsPlayerInNoSlashArea());
}
