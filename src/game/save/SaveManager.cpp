/*
 * Fills a new save with its start values, packs vectors and item lists into single strings, turns
 * saved names back into objects and armor, and answers questions about the story. Values of the
 * playthrough go through GetString, SetInt and their kin, settings go through Preferences, and the
 * story functions use the Story variables directly. InitializeGamePrefs has to run before the
 * start values are relied on, because until then a missing key reads as the getter's fallback.
 */
#include "game/save/SaveManager.h"

#include <variant>

#include "engine/core/Scene.h"
#include "engine/core/Scenes.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Text.h"
#include "game/core/tools/GameTools.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

namespace {

/// What a new game starts with.
const std::pair<const char*, std::variant<int, float, const char*>> NewSaveDefaults[] = {
    {"PrefsInitialized", 1},
    {"LastOpenedVersion", "0"},
    {"GraphicsQuality", 2},
    {"TimePeriod", 0},
    {"CurrentScene", "ForestArea"},
    {"DeathSpawnPoint", "BunShedRespawn"},
    {"DeathSpawnScene", "ForestArea"},
    {"PlayerIsDead", 0},
    {"DeathCount", 0},
    {"NightmareCount", 0},
    {"Money", 0},
    {"EquippedArmor", ""},
    {"LanternLevel", 0},
    {"PlayerSlashDamage", 1},
    {"SlashPrefabIndex", 0},
    {"HasShownJoystickTutorial", 0},
    {"PainKillersActive", 0},
    {"CurrentHealth", 5},
    {"MaxHealth", 5},
    {"Inventory", "item.AliceSword"},
    {"FirstInventoryItem", 1},
    {"AttackedSquirrel", 0},
    {"GotSquirrelCharm", 0},
    {"SquirrelTattled", 0},
    {"TitleIndex", -1},
    {"IntroPortal", -1},
    {"PostgamePortal", -1},
    {"NameSelected", -1},
    {"PlayerName", "Yu"},
    {"CanDeflectProjectiles", 0},
    {"MoneyMagnetLevel", 0},
    {"TownCliffGate1Open", 0},
    {"CurrentPartner", ""},
    {"NightmareWoodsDeathCount", 0},
    {"NightmareFollowComplete", 0},
    {"PlayerMusicVolume", 0.0f},
    {"PlayerSfxVolume", 0.0f},
    {"BunHealingActive", 1},
    {"WorldShattered", 0},
    {"AssessBunSpawn", 1},
    {"JoxxiShowMachine1", -1},
    {"ExploreFriendHasSlingshot", 0},
    {"ShatteredRegainPartnerTime", 0},
    {"WheatSignCount", 0},
    {"SwordHeadTownScenes", -1},
    {"BefriendedRiviz", 0},
    {"BefriendedJoxxi", 0},
    {"BefriendedRodazu", 0},
    {"PostGame", 0},
    {"RegainPartners", 0},
    {"KnowsPlayerIsImmortal.ExploreFriend", 0},
    {"KnowsPlayerIsImmortal.StudentFox", 0},
    {"KnowsPlayerIsImmortal.TutorialBun", 0},
    {"IdDefeatCount", 0},
};

// One overload for each type in the variant, so that std::visit in InitializeGamePrefs reaches the
// matching setter. A further type in NewSaveDefaults needs a Store that accepts it.
void Store(const char* key, int value) { SaveManager::SetInt(key, value); }
void Store(const char* key, float value) { SaveManager::SetFloat(key, value); }
void Store(const char* key, const char* value) { SaveManager::SetString(key, value); }
}

void SaveManager::InitializeGamePrefs() {
    // Without this check each call would write the start values over the player's progress.
    if (PrefsHaveBeenInitialized()) return;
    for (const auto& [key, value] : NewSaveDefaults) {
        // The key is bound again as name because a C++17 lambda can't capture a structured binding
        // directly. The content arrives with its real type, so 5 goes to SetInt and 0.0f to
        // SetFloat.
        std::visit([&, &name = key](auto content) { Store(name, content); }, value);
    }
}

