/*
 * Sets the application up once and then carries what outlasts a scene: settings, play time, time
 * periods, seeded random numbers and session values. Created claims the single instance, readies
 * the preferences, applies them and only then adjusts older saves. From then on each scene load
 * passes through OnSceneLoaded, which restarts the random numbers, may begin a new time period and
 * shows the UI if that was requested. Play time and time periods are both measured from a stored
 * mark, which has to move whenever the elapsed part is put into the save.
 */
#include "game/core/scene/GameSystem.h"

#include <unordered_map>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"
#include "engine/maths/Random.h"
#include "engine/platform/Device.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {

constexpr int GLOBAL_RANDOM_SEED = 47;
// A period asked to end during play needs more than 300 seconds, one checked at a scene load only
// more than 180.
constexpr float TIME_PERIOD_MINIMUM_TIME = 300;
constexpr float TIME_PERIOD_INTERSTAGE_TIME = 180;
constexpr float SLEEP_TIMEOUT = 600;

Ref<GameSystem> gameSystem;
RunValue<bool> fadeInOnSceneLoad{true};
RunValue<bool> unhideUiOnSceneLoad{false};
RunValue<GameSystem::GraphicsQualityLevel> currentGraphicsLevel{GameSystem::GraphicsQualityLevel::High};
RunValue<Random> seededRandomState;
/// Game time up to which the seconds of the time period have been counted.
RunValue<float> timeSinceLastTimePeriod{0};
RunValue<int> playtimeStart{0};
RunValue<std::unordered_map<std::string, float>> sessionFloats;
RunValue<std::unordered_map<std::string, bool>> sessionBools;

int SecondsSinceStart() { return static_cast<int>(Clock::RealTime()); }

template <class T>
T Get(const std::unordered_map<std::string, T>& values, const std::string& key, T missing) {
    const auto found = values.find(key);
    return found == values.end() ? missing : found->second;
}

/// Places that are gone from the game since a save was written lead to their successors.
void FixOlderSaves() {
    if (SaveManager::GetCurrentSceneName() == "FinalBossArea") {
        SaveManager::SetCurrentScene("SurrealShatteredArea");
        SaveManager::SetSpawnPointByName("IdAreaEntranceWarp");
        // Nobody is worse off for quitting in the last fight than for falling in it.
        SaveManager::SetCurrentHealth(SaveManager::GetMaxHealth());
    }
    if (SaveManager::GetString("SpawnPointName") == "BlueWoodsMerchantHouseSouthWarp" && Story::joxxiMachine == JoxxiMachine::JoxxiJoined) {
        SaveManager::SetSpawnPointByName("BlueWoodsSCEastWarp");
    }
}
}

void GameSystem::Created() {
    // A second instance leaves before it listens for scene loads or applies settings, so neither
    // happens twice.
    if (gameSystem) return object->Destroy();
    gameSystem = this;
    object->SurviveSceneLoads();
    if (!Get<GameFileManager>()) object->Add<GameFileManager>();
    Scenes::Loaded().Add(this, &GameSystem::OnSceneLoaded);
    Log::Message("Application Started, Version " + Device::ApplicationVersion() + ", " + Device::Model());

    // Asked before InitializeGamePrefs touches the preferences, and kept for ApplySettings.
    const bool newInstall = SaveManager::IsNewInstall();
    SaveManager::InitializeGamePrefs();
    ApplySettings(newInstall);
    // The mark starts at the present, so only time from here on is added to the seconds already in
    // the save.
    timeSinceLastTimePeriod = Clock::Time();
    FixOlderSaves();
    SaveManager::SetLastOpenedVersion(Device::ApplicationVersion());
}

void GameSystem::ApplySettings(bool newInstall) {
    Screen::SetOrientation(SaveManager::GetScreenOrientation());
    if (!GameTools::IsMobile()) {
        const int width = SaveManager::GetResolutionWidth(), height = SaveManager::GetResolutionHeight();
        // A size counts only when both sides are set. Otherwise the resolution stays and just the
        // full-screen mode is applied.
        if (width > 0 && height > 0) {
            Screen::SetResolution(width, height, SaveManager::GetFullscreen());
        } else {
            Screen::SetFullScreen(SaveManager::GetFullscreen());
        }
    }
    currentGraphicsLevel = SaveManager::GetGraphicsQuality();
    if (newInstall) {
        SaveManager::PerformFirstTimeInstallPreferencesSet();
        currentGraphicsLevel = GetRecommendedGraphicsLevel(Device::GraphicsMemory(), Device::SystemMemory());
        const bool isFast = currentGraphicsLevel == GraphicsQualityLevel::High;
        // Written before the frame rate is read back below. On a High device a 144 Hz screen gets
        // 120 and a 75 Hz screen 60. Other devices get -1.
        SaveManager::SetFps(!isFast ? -1 : Screen::Current().refreshRate > 119 ? 120 : 60);
    }
    if (SaveManager::GetFixAudioDsp()) AudioManager::ChangeDSPBuffer(64);
    Screen::SetSleepTimeout(SLEEP_TIMEOUT);
    Screen::SetTargetFrameRate(SaveManager::GetFps());

    if (playerInputAsset) playerInputAsset->LoadOverrides(SaveManager::GetPlayerRebinds());
    Screen::ShowCursor(SaveManager::GetShowCursor());
    if (!SaveManager::GetShowCursor() && Input::HasMouse() && !GameTools::IsMobile()) Input::MoveMouse({0, 0});
}

