/*
 * Checks the areas and conditions that switch parts of a scene as the player moves. Each test
 * writes a small scene as text, most often with one trigger area at (10, 0), runs two frames so
 * that it starts, moves the player in or out with Go, and looks at which objects are there or what
 * he can do. Tests with a table of cases build a new Game for each row.
 */
#include "../../characters/People.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TileMap.h"
#include "engine/physics/PolygonCollider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/party/PartnerBoundryArea.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/SpriteText.h"
#include "game/interface/hud/HudController.h"
#include "game/world/conditions/DestroyObjectArea.h"
#include "game/world/conditions/DisableWithPlayerDisance.h"
#include "game/world/conditions/NPCEnableTrigger.h"
#include "game/world/things/PlayerInteractCheck.h"
#include "game/world/things/ShowDescriptionTextArea.h"

namespace {

/// At (10, 0).
std::string Area(const std::string& components) { return "- {object: Area, layer: Area, at: [10, 0], BoxCollider: {isTrigger: true}, " + components + "}\n"; }

void Go(Game& game, Vector2 place) {
    MovePlayer(place);
    // A move is noticed when frames run, so the checks that follow depend on these two.
    game.RunFrames(2);
}

// Find passes over what is switched off, itself or through its parent, so "there" means active and
// not merely existing.
bool IsThere(const char* name) { return static_cast<bool>(Object::Find(name)); }
}

TEST_CASE("What an area takes from the player he has back when it goes, until it is there again") {
    struct Case {
        const char* area;
        // A plain function pointer, so the lambdas below can't capture anything; they ask
        // ScenePlayer, which stands for whichever game is running.
        bool (*isTaken)();
        bool isAnnounced = false;
    };
    const Case cases[] = {
        {"DisableDodgeArea: {}", [] { return !ScenePlayer::playerControl->PlayerDodgeEnabled(); }},
        {"PlayerMaskEnableArea: {}", [] { return ScenePlayer::playerControl->GetRenderer()->maskUse == Renderer::MaskUse::Outside; }},
        {"ShowDescriptionTextArea: {descriptionTextKey: Mind the gap}", [] { return !ScenePlayer::PlayerControlEnabled(); }, true},
    };
    for (const Case& each : cases) {
        CAPTURE(each.area);
        Game game(TalkScene(Area(each.area)));
        game.RunFrames(2);
        // Shows that it is the area that takes it, and that nothing is left over from the row
        // before.
        CHECK_FALSE(each.isTaken());
        Go(game, {10, 0});
        CHECK(each.isTaken());
        const Ref<Object> area = Object::Find("Area");
        area->SetActive(false);
        // No frame runs in between: what was taken has to be given back within SetActive itself,
        // while he still stands in the area.
        CHECK_FALSE(each.isTaken());
        // He never left, so nobody tells him anything again.
        area->SetActive(true);
        game.RunFrames(2);
        // Dodging and the mask are taken again, since he is still inside. The description isn't
        // shown a second time, so for that row isTaken must be false.
        CHECK(each.isTaken() == !each.isAnnounced);
    }
}

TEST_CASE("Who leaves an area closes its text, and no other that has taken its place") {
    Game game(TalkScene(Area("ShowDescriptionTextArea: {descriptionTextKey: Mud, stopPlayer: false, hideOnExit: true}")));
    game.RunFrames(2);
    Go(game, {10, 0});
    // This text waits behind "Mud", which the area has shown. Leaving may close "Mud" but must
    // leave this one alone.
    DialogManager::AddTextDescription("More mud");
    game.RunSeconds(1);
    SUBCASE("once it is read") {
        // Here "Mud" is read and "More mud" is already showing when he leaves. In the other
        // subcase leaving closes "Mud" and "More mud" follows, so both end with the same text.
        DialogManager::Next();
        game.RunSeconds(1);
    }
    SUBCASE("before it is read") {}
    Go(game, {0, 0});
    game.RunSeconds(1);
    REQUIRE(DialogManager::currentTextBubble);
    CHECK(DialogManager::currentTextBubble->object->GetBelow<SpriteText>()->text == "More mud");
}

