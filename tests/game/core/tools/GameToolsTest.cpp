/*
 * Tests the string, number, angle, component and spawn point helpers. The text and number checks
 * compare plain results, while those that need objects first build a small scene from a YAML
 * string through Game and then look the objects up in it. Expected errors are read from the log
 * with TakeLog, which is called once beforehand so that earlier lines can't mix with the ones
 * under test.
 */
#include "game/core/tools/GameTools.h"

#include "Game.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameStringTools.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/GameTests.h"

TEST_CASE("Names are called, muffled and freed of mark-up") {
    // The number is how often the vowel stands in the result, not how many are added: "Yu" with 3
    // has three u. The capital at the start of "Ana" is passed over for the later a, and a word
    // without a vowel gets that many tildes instead.
    CHECK(GameStringTools::GetWordFirstSyllableExtended("Yu", 3) == "Yuuu");
    CHECK(GameStringTools::GetWordFirstSyllableExtended("Ana", 3) == "Anaaa");
    CHECK(GameStringTools::GetWordFirstSyllableExtended("Zz", 2) == "Zz~~");
    CHECK(GameStringTools::GetWordAllSyllablesExtended("Yuna", 2) == "Yuunaa");
    const std::string muffled = GameStringTools::GetWordMuffled("Yuna");
    CHECK(muffled.size() == 4);
    CHECK(muffled.find_first_of("ua") == std::string::npos);
    // A "<" that no ">" follows is text and has to stay.
    CHECK(GameStringTools::RemoveTags("<big>Hello</big> <color=red>you, a < b") == "Hello you, a < b");
    CHECK(GameStringTools::RemoveSpecificTags("<big>Hello</big> <b>you", "big") == "Hello <b>you");
}

TEST_CASE("Objects are known by their family, numbers by one way to write them") {
    Game game("- {object: Forest, children: [{object: Props, children: [{object: Chest}]}]}");
    CHECK(GameTools::GetAbsoluteName(Object::Find("Chest")) == "Chest.Props.Forest");

    float number = 0;
    CHECK(GameTools::TryParse(" -1.5e1 ", number));
    CHECK(number == -15);
    for (const char* text : {"1,5", "", "1.5x", "1 5"}) CHECK_FALSE(GameTools::TryParse(text, number));
    game.TakeLog();
    CHECK(GameTools::Parse("1,5") == 0);
    CHECK(game.TakeLog().find("ERROR parsing float, 1,5: ") != std::string::npos);
}

TEST_CASE("Angles start upwards and turn to the left, and the player faces across the top") {
    Game game("- {object: Player, Player: {}, PlayerControl: {}}");
    CHECK(GameTools::GetAngleBetween({}, {0, 1}) == doctest::Approx(0));
    CHECK(GameTools::GetAngleBetween({}, {1, 0}) == doctest::Approx(-90));

    ScenePlayer::player = Object::FindAny<Player>();
    ScenePlayer::playerControl = Object::FindAny<PlayerControl>();
    ScenePlayer::playerControl->direction = {0.17f, 0.98f, 0};
    // The player looks about 10 degrees to the right of straight up and the target lies about 10
    // to the left. That is 20 apart, within 30, though the two angles lie on either side of zero.
    CHECK(GameTools::IsPlayerFacing({-0.17f, 0.98f}, 30));
    CHECK_FALSE(GameTools::IsPlayerFacing({-1, 0}, 30));
}

TEST_CASE("A copied component has the values of the first one") {
    Game game("- {object: A, Enemy: {health: 7, aggro: false}}\n- {object: B}");
    const Ref<Component> copy = GameTools::CopyComponent(Object::FindAny<Enemy>(), Object::Find("B"));
    REQUIRE(copy.As<Enemy>());
    CHECK(copy.As<Enemy>()->health == 7);
    CHECK_FALSE(copy.As<Enemy>()->aggro);
}

TEST_CASE("Spawn points that share a name are found") {
    Game game("- {object: Door, SpawnPoint: {}}\n- {object: House, children: [{object: Door, SpawnPoint: {}}]}\n- {object: Gate, SpawnPoint: {}}");
    game.TakeLog();
    GameTests::RunSceneTests();
    // The Door at the root has no parent to name, so nothing follows "and ". Comparing the whole
    // log also shows that Gate, whose name is unique, isn't reported.
    CHECK(game.TakeLog() == "Error:  ====!==== TEST FAILED: Warps have identical name Door: Warps in House and \n");
}
