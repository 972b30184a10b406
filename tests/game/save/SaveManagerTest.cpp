/*
 * Checks the functions that SaveManager lays over the stored keys: how they bound numbers, turn
 * vectors and lists into text, and tell a missing key from one that holds 0. Each case has a Game
 * of its own, and most checks store a value and then read it back through the function in
 * question.
 */
#include "game/save/SaveManager.h"

#include <cstdlib>

#include "Game.h"
#include "game/save/PersistentValue.h"

TEST_CASE("Saved values are read within their bounds") {
    Game game;
    // Health is read within 5 and 10, and the additional health is what lies above 5: a stored 12
    // is read as 10 and gives 5.
    struct {
        int stored, read, additional;
    } const healths[] = {{3, 5, 0}, {5, 5, 0}, {7, 7, 2}, {12, 10, 5}};
    for (const auto& health : healths) {
        SaveManager::SetMaxHealth(health.stored);
        CHECK(SaveManager::GetMaxHealth() == health.read);
        CHECK(SaveManager::GetAdditionalHealth() == health.additional);
    }

    SaveManager::SetVector3("place", {1.5f, 2, -0.1f});
    CHECK(SaveManager::GetString("place") == "1.5,2,-0.1");
    CHECK(SaveManager::GetVector3("place", {}) == Vector3(1.5f, 2, -0.1f));
    // These texts have no parts, too few, an unreadable one and too many. Each must give the whole
    // default, never a vector read in part.
    for (const char* broken : {"", "1,2", "1,two,3", "1,2,3,4"}) {
        SaveManager::SetString("place", broken);
        CHECK(SaveManager::GetVector3("place", {7, 7, 7}) == Vector3(7, 7, 7));
    }

    // A missing list reads as one empty key, not as an empty list.
    CHECK(SaveManager::GetInventoryKeys() == std::vector<std::string>{""});
    SaveManager::SetInventoryKeys({"item.A", "item.B"});
    CHECK(SaveManager::GetInventoryKeys() == std::vector<std::string>{"item.A", "item.B"});
}

TEST_CASE("The story's flags know an unwritten save from a new game") {
    Game game;
    // Nothing is stored yet, and the world reads as shattered. Only InitializeGamePrefs makes this
    // a new game with a whole world.
    CHECK(SaveManager::IsWorldShattered());
    SaveManager::InitializeGamePrefs();
    CHECK_FALSE(SaveManager::IsWorldShattered());
    CHECK(SaveManager::IsNewGame());

    CHECK_FALSE(SaveManager::IsPostgamePortal());
    // A stored 0 opens the portal where a missing key doesn't, so here it matters whether the key
    // exists.
    SaveManager::SetInt("PostgamePortal", 0);
    CHECK(SaveManager::IsPostgamePortal());
    SaveManager::FinishPostgamePortal();
    CHECK_FALSE(SaveManager::IsPostgamePortal());

    CHECK_FALSE(SaveManager::IsJoxxiShowMachineScene());
    SaveManager::IncrementTimePeriod();
    SaveManager::EnableJoxxiMachineScene();
    SaveManager::IncrementTimePeriod();
    // The first call stored 1. This one comes a time period later and must not replace it.
    SaveManager::EnableJoxxiMachineScene();
    CHECK(SaveManager::GetInt("JoxxiShowMachine1Time") == 1);
}

TEST_CASE("Settings have sound defaults and keep texts within the screen") {
    // Set before the Game, so that it starts as on a phone, where touch is the input until the
    // player chooses otherwise.
    setenv("QUILLMARSH_DEVICE", "phone", 1);
    Game game;
    CHECK(SaveManager::GetInputModeTouch());
    SaveManager::SetInputModeTouch(false);
    CHECK_FALSE(SaveManager::GetInputModeTouch());
    SaveManager::SetHighContrastMode(true);
    CHECK(SaveManager::GetColorCurvesDisabled());

    // The limit applies when reading: 2.5 comes back as 2, but in landscape as 2.5 again without
    // being set anew, so the stored value was never cut.
    SaveManager::SetPlayerTextScaling(2.5f);
    CHECK(SaveManager::GetPlayerTextScaling() == 2);
    SaveManager::SetScreenOrientation(Screen::Orientation::LandscapeRight);
    CHECK(SaveManager::GetPlayerTextScaling() == 2.5f);
    SaveManager::SetPlayerTextScaling(-1);
    CHECK(SaveManager::GetPlayerTextScaling() == 0);
    // A raw number that fits no orientation is read as Portrait.
    SaveManager::SetScreenOrientationRaw(7);
    CHECK(SaveManager::GetScreenOrientation() == Screen::Orientation::Portrait);
    unsetenv("QUILLMARSH_DEVICE");
}

TEST_CASE("A condition on a saved number isn't met by a missing one") {
    Game game;
    SaveManager::SetInt("three", 3);
    using Operator = PersistentValue::Operator;
    // A missing key meets only NotEquals. Reading it as 0 would be wrong: 0 equals 0, is less than
    // 1 and greater than -1, and all three must be false.
    struct {
        const char* key;
        Operator useOperator;
        int value;
        bool isTrue;
    } const conditions[] = {
        {"missing", Operator::Equals, 0, false},       {"missing", Operator::NotEquals, 0, true}, {"missing", Operator::LessThan, 1, false},
        {"missing", Operator::GreaterThan, -1, false}, {"three", Operator::Equals, 3, true},      {"three", Operator::LessThan, 3, false},
        {"three", Operator::LessThan, 4, true},        {"three", Operator::GreaterThan, 2, true}, {"three", Operator::NotEquals, 3, false},
    };
    for (const auto& each : conditions) {
        CAPTURE(each.key);
        CAPTURE(each.value);
        CHECK(PersistentValue{each.key, each.value, each.useOperator}.IsTrue() == each.isTrue);
    }
}
