/*
 * Checks what GameSystem keeps beyond a single scene: itself, session values, the seeded numbers,
 * the time played and the settings. Scene loads test what lives on in memory, and Stop followed by
 * Start tests what comes back from the save.
 */
#include "game/core/scene/GameSystem.h"

#include <SDL.h>

#include "Game.h"
#include "engine/core/Clock.h"
#include "engine/maths/Random.h"
#include "engine/platform/SdlEvents.h"
#include "game/save/SaveManager.h"

namespace {
const char* const System = "- {object: System, GameSystem: {}}";
}

TEST_CASE("One application object lives through all scenes") {
    Game game(System);
    game.Write("scenes/Other.scene", "objects: [{object: System, GameSystem: {}}]");
    CHECK(game.TakeLog().find("Application Started, Version ") != std::string::npos);
    const Ref<GameSystem> system = Object::FindAny<GameSystem>();
    GameSystem::SetSessionFloat("mood", 0.5f);

    Scenes::Load("Other");
    game.RunFrames(2);
    // The reference still holds, so the first object survived the load. The one that the new scene
    // brought along must be gone, or two would be found.
    REQUIRE(system);
    CHECK(Object::FindAll<GameSystem>().size() == 1);
    CHECK(game.TakeLog().find("Application Started") == std::string::npos);
    CHECK(GameSystem::GetSessionFloat("mood", 0) == 0.5f);
    CHECK(GameSystem::GetSessionBool("mood", true));
}

TEST_CASE("Seeded numbers are the same after each scene load, whoever else draws some") {
    Game game(System);
    const auto draw = [] {
        std::vector<int> numbers;
        for (int i = 0; i < 5; ++i) {
            // Draws from the shared generator in between, which must not disturb the seeded row. A
            // second row differs from the first; only a scene load starts it over.
            Random::Shared().Range(0, 10);
            numbers.push_back(GameSystem::GetSeededRange(0, 1000));
        }
        return numbers;
    };
    const std::vector<int> first = draw();
    CHECK(first != draw());
    Scenes::Load("Test");
    game.RunFrames(1);
    CHECK(first == draw());
    CHECK(GameSystem::GetSeededRange(0, 1) == 0);
}

TEST_CASE("Each second of play counts once towards the next time period") {
    Game game(System);
    // Plays up to a point on the clock, then loads, since the load adds the seconds. The 50 s from
    // 100 to 150 must give 150; counting from the start each time would give 250.
    const auto loadAt = [&](float seconds) {
        while (Clock::Time() < seconds) game.RunFrames(1, 0.1f);
        Scenes::Load("Test");
        game.RunFrames(1, 0);
    };
    loadAt(100);
    CHECK(SaveManager::GetCurrentTimePeriodSeconds() == 100);
    loadAt(150);
    CHECK(std::abs(SaveManager::GetCurrentTimePeriodSeconds() - 150) <= 1);
    CHECK(SaveManager::GetCurrentTimePeriod() == 0);

    TimeHold pause;
    pause.Hold();
    // 100 s under a held clock. Were they counted, the period would already have changed at 170;
    // it changes between 170 and 183, and its seconds begin at 0.
    game.RunFrames(1000, 0.1f);
    pause.Release();
    loadAt(170);
    CHECK(SaveManager::GetCurrentTimePeriod() == 0);
    loadAt(183);
    CHECK(SaveManager::GetCurrentTimePeriod() == 1);
    CHECK(SaveManager::GetCurrentTimePeriodSeconds() == 0);
}

TEST_CASE("Play time runs on from run to run, and what isn't play doesn't count") {
    Game game(System);
    game.RunFrames(10, 1);
    GameSystem::SavePlaytimeInSeconds();
    // These 60 s lie between saving and starting again and don't count. 10 + 5 gives 15, and the
    // last 5 are kept without a further call to save them.
    game.RunFrames(60, 1);
    GameSystem::StartPlaytime();
    game.RunFrames(5, 1);
    game.Stop();
    game.Start();
    CHECK(GameSystem::GetPlaytimeInSeconds() == 15);
}

TEST_CASE("A save from an older version leads on, and a new game keeps what isn't part of it") {
    Game game(System);
    SaveManager::SetCurrentScene("FinalBossArea");
    SaveManager::SetCurrentHealth(1);
    SaveManager::SetIntergameBool("Ending.Joxxi", true);
    SaveManager::SetPlayerShakeCap(1);
    // The old scene name is replaced when the game starts, together with the spawn point, and the
    // health of 1 is filled up.
    game.Stop();
    game.Start();
    CHECK(SaveManager::GetCurrentSceneName() == "SurrealShatteredArea");
    CHECK(SaveManager::GetString("SpawnPointName") == "IdAreaEntranceWarp");
    CHECK(SaveManager::GetCurrentHealth() == SaveManager::GetMaxHealth());

    SaveManager::SetPlayerName("Ana");
    GameSystem::SetGraphicsQualityLevel(GameSystem::GraphicsQualityLevel::Low);
    GameSystem::WipeSaveData();
    CHECK(SaveManager::GetCurrentSceneName() == "ForestArea");
    CHECK(SaveManager::GetPlayerName() == "Yu");
    CHECK(SaveManager::GetGraphicsQuality() == GameSystem::GraphicsQualityLevel::Low);
    CHECK(SaveManager::GetIntergameBool("Ending.Joxxi", false));
    CHECK(SaveManager::GetPlayerShakeCap() == 1);
}

TEST_CASE("The cursor shows as the player has set it, also when he comes back from elsewhere") {
    Game game(System);
    const auto tell = [](SDL_WindowEventID news) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = static_cast<Uint8>(news);
        SdlEvents::Arrived().Raise(event);
    };
    for (const bool isShown : {true, false}) {
        SaveManager::SetShowCursor(isShown);
        game.Stop();
        game.Start();
        CHECK(Screen::IsCursorVisible() == isShown);
        tell(SDL_WINDOWEVENT_FOCUS_LOST);
        // Turns the cursor the wrong way while the window is away, so that only restoring the
        // saved choice passes.
        Screen::ShowCursor(!isShown);
        tell(SDL_WINDOWEVENT_FOCUS_GAINED);
        CHECK(Screen::IsCursorVisible() == isShown);
    }
}