// Reads what SetVector3 wrote. If the text isn't three numbers, the caller gets missing as a
// whole, never a mix of the two.
Vector3 SaveManager::GetVector3(const std::string& key, const Vector3& missing) {
    const std::vector<std::string> parts = Text::Split(GetString(key), ',');
    Vector3 value;
    // The count is tested first: && stops there, so parts that don't exist are not touched.
    const bool isVector =
        parts.size() == 3 && GameTools::TryParse(parts[0], value.x) && GameTools::TryParse(parts[1], value.y) && GameTools::TryParse(parts[2], value.z);
    return isVector ? value : missing;
}

void SaveManager::SetVector3(const std::string& key, const Vector3& value) {
    // The order and the comma have to match GetVector3, which rejects text with more or fewer than
    // three parts.
    SetString(key, Text::From(value.x) + "," + Text::From(value.y) + "," + Text::From(value.z));
}

std::vector<std::string> SaveManager::GetInventoryKeys() { return Text::Split(GetString("Inventory"), ';'); }

// Joins the keys with semicolons in list order, as GetInventoryKeys splits them; a key with a
// semicolon in it would come back as two.
void SaveManager::SetInventoryKeys(const std::vector<std::string>& keys) {
    std::string joined;
    // The first key is told by its address, not its text, so repeated keys still get a separator:
    // a, a, b becomes a;a;b.
    for (const std::string& key : keys) joined += (&key == &keys.front() ? "" : ";") + key;
    SetString("Inventory", joined);
}

void SaveManager::SetSpawnPoint(Ref<SpawnPoint> point) {
    if (point) SetSpawnPointByName(point->object->GetName());
}

// Gives the first SpawnPoint from Object::FindAll whose object has this name; if two share it, the
// later one is out of reach. Null means no match.
Ref<SpawnPoint> SaveManager::FindSpawnPointByName(const std::string& name) {
    if (name.empty()) return nullptr;
    for (const Ref<SpawnPoint>& point : Object::FindAll<SpawnPoint>()) {
        if (point->object->GetName() == name) return point;
    }
    return nullptr;
}

Ref<Scene> SaveManager::GetCurrentScene() { return Scenes::Find(GetCurrentSceneName()); }

// Searches objects of every kind by name and then asks the found one for its SpawnPoint, unlike
// FindSpawnPointByName, which looks among SpawnPoints only. Null if no object has the name.
Ref<SpawnPoint> SaveManager::GetDeathSpawnPoint() {
    const Ref<Object> found = Object::Find(GetString("DeathSpawnPoint"));
    return found ? found->Get<SpawnPoint>() : nullptr;
}

void SaveManager::SetDeathSpawnPoint(Ref<SpawnPoint> point) {
    if (point) SetDeathSpawnPoint(point->object->GetName());
}

Ref<Armor> SaveManager::GetEquippedArmor() { return InventoryManager::GetArmorByName(GetString("EquippedArmor")); }
void SaveManager::SetEquippedArmor(Ref<Armor> armor) { SetString("EquippedArmor", armor ? armor->itemNameKey : ""); }

// The story

int SaveManager::GetMajorBossDefeatedCount() { return Story::defeatedRollerBoss + (Story::flamingo > FlamingoMeal::Unknown) + Story::defeatedLibrarian; }

// Holds the flamingo against HasEaten, where GetMajorBossDefeatedCount holds it against Unknown,
// so one state of the meal can count there and not here.
int SaveManager::GetRivizQuestCompletedCount() { return Story::defeatedRollerBoss + (Story::flamingo > FlamingoMeal::HasEaten) + Story::gotNightmareMap; }

// Asks whether the armor is owned now and doesn't read the GotSquirrelCharm number. A name that
// finds no armor gives false.
bool SaveManager::HasGottenSquirrelCharm() {
    const Ref<Armor> charm = InventoryManager::GetArmorByName("AcornCharm");
    return charm && InventoryManager::PlayerOwnsArmor(charm);
}