void GameSystem::OnSceneLoaded(Ref<Scene>) {
    seededRandomState = Random(GLOBAL_RANDOM_SEED);
    TryIncrementTimePeriod(TIME_PERIOD_INTERSTAGE_TIME);
    // The request is cleared as it is read, so it holds for one scene load.
    if (std::exchange(unhideUiOnSceneLoad, false)) ShowUiSoon();
}

Routine GameSystem::ShowUiSoon() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    GameController::ShowUi(true);
}

// Input begins with the physics step but ends with the frame, in LateFrame. The two calls needn't
// come in equal numbers, as a frame can hold several steps or none.
void GameSystem::PhysicsStep() { VirtualInput::FrameStart(); }

void GameSystem::LateFrame() {
    VirtualInput::FrameEnd();
    GameFileManager::SaveIfDue();
}

void GameSystem::ApplicationFocus(bool hasFocus) {
    if (hasFocus) Screen::ShowCursor(SaveManager::GetShowCursor());
}

void GameSystem::ApplicationQuit() {
    // Play time has to be in the save before the save is written for the last time.
    SavePlaytimeInSeconds();
    GameFileManager::GuaranteeSave();
}

void GameSystem::StartPlaytime() { playtimeStart = SecondsSinceStart(); }

void GameSystem::SavePlaytimeInSeconds() {
    SaveManager::SetSavedPlaytime(GetPlaytimeInSeconds());
    // Moving the mark keeps the same seconds from being counted twice. With 100 saved, the mark at
    // 40 and the clock at 70, 130 is saved and the mark becomes 70.
    StartPlaytime();
}

int GameSystem::GetPlaytimeInSeconds() { return SumWithinRange(SaveManager::GetSavedPlaytime(), SecondsSinceStart() - playtimeStart); }

void GameSystem::TryIncrementTimePeriod() {
    if (gameSystem) TryIncrementTimePeriod(TIME_PERIOD_MINIMUM_TIME);
}

void GameSystem::TryIncrementTimePeriod(float minimumTime) {
    // Adds the time since the mark to the seconds saved. With 200 saved and 60 since, the 260 end
    // the period at a scene load, but are only stored when 300 are needed. Exactly the minimum
    // isn't enough yet.
    const float elapsed = SaveManager::GetCurrentTimePeriodSeconds() + Clock::Time() - timeSinceLastTimePeriod;
    // Moves in both cases, since the elapsed time has now either been saved or used up by the new
    // period.
    timeSinceLastTimePeriod = Clock::Time();
    if (elapsed > minimumTime) {
        SaveManager::IncrementTimePeriod();
        SaveManager::SetCurrentTimePeriodSeconds(0);
    } else {
        // The save holds whole seconds, so each call that doesn't end the period drops a fraction.
        SaveManager::SetCurrentTimePeriodSeconds(static_cast<int>(elapsed));
    }
}

// Both versions draw from one sequence, so a result also depends on how many numbers were drawn
// since the scene was loaded.
int GameSystem::GetSeededRange(int min, int max) { return seededRandomState.Range(min, max); }
float GameSystem::GetSeededRange(float min, float max) { return seededRandomState.Range(min, max); }

void GameSystem::SetFadeInOnSceneLoad(bool value) { fadeInOnSceneLoad = value; }
bool GameSystem::GetFadeInOnSceneLoad() { return fadeInOnSceneLoad; }
void GameSystem::ShowUiOnSceneLoad() { unhideUiOnSceneLoad = true; }

GameSystem::GraphicsQualityLevel GameSystem::GetGraphicsQualityLevel() { return currentGraphicsLevel; }
void GameSystem::SetGraphicsQualityLevel(GraphicsQualityLevel level) {
    currentGraphicsLevel = level;
    SaveManager::SetGraphicsQuality(level);
}

GameSystem::GraphicsQualityLevel GameSystem::GetGraphicsQualityLevelFromInt(int level) {
    // Undoes GetGraphicsQualityLevelInt. A number outside 0 to 2 gives Low.
    return level == 2 ? GraphicsQualityLevel::High : level == 1 ? GraphicsQualityLevel::Med : GraphicsQualityLevel::Low;
}

GameSystem::GraphicsQualityLevel GameSystem::GetRecommendedGraphicsLevel(int graphicsMemory, int systemMemory) {
    // Either memory falling short is enough for Low, while 250 and 500 just reach High. Med is
    // never recommended, only chosen.
    return graphicsMemory < 250 || systemMemory < 500 ? GraphicsQualityLevel::Low : GraphicsQualityLevel::High;
}

void GameSystem::SetSessionFloat(const std::string& key, float value) { sessionFloats[key] = value; }
// The leading :: is needed: inside the class, the name Get finds the component's own member and
// the search ends there.
float GameSystem::GetSessionFloat(const std::string& key, float missing) { return ::Get(sessionFloats, key, missing); }
void GameSystem::SetSessionBool(const std::string& key, bool value) { sessionBools[key] = value; }
bool GameSystem::GetSessionBool(const std::string& key, bool missing) { return ::Get(sessionBools, key, missing); }

void GameSystem::WipeSaveData() {
    SaveManager::ClearSaveData();
    SaveManager::InitializeGamePrefs();
    // The level in use is written back after the save has been cleared and set up anew, so the
    // save agrees with what is running.
    SaveManager::SetGraphicsQuality(currentGraphicsLevel);
}

REGISTER_COMPONENT(GameSystem, FIELDS(playerInputAsset), ORDER(-100))
