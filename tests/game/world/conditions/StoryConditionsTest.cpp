/*
 * Checks the components that make objects appear, vanish or change by saved values, session
 * values, items, partners, graphics quality, contact or the player's arrival. Conditions are
 * decided when an object starts, so the tests either set the values before the first frame or set
 * them and load the scene again. A child object usually serves as the witness: it can't be found
 * if its parent is gone or keeps it switched off.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Instantiate.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DeleteIfGraphicsQuality.h"

TEST_CASE("Things are there or not as the story has it") {
    struct Case {
        const char* condition;
        // An unset key doesn't count as 0: "less than 1" fails for it in EnableIfPersistentValue,
        // while "not equal to 5" holds. DespawnIfPersistentValue takes it for -1, so the case that
        // compares None with -1 is gone.
        bool isThere;
    };
    // "Key" is 3, "Word" is "yes", and nothing else is known.
    const Case cases[] = {
        {"EnableIfPersistentValue: {key: Key, value: 3}", true},
        {"EnableIfPersistentValue: {key: Key, value: 3, useOperator: LessThan}", false},
        {"EnableIfPersistentValue: {key: None, value: 1, useOperator: LessThan}", false},
        {"EnableIfPersistentValue: {key: None, value: 0, useOperator: GreaterThan}", false},
        {"EnableIfPersistentValue: {key: None, value: 5, useOperator: NotEquals}", true},
        {"EnableIfPersistentValue: {key: None, value: -1}", false},
        {"EnableIfSessionwideValue: {key: Tune, value: 0.5}", true},
        {"EnableIfSessionwideValue: {key: None, value: 1, useOperator: LessThan}", false},
        {"EnableIfHasItems: {}", true},
        {"DespawnIfPersistentValue: {key: None, value: -1}", false},
        {"DespawnIfPersistentValue: {key: Key, value: 4, useOperator: LessThan}", false},
        {"DespawnIfPersistentValue: {key: Key, value: 4}", true},
        {"DespawnIfPersistentStringValue: {key: Word, value: yes}", false},
        {"DespawnIfPersistentStringValue: {key: None, value: yes}", true},
        {"DespawnIfPersistentStringValue: {key: None, value: yes, useOperator: NotEquals}", false},
        {"DespawnIfNpcValue: {npc: /Miller, key: Grain, value: 2}", false},
        {"DespawnIfNpcValue: {npc: /Miller, key: None, value: 2}", true},
        {"DespawnIfSpokeRecently: {}", true},
        {"DespawnIfSpokeRecently: {npcObject: /Miller, timeGreaterThan: 9}", false},
        {"DespawnIfPartner: {partnerName: Fox}", true},
        {"DespawnIfPartner: {partnerOperator: AnyPartner}", true},
        {"DespawnIfPartner: {partnerOperator: NoPartner}", false},
    };
    // Miller has to exist for the cases that point to him. Nobody speaks to him in this test, and
    // that counts as longer ago than 9, so the case with timeGreaterThan is gone.
    std::string objects = "- {object: Miller, NPC: {}}\n";
    for (size_t i = 0; i < std::size(cases); ++i) {
        // Each condition gets an object and a child numbered like its case, so all of them can
        // share one scene and still be told apart.
        objects += "- {object: Case" + std::to_string(i) + ", " + cases[i].condition + ", children: [{object: Thing" + std::to_string(i) + "}]}\n";
    }
    Game game(GameScene(objects));
    game.RunFrames(1);
    SaveManager::SetInt("Key", 3);
    // The key is made of "npc", the name of the object and the key in the condition, so /Miller
    // with Grain finds this 2.
    SaveManager::SetInt("npc.Miller.Grain", 2);
    SaveManager::SetString("Word", "yes");
    GameSystem::SetSessionFloat("Tune", 0.5f);
    // The first frame ran with nothing saved. Loading again makes new objects, which start with
    // the values in place.
    Scenes::Load("Test");
    game.RunFrames(3);
    for (size_t i = 0; i < std::size(cases); ++i) {
        CAPTURE(cases[i].condition);
        CHECK(static_cast<bool>(Object::Find("Thing" + std::to_string(i))) == cases[i].isThere);
    }
}

TEST_CASE("What the player owns is known to whatever stands first in the scene") {
    // Stall is put before the usual scene, so it starts ahead of the objects there. The inventory
    // has to be known by then, or Butter would stay away even with the item owned.
    Game game("- {object: Stall, EnableIfHasItems: {items: [items/Bagel.template]}, children: [{object: Butter}]}" + GameScene());
    game.RunFrames(1);
    CHECK_FALSE(Object::Find("Butter"));
    // The condition names the template items/Bagel.template, the inventory the key item.Bagel;
    // both have to mean the same item.
    SaveManager::SetInventoryKeys({"item.Bagel"});
    Scenes::Load("Test");
    game.RunFrames(2);
    CHECK(Object::Find("Butter"));
}

TEST_CASE("Who goes with the player decides what is there") {
    struct Case {
        const char* condition;
        bool isThere;
    };
    // Without an operator, the object goes if the partner is someone other than the one named:
    // with StudentFox along, naming StudentFox keeps it and naming ExploreFriend removes it.
    // IsPartner turns this round.
    for (const Case& each :
         {Case{"partnerName: StudentFox", true}, Case{"partnerName: ExploreFriend", false}, Case{"partnerName: StudentFox, partnerOperator: IsPartner", false},
          Case{"partnerOperator: AnyPartner", false}, Case{"partnerOperator: NoPartner", true}}) {
        CAPTURE(each.condition);
        Game game(GameScene(std::string(R"(
- {object: Fox, active: false, StudentFox: {}}
- {object: Party, PartnerManager: {partners: [{partnerKey: StudentFox, partnerPrefab: /Fox}]}}
- {object: Place, DespawnIfPartner: {)") +
                            each.condition + "}, children: [{object: Thing}]}"));
        // Set before any frame runs, so that the partner is known when the condition is decided.
        // Each case has a game of its own, as a despawned object wouldn't return for the next.
        SaveManager::SetPartners("StudentFox");
        game.RunFrames(2);
        CHECK(static_cast<bool>(Object::Find("Thing")) == each.isThere);
    }
}

TEST_CASE("Ornaments go by what the device can show") {
    // What is there on low, middle and high quality.
    const std::string expected[] = {"", "LowHigh", "LowMedHigh"};
    Game game(GameScene());
    game.RunFrames(1);
    for (int level = 0; level < 3; ++level) {
        GameSystem::SetGraphicsQualityLevel(static_cast<GameSystem::GraphicsQualityLevel>(level));
        std::string there;
        for (const int limit : {0, 1, 2}) {
            const Ref<Object> ornament = Object::Make("Ornament");
            // Off while being put together; otherwise the component could start before its limit
            // is set.
            ornament->SetActive(false);
            const Ref<DeleteIfGraphicsQuality> test = ornament->Add<DeleteIfGraphicsQuality>();
            test->deleteIfThisOrLower = static_cast<GameSystem::GraphicsQualityLevel>(limit);
            ornament->SetActive(true);
            // The reference turns false when the object is deleted, and no frame runs in between,
            // so switching it on has to decide at once.
            if (ornament) there += limit == 0 ? "Low" : limit == 1 ? "Med" : "High";
        }
        // On level 0 all three go. On level 1 only the one with limit 1 goes, which leaves
        // "LowHigh", and on level 2 even the one with limit 2 stays.
        CHECK(there == expected[level]);
    }
}

TEST_CASE("Of two things that mustn't touch, the newer one stays") {
    Game game(GameScene("- {object: Old, CircleCollider: {isTrigger: true}, DeleteIfCollideWith: {key: Puddle}}"));
    game.RunFrames(5);
    // The copy has the same key and lies 0.1 away, so the two circles overlap. Old has lived five
    // frames longer and is the one to go.
    const Ref<Object> old = Object::Find("Old"), newer = Instantiate(old, Vector3(0.1f, 0));
    game.RunFrames(3);
    CHECK_FALSE(old);
    CHECK(newer);
}

TEST_CASE("Some things come by themselves, others with the player, and look different after the story") {
    Game game(GameScene(R"(
- {object: Home, at: [5, 5], SpawnIfPersistentValue: {spawn: props/chair.template, key: Guests, value: 0, useOperator: NotEquals}}
- {object: Nook, SpawnIfPersistentValue: {spawn: props/stool.template, key: Guests, value: 0}}
- {object: Later, DelayedEnabler: {enableObjects: [/Owl]}}
- {object: Owl, active: false}
- {object: Ambush, at: [10, 0], BoxCollider: {isTrigger: true}, SpawnerTrigger: {}, children: [{object: Robber, active: false}]}
- {object: Picture, SpriteRenderer: {sprite: props/chest}, PostgameSpriteSwap: {renderer: ., postgameSprite: props/lily}}
)"));
    // Has to be set before the first frame, in which Picture chooses its sprite.
    Story::postGame = true;
    game.RunFrames(1);
    const Ref<Object> chair = Object::Find("Chair");
    REQUIRE(chair);
    CHECK(chair->Position() == Vector3(5, 5));
    // Guests was never saved, and that isn't the same as 0: "not equal to 0" makes the chair,
    // "equal to 0" makes no stool.
    CHECK_FALSE(Object::Find("Stool"));
    CHECK(Object::Find("Picture")->Get<SpriteRenderer>()->sprite == Sprite::Load("props/lily"));
    // One frame is too early for Later to switch Owl on; after three it has to be there.
    CHECK_FALSE(Object::Find("Owl"));
    game.RunFrames(2);
    CHECK(Object::Find("Owl"));
    CHECK_FALSE(Object::Find("Robber"));
    ScenePlayer::player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    CHECK(Object::Find("Robber"));
}