// Stages are compared by their order, so Announced and everything after it count. Moving an entry
// of JoxxiMachine could change the answer here and in the functions below.
bool SaveManager::IsJoxxiShowMachineScene() { return Story::joxxiMachine >= JoxxiMachine::Announced; }

void SaveManager::EnableJoxxiMachineScene() {
    // A second call must not set a later stage back to Announced or replace the recorded time
    // period.
    if (IsJoxxiShowMachineScene()) return;
    Story::joxxiMachine = JoxxiMachine::Announced;
    Story::joxxiMachineTime = GetCurrentTimePeriod();
}

bool SaveManager::StudentFoxCapitalizeI() { return Story::joxxiMachine >= JoxxiMachine::JoxxiJoined; }
bool SaveManager::IsRivizInShattered() { return Story::rivizLostInWoods || Story::rivizGrabbed; }
bool SaveManager::IsJoxxiInShattered() { return Story::joxxiMachine >= JoxxiMachine::Broken; }
bool SaveManager::IsRodazuInShattered() { return Story::bunCrushed; }

// The same story values by other names

bool SaveManager::IsIntroPortal() { return !Story::introPortal; }
void SaveManager::FinishIntroPortal() { Story::introPortal = true; }
bool SaveManager::IsPostgamePortal() { return Story::postgamePortal == PostgamePortal::Waits; }
void SaveManager::FinishPostgamePortal() { Story::postgamePortal = PostgamePortal::Passed; }
bool SaveManager::IsPostGame() { return Story::postGame; }
void SaveManager::SetPostGame(bool value) { Story::postGame = value; }
bool SaveManager::IsWorldShattered() { return Story::worldShattered; }
void SaveManager::SetWorldShatteredMode(bool value) { Story::worldShattered = value; }
int SaveManager::GetIdDefeatCount() { return Story::idDefeatCount; }
void SaveManager::IncrementIdDefeatCount() { Story::idDefeatCount = SumWithinRange(Story::idDefeatCount, 1); }
int SaveManager::GetWheatSignCount() { return Story::wheatSignCount; }
void SaveManager::IncrementWheatSignCount() { Story::wheatSignCount = SumWithinRange(Story::wheatSignCount, 1); }
bool SaveManager::HasAttackedSquirrel() { return Story::attackedSquirrel; }
void SaveManager::SetAttackedSquirrel() { Story::attackedSquirrel = true; }
bool SaveManager::HasSquirrelTattled() { return Story::squirrelTattled; }
void SaveManager::SetSquirrelTattled() { Story::squirrelTattled = true; }
bool SaveManager::CanRegainPartners() { return Story::regainPartners; }
void SaveManager::SetRegainPartners(bool value) { Story::regainPartners = value; }
bool SaveManager::IsBunHealingActive() { return Story::bunHealingActive; }
void SaveManager::SetBunHealingEnabled(bool value) { Story::bunHealingActive = value; }
bool SaveManager::ShouldAssessBunSpawn() { return Story::assessBunSpawn; }
void SaveManager::SetAssessBunSpawn(bool value) { Story::assessBunSpawn = value; }
bool SaveManager::IsBefriendedRiviz() { return Story::befriendedRiviz; }
void SaveManager::SetBefriendedRiviz() { Story::befriendedRiviz = true; }
bool SaveManager::IsBefriendedJoxxi() { return Story::befriendedJoxxi; }
void SaveManager::SetBefriendedJoxxi() { Story::befriendedJoxxi = true; }
bool SaveManager::IsBefriendedRodazu() { return Story::befriendedRodazu; }
void SaveManager::SetBefriendedRodazu() { Story::befriendedRodazu = true; }

// Preferences