TEST_CASE("Treetops give way to the player and come back from wherever they are") {
    Game game(GameScene(Area("TilesetFadeArea: {tilemapToFade: /Tops}") + "- {object: Tops, TileMap: {legend: {t: {sprites: [tiles/stone_0]}}, map: t}}\n"));
    game.RunFrames(2);
    const Ref<TileMap> tops = Object::Find("Tops")->Get<TileMap>();
    const Color before = tops->color;
    Go(game, {10, 0});
    game.RunFrames(3);
    // Five frames after he went in, the fade is still under way: some way below 1 and not yet at
    // 0.
    const float half = tops->color.a;
    CHECK(half < 0.9f);
    CHECK(half > 0);
    Go(game, {0, 0});
    // Two frames after he left it is rising already, from the value it had reached and without
    // finishing the fade first.
    CHECK(tops->color.a > half);
    game.RunSeconds(3);
    CHECK(tops->color.a == doctest::Approx(before.a));
}

TEST_CASE("Areas switch, clear away and remember things as the player comes and goes") {
    struct Case {
        const char* area;
        const char* before;
        const char* inside;
        const char* after;
    };
    // Who is there of A, B, which is off at first, and C in a container.
    const Case cases[] = {
        {"ObjectDisableArea: {objects: [/A, /B]}", "AC", "ABC", "ABC"},
        {"ObjectDisableArea: {objects: [/A, /B], onEnterArea: Disable, onExitArea: Enable}", "AC", "C", "ABC"},
        {"ContainerTriggerArea: {container: /Room, onEnterArea: Disable, onExitArea: Enable}", "AC", "A", "AC"},
        {"DisableWhenHere: {containers: [/Room]}", "AC", "A", "A"},
        {"DestroyObjectArea: {objectsToDelete: [/A], objectsOfType: [PlayerInteractCheck]}", "AC", "", ""},
        {"DestroyObjectArea: {objectsToDelete: [/A], trigger: OnExit}", "AC", "AC", "C"},
    };
    // With nothing said about entering or leaving, ObjectDisableArea switches its objects on at
    // the entrance and leaves them so. Told to disable and then enable, it also switches on B,
    // which was off to begin with. DisableWhenHere doesn't bring C back when he goes, while
    // ContainerTriggerArea does. The last row but one removes C by its class, PlayerInteractCheck,
    // and the last one waits until he leaves.
    for (const Case& each : cases) {
        CAPTURE(each.area);
        Game game(GameScene(Area(each.area) + R"(
- {object: A}
- {object: B, active: false}
- {object: Room, DisableContainer: {}, children: [{object: C, PlayerInteractCheck: {}}]}
)"));
        const auto there = [] {
            std::string names;
            // Joins the names in a fixed order, so that the string can be compared with the table.
            for (const char* name : {"A", "B", "C"}) names += IsThere(name) ? name : "";
            return names;
        };
        game.RunFrames(2);
        CHECK(there() == each.before);
        Go(game, {10, 0});
        CHECK(there() == each.inside);
        Go(game, {0, 0});
        CHECK(there() == each.after);
    }
}

TEST_CASE("A misspelt class doesn't keep the rest from being cleared away") {
    Game game(GameScene(Area("DestroyObjectArea: {objectsOfType: [Sing, PlayerInteractCheck]}") + "- {object: Bell, PlayerInteractCheck: {}}\n"));
    game.RunFrames(2);
    // Called directly, without a player walking in. The unknown name stands first in the list, so
    // Bell is gone only if the loop goes on after it.
    Object::Find("Area")->Get<DestroyObjectArea>()->DeleteObjects();
    CHECK(game.TakeLog().find("Could not find type Sing to delete!") != std::string::npos);
    CHECK_FALSE(IsThere("Bell"));
}

TEST_CASE("Something wakes if a character remembers the right thing") {
    struct Case {
        const char* condition;
        bool wakes;
    };
    // No condition counts as met, and "not" turns the result round. "two" doesn't match the saved
    // 2. Nothing is saved under None, which matches -1 as a whole number but not 0.5 as a
    // fraction, so the last row is true through its "not".
    const Case cases[] = {
        {"", true},
        {"not: true", false},
        {"npcConditionVariable: Grain, npcConditionValue: 2", true},
        {"npcConditionVariable: Grain, npcConditionValue: 2, not: true", false},
        {"npcConditionVariable: Grain, npcConditionValue: two", false},
        {"npcConditionVariable: None, npcConditionValue: -1", true},
        {"npcConditionVariable: Mood, npcConditionValue: fine, varType: String", true},
        {"npcConditionVariable: None, npcConditionValue: '0.5', varType: Float, not: true", true},
    };
    for (const Case& each : cases) {
        CAPTURE(each.condition);
        Game game(GameScene(
            std::string(
                "- {object: Miller, NPC: {}}\n- {object: Room, DisableContainer: {disableAtStart: true}, children: [{object: Thing}]}\n"
                "- {object: Area, layer: Area, at: [10, 0], BoxCollider: {isTrigger: true}, NPCEnableTrigger: {container: /Room, npcObject: /Miller, ") +
            each.condition + "}}\n"));
        game.RunFrames(2);
        // Written when the scene is already running, so the trigger must look the value up when
        // the player comes in. The key joins "npc", the object's name and the variable.
        SaveManager::SetInt("npc.Miller.Grain", 2);
        SaveManager::SetString("npc.Miller.Mood", "fine");
        // The room is off from the start and the save alone doesn't open it; he has to walk in.
        CHECK_FALSE(IsThere("Thing"));
        Go(game, {10, 0});
        CHECK(IsThere("Thing") == each.wakes);
    }
}

TEST_CASE("Walls stand as the save has it") {
    Game game(GameScene(Area("PlayerPrefTrigger: {playerPref: Bridge, instantEnables: [/Now, /Gone]}") + R"(
- {object: Now, BoxCollider: {}, PlayerPrefWall: {playerPref: Bridge}}
- {object: Gone, BoxCollider: {}, PlayerPrefWall: {playerPref: Bridge, not: true}}
- {object: Later, BoxCollider: {}, PlayerPrefWall: {playerPref: Bridge}}
- {use: world/no-lantern-wall.template}
)"));
    game.RunFrames(2);
    // The wall's object stays there either way, so it is the collider that is asked.
    const auto stands = [](const char* name) { return Object::Find(name)->Get<Collider>()->IsEnabled(); };
    CHECK_FALSE(stands("Now"));
    CHECK(stands("Gone"));
    CHECK(stands("NoLanternWall"));
    Go(game, {10, 0});
    // Walking in has set Bridge. Now and Gone are named in instantEnables and change at once;
    // Later reads the same value but isn't named, so it stays as it was.
    CHECK(stands("Now"));
    CHECK_FALSE(stands("Gone"));
    CHECK_FALSE(stands("Later"));
    SaveManager::SetLanternLevel(1);
    // Switching a wall off and on makes it read the save again, which is how Later and the lantern
    // wall catch up.
    for (const char* name : {"Later", "NoLanternWall"}) {
        const Ref<Object> wall = Object::Find(name);
        wall->SetActive(false);
        wall->SetActive(true);
    }
    CHECK(stands("Later"));
    CHECK_FALSE(stands("NoLanternWall"));
    // The text that goes with the wall has to end with it, or he would still be told of a wall
    // that lets him through.
    CHECK_FALSE(Object::Find("NoLanternWall")->GetBelow<ShowDescriptionTextArea>()->IsAreaEnabled());
}

TEST_CASE("Only what is near the view is there, but for what was never there") {
    Game game(GameScene(R"(
- object: World
  DisableWithPlayerDisance: {useScreenSize: false, disableRange: 10}
  children:
  - {object: Near, at: [2, 0]}
  - {object: Never, at: [2, 0], active: false}
  - {object: Far, at: [40, 0]}
  - {object: Group, at: [40, 0], children: [{object: Distant}, {object: Stray, at: [-37, 0]}]}
)"));
    // Moves the player and gives the view three seconds to follow and the children time to be
    // switched. The answer has a space after each name, as do the strings it is compared with.
    const auto there = [&](float camera) {
        MovePlayer({camera, 0});
        game.RunSeconds(3);
        std::string names;
        for (const char* name : {"Near", "Never", "Far", "Group", "Distant", "Stray"}) names += IsThere(name) ? std::string(name) + " " : "";
        return names;
    };
    game.RunFrames(2);
    // Stray lies at 40 - 37 = 3, so it is near although its Group is at 40. Group must stay on for
    // its sake, while Distant, at 40, is off by itself.
    const std::string atHome = "Near Group Stray ";
    CHECK(there(1.5f) == atHome);
    CHECK(there(3) == atHome);
    // Stray is there as well, 37 away from the view, because Group itself is near now. Near is out
    // of range, and Never stays off as it was in the scene.
    CHECK(there(40) == "Far Group Distant Stray ");
    CHECK(there(1.5f) == atHome);

    const Ref<DisableWithPlayerDisance> world = Object::Find("World")->Get<DisableWithPlayerDisance>();
    world->DisableChildren();
    // While the children are disabled as a whole, three seconds of moving about must not bring
    // back those in range. EnableChildren gives the choice back to the distance.
    CHECK(there(40) == "");
    world->EnableChildren();
    CHECK(there(40) == "Far Group Distant Stray ");
}

TEST_CASE("Nobody sees what changes behind his back") {
    Game game(GameScene(R"(
- {object: Ambush, at: [3, 0], BoxCollider: {size: [2, 2]}, EnableWhenOffCamera: {}, children: [{object: Wolf}]}
- {object: Wreck, at: [3, 0], BoxCollider: {size: [90, 90]}, DeleteWhenOffCamera: {}}
)"));
    game.RunSeconds(1);
    // Ambush covers x from 2 to 4, in full view of the start, so Wolf has to wait.
    CHECK_FALSE(IsThere("Wolf"));
    CHECK(IsThere("Wreck"));
    MovePlayer({40, 0});
    game.RunSeconds(4);
    CHECK(IsThere("Wolf"));
    // Wreck reaches 45 to each side of 3, from -42 to 48, so from 40 it can still be seen, while
    // Ambush is out of sight.
    CHECK(IsThere("Wreck"));
    // From 100 the nearest edge of Wreck is 52 away, and now it may go.
    MovePlayer({100, 0});
    game.RunSeconds(4);
    CHECK_FALSE(IsThere("Wreck"));
}

TEST_CASE("Companions stay behind at a boundary and join again on the way back") {
    Game game(TalkScene(R"(
- {object: Originals, active: false, children: [{object: Fox, StudentFox: {useNoticeEffect: false}}]}
- {object: Party, PartnerManager: {partners: [{partnerKey: StudentFox, partnerPrefab: /Originals/Fox}]}}
- {object: Out, layer: Area, at: [10, 0], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}}
- {object: Back, layer: Area, at: [0, 10], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}}
- {object: Boundary, PartnerBoundryArea: {loosePartnerArea: /Out, regainPartnerArea: /Back, scenePartner: StudentFox,
    loosePartnerScenes: [/First, /Second], loopLastLoosePartnerScene: true}}
- {object: AfterTheStory, PartnerBoundryArea: {postGameBoundry: true}}
- {object: First, NpcScene: {setOnSceneStart: [{key: Scene, value: 1}]}}
- {object: Second, NpcScene: {sceneCanRepeat: true, setOnSceneStart: [{key: Scene, value: 2}]}}
)"));
    game.RunFrames(2);
    CHECK_FALSE(IsThere("AfterTheStory"));
    // The fox in Originals is switched off and serves as the pattern; the one who walks along is
    // spawned from it, so he must be added first and spawned after.
    PartnerManager::AddPartner("StudentFox");
    PartnerManager::SpawnCurrentPartners();
    // Each round loses the fox at Out and regains him at Back. The first loss plays First, the
    // second Second, and as the last scene may loop, the third plays Second again.
    for (const int scene : {1, 2, 2}) {
        // Back to 0, so that the value checked below was set in this round; otherwise the second 2
        // could be left from the round before.
        SaveManager::SetInt("Scene", 0);
        Go(game, {10, 0});
        CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
        CHECK(SaveManager::GetInt("Scene") == scene);
        Go(game, {0, 10});
        CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    }
}

TEST_CASE("A collider takes the form of what is shown") {
    Game game(GameScene("- {object: Tree, SpriteRenderer: {sprite: trees/leafy_0}, SpriteCollider2D: {isTrigger: true}}"));
    game.RunFrames(2);
    const Ref<Object> tree = Object::Find("Tree");
    const Ref<PolygonCollider> collider = tree->Get<PolygonCollider>();
    const Box seen = tree->Get<SpriteRenderer>()->Bounds();
    CHECK(collider->isTrigger);
    CHECK(collider->Contains(seen.center));
    // A point 0.05 in from the lower left corner is within the picture's box but outside the tree,
    // so the collider can't be just that box.
    CHECK_FALSE(collider->Contains(Vector2(seen.Lowest()) + Vector2(0.05f, 0.05f)));
}