int SaveManager::GetPreferenceInt(const std::string& key, int missing) { return Preferences::GetInt(key, missing); }
void SaveManager::SetPreferenceInt(const std::string& key, int value) { Preferences::SetInt(key, value); }
float SaveManager::GetPreferenceFloat(const std::string& key, float missing) { return Preferences::GetFloat(key, missing); }
void SaveManager::SetPreferenceFloat(const std::string& key, float value) { Preferences::SetFloat(key, value); }

// Asks with -1 as the fallback to tell an absent setting from a stored 0. A stored 1 is true, 0 is
// false, and -1 itself would pass for absent.
bool SaveManager::GetPreferenceBool(const std::string& key, bool missing) {
    const int value = Preferences::GetInt(key, -1);
    return value == -1 ? missing : value == 1;
}

// Writes these settings outright, over any the player has made, so it belongs to the first start
// only.
void SaveManager::PerformFirstTimeInstallPreferencesSet() {
    SetFullscreen(false);
    SetShowCursor(false);
    SetInputModeTouch(GameTools::IsMobile());
    SetPlayerHudScaling(GetDefaultHudScaling());
    // The locale for Japanese is jp here, while the device says ja. With no language reported
    // nothing is stored, and GetLocale falls back on en.
    if (const std::string language = Device::Language(); !language.empty()) SetLocale(language == "ja" ? "jp" : language);
}

// These are the raw numbers that GetScreenOrientation decodes: 0 is Portrait, 2 is LandscapeLeft.
int SaveManager::GetDefaultScreenOrientation() { return GameTools::IsMobile() ? 0 : 2; }

Screen::Orientation SaveManager::GetScreenOrientation() {
    switch (GetScreenOrientationRaw()) {
        case 1: return Screen::Orientation::PortraitUpsideDown;
        case 2: return Screen::Orientation::LandscapeLeft;
        case 3: return Screen::Orientation::LandscapeRight;
        default: return Screen::Orientation::Portrait;
    }
}

// The numbers are what is stored, so they must stay the mirror of GetScreenOrientation.
void SaveManager::SetScreenOrientation(Screen::Orientation orientation) {
    switch (orientation) {
        case Screen::Orientation::Portrait: return SetScreenOrientationRaw(0);
        case Screen::Orientation::PortraitUpsideDown: return SetScreenOrientationRaw(1);
        case Screen::Orientation::LandscapeLeft: return SetScreenOrientationRaw(2);
        case Screen::Orientation::LandscapeRight: return SetScreenOrientationRaw(3);
    }
}

GameSystem::GraphicsQualityLevel SaveManager::GetGraphicsQuality() {
    return GameSystem::GetGraphicsQualityLevelFromInt(GetPreferenceInt("GraphicsQuality", 2));
}
void SaveManager::SetGraphicsQuality(GameSystem::GraphicsQualityLevel level) {
    SetPreferenceInt("GraphicsQuality", GameSystem::GetGraphicsQualityLevelInt(level));
}

// The limit follows how the screen lies at the moment of the call, so the result can change when
// the device is turned. Anything below 0 becomes 0.
float SaveManager::ClampMaxTextScale(float scale) {
    return std::clamp(scale, 0.0f, GameTools::IsLandscape() ? SettingsUiController::landscapeMaxTextScale : SettingsUiController::portraitMaxTextScale);
}
float SaveManager::GetPlayerTextScaling() { return ClampMaxTextScale(GetPreferenceFloat("PlayerTextScaling", SettingsUiController::portraitTextScaleDefault)); }
float SaveManager::GetPlayerTextScalingLandscape() {
    return ClampMaxTextScale(GetPreferenceFloat("PlayerTextScalingLandscape", SettingsUiController::landscapeTextScaleDefault));
}

std::string SaveManager::GetLocale() { return Preferences::GetString("locale", "en"); }
void SaveManager::SetLocale(const std::string& language) { Preferences::SetString("locale", language); }
std::string SaveManager::GetPlayerRebinds() { return Preferences::GetString("rebinds"); }
void SaveManager::SetPlayerRebinds(const std::string& json) { Preferences::SetString("rebinds", json); }
