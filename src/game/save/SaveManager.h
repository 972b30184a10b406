/*
 * Gives the rest of the game one static front for remembered values, with named getters and
 * setters that keep keys and fallbacks in one place. Calls for the playthrough and for intergame
 * values pass on to GameFileManager, those for settings to Preferences. Yes-or-no values are
 * numbers, of which GetFlag and GetPreferenceBool take exactly 1 for true. The class holds no
 * values itself, so a getter asks the storage at each call. Maximum health and the scales are
 * stored as given and clamped on reading.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/graphics/Screen.h"
#include "engine/maths/Maths.h"
#include "game/core/scene/GameSystem.h"
#include "game/save/GameFileManager.h"

// Declared without their headers because only Refs to them appear here; the bodies that use their
// members are in SaveManager.cpp.
class Armor;
class Scene;
class SpawnPoint;

/// Everything the game remembers, by name.
///
/// There are three places. The save belongs to one playthrough and is written late in the frame of a change. Intergame
/// values outlive it and are written at once. Preferences are the player's settings for this device.
class SaveManager {
public:
    // Upper end of what GetMaxHealth returns. It must not drop below 5, the lower end, since
    // std::clamp is undefined for a reversed range.
    static constexpr int ABSOLUTE_MAX_HEALTH = 10;

    // The save, by any key. Flags are whole numbers, 1 for true.
    static int GetInt(const std::string& key, int missing = 0) { return GameFileManager::GetInt(key, missing); }
    static void SetInt(const std::string& key, int value) { GameFileManager::SetInt(key, value); }
    static float GetFloat(const std::string& key, float missing = 0) { return GameFileManager::GetFloat(key, missing); }
    static void SetFloat(const std::string& key, float value) { GameFileManager::SetFloat(key, value); }
    static std::string GetString(const std::string& key, const std::string& missing = "") { return GameFileManager::GetString(key, missing); }
    static void SetString(const std::string& key, const std::string& value) { GameFileManager::SetString(key, value); }
    static Vector3 GetVector3(const std::string& key, const Vector3& missing);
    static void SetVector3(const std::string& key, const Vector3& value);

    // What outlives the save.
    static int GetIntergameInt(const std::string& key, int missing) { return GameFileManager::GetIntergameInt(key, missing); }
    static bool SetIntergameInt(const std::string& key, int value) { return GameFileManager::SetIntergameInt(key, value); }
    // The fallback turns into 0 or 1 on the way through, so the comparison suits stored and
    // missing values alike. Any stored number but 1 is false.
    static bool GetIntergameBool(const std::string& key, bool missing) { return GetIntergameInt(key, missing) == 1; }
    static bool SetIntergameBool(const std::string& key, bool value) { return SetIntergameInt(key, value); }
    static bool IsPlayTrueTitleTheme() { return GetIntergameBool("ShouldPlayTrueTitleTheme", false); }
    static void SetPlayTrueTitleTheme(bool value) { SetIntergameBool("ShouldPlayTrueTitleTheme", value); }

    // The save as a whole.
    static void ClearSaveData() { GameFileManager::DeleteAll(); }
    /// Gives a new save its start values; one that has them stays as it is.
    static void InitializeGamePrefs();
    // InitializeGamePrefs writes this flag with the other start values, so false means that it has
    // yet to run on this save.
    static bool PrefsHaveBeenInitialized() { return GetFlag("PrefsInitialized"); }
    // The answer comes from the save, not from the device's preferences, and turns false with
    // InitializeGamePrefs, so ask before calling that.
    static bool IsNewInstall() { return !PrefsHaveBeenInitialized(); }
    static std::string GetLastOpenedVersion() { return GetString("LastOpenedVersion", "0"); }
    static void SetLastOpenedVersion(const std::string& version) { SetString("LastOpenedVersion", version); }
    /// Which of the title pictures TitleCycle shows.
    static int GetTitleIndex() { return GetInt("TitleIndex"); }
    static void SetTitleIndex(int value) { SetInt("TitleIndex", value); }

    // Where the player is. Points are known by the names of their objects.
    static Ref<SpawnPoint> GetSpawnPoint() { return FindSpawnPointByName(GetString("SpawnPointName")); }
    // Keeps only the name of the object, from which GetSpawnPoint finds the point again. Null
    // leaves the earlier name in the save.
    static void SetSpawnPoint(Ref<SpawnPoint> point);
    // The name isn't checked here; one that fits no point shows up later as null from
    // GetSpawnPoint.
    static void SetSpawnPointByName(const std::string& name) { SetString("SpawnPointName", name); }
    // Compares with the name of the object, so renaming a spawn point's object breaks the link
    // from existing saves.
    static Ref<SpawnPoint> FindSpawnPointByName(const std::string& name);
    static std::string GetCurrentSceneName() { return GetString("CurrentScene"); }
    static Ref<Scene> GetCurrentScene();
    static void SetCurrentScene(const std::string& name) { SetString("CurrentScene", name); }
    static std::string GetDeathSpawnScene() { return GetString("DeathSpawnScene"); }
    // Death has its own scene and point, apart from CurrentScene and SpawnPointName. Scene and
    // point are stored separately, so a change of place needs both setters.
    static void SetDeathSpawnScene(const std::string& name) { SetString("DeathSpawnScene", name); }
    static Ref<SpawnPoint> GetDeathSpawnPoint();
    static void SetDeathSpawnPoint(Ref<SpawnPoint> point);
    static void SetDeathSpawnPoint(const std::string& name) { SetString("DeathSpawnPoint", name); }
    static std::string GetWarpFromName() { return GetString("WarpFromName"); }
    static void SetWarpFromName(const std::string& name) { SetString("WarpFromName", name); }

    // Death.
    static bool PlayerIsDead() { return GetFlag("PlayerIsDead"); }
    static void SetPlayerIsDead(bool value) { SetFlag("PlayerIsDead", value); }
    static std::string GetKilledBy() { return GetString("KilledBy"); }
    static void SetKilledBy(const std::string& name) { SetString("KilledBy", name); }
    static int GetDeathCount() { return GetInt("DeathCount"); }
    static void IncrementDeathCount() { Increment("DeathCount"); }
    static int GetNightmareCount() { return GetInt("NightmareCount"); }
    static void IncrementNightmareCount() { Increment("NightmareCount"); }

    // The player's name.
    static std::string GetPlayerName() { return GetString("PlayerName"); }
    // Storing a name doesn't mark it as chosen; that takes SetPlayerSelectedName.
    static void SetPlayerName(const std::string& name) { SetString("PlayerName", name); }
    // NameSelected starts at -1, which is not 1, so this is false until SetPlayerSelectedName
    // stores 1.
    static bool HasPlayerSelectedName() { return GetFlag("NameSelected"); }
    static void SetPlayerSelectedName() { SetFlag("NameSelected"); }
    static bool PlayerUsedOldName() { return GetFlag("PlayerUsedOldName"); }
    static void SetPlayerUsedOldName(bool value) { SetFlag("PlayerUsedOldName", value); }
    // For TutorialBun the key is npc.TutorialBun.KnowsPlayerName. Saves hold such keys, so the
    // name given for a character must stay the same.
    static bool NpcKnowsPlayerName(const std::string& character) { return GetFlag("npc." + character + ".KnowsPlayerName"); }

    // Health and gear.
    static int GetMaxHealth() { return std::clamp(GetInt("MaxHealth", 5), 5, ABSOLUTE_MAX_HEALTH); }
    // Runs from 0 to 5, as GetMaxHealth is clamped to 5 through 10: a stored 12 reads as 10 and
    // gives 5.
    static int GetAdditionalHealth() { return GetMaxHealth() - 5; }
    // Stored without a limit, which GetMaxHealth applies on reading: a 3 stays in the save but
    // reads as 5.
    static void SetMaxHealth(int value) { SetInt("MaxHealth", value); }
    static int GetCurrentHealth() { return GetInt("CurrentHealth", 5); }
    static void SetCurrentHealth(int value) { SetInt("CurrentHealth", value); }
    static int GetMoney() { return GetInt("Money"); }
    static void SetMoney(int value) { SetInt("Money", value); }
    static Ref<Armor> GetEquippedArmor();
    // Stores the armor's itemNameKey, by which GetEquippedArmor asks InventoryManager for it; null
    // stores an empty key.
    static void SetEquippedArmor(Ref<Armor> armor);
    static int GetLanternLevel() { return GetInt("LanternLevel"); }
    static void SetLanternLevel(int value) { SetInt("LanternLevel", value); }
    static std::string GetLanternItemKey() { return GetString("LanternItem"); }
    static void SetLanternItemKey(const std::string& key) { SetString("LanternItem", key); }
    // The fallback of 1 matches the start value, so a missing key doesn't leave the slash without
    // damage.
    static int GetPlayerSlashDamage() { return GetInt("PlayerSlashDamage", 1); }
    static void SetPlayerSlashDamage(int value) { SetInt("PlayerSlashDamage", value); }
    static int GetSlashPrefabIndex() { return GetInt("SlashPrefabIndex"); }
    static void SetSlashPrefabIndex(int value) { SetInt("SlashPrefabIndex", value); }
    static bool CanDeflectProjectiles() { return GetFlag("CanDeflectProjectiles"); }
    static void SetCanDeflectProjectiles(bool value) { SetFlag("CanDeflectProjectiles", value); }
    static int GetMoneyMagnetLevel() { return GetInt("MoneyMagnetLevel"); }
    static void SetMoneyMagnetLevel(int value) { SetInt("MoneyMagnetLevel", value); }
    // The key has a capital K in the middle and must match NewSaveDefaults letter for letter, or
    // another value is read.
    static bool PainkillersActive() { return GetFlag("PainKillersActive"); }
    static void SetPainkillersActive(bool value) { SetFlag("PainKillersActive", value); }

    // The inventory, as keys of items. An empty one has one empty key.
    static std::vector<std::string> GetInventoryKeys();
    // Replaces the whole list, so adding an item means reading the keys, changing them and writing
    // them back. Drop the single empty key of an empty inventory first: appending a to it would
    // store ;a.
    static void SetInventoryKeys(const std::vector<std::string>& keys);
    static bool IsFirstInventoryItem() { return GetFlag("FirstInventoryItem", true); }
    static void SetFirstInventoryItem() { SetFlag("FirstInventoryItem", false); }
    // For a tutorial called Map the key is HasShownTutorial-Map. A missing key reads as 0 and so
    // as not shown; any number other than 0 counts as shown.
    static bool HasNotShownTutorial(const std::string& tutorial) { return GetInt("HasShownTutorial-" + tutorial) == 0; }
    static void SetShownTutorial(const std::string& tutorial) { SetFlag("HasShownTutorial-" + tutorial); }

    // Time.
    static int GetCurrentTimePeriod() { return GetInt("TimePeriod"); }
    static void IncrementTimePeriod() { Increment("TimePeriod"); }
    // The save keeps whole seconds; the float is just the type handed out, so fractions don't
    // survive saving.
    static float GetCurrentTimePeriodSeconds() { return static_cast<float>(GetInt("CurrentTimePeriodSeconds")); }
    static void SetCurrentTimePeriodSeconds(int seconds) { SetInt("CurrentTimePeriodSeconds", seconds); }
    static int GetSavedPlaytime() { return GetInt("Playtime"); }
    static void SetSavedPlaytime(int seconds) { SetInt("Playtime", seconds); }

    // How far the story is. Its values are variables of StoryValues.h; here is what follows from several of them.
    static bool IsNewGame() { return IsIntroPortal(); }
    /// How many of these three are behind the player: the roller golem, the meal of the garden's flamingo, and the librarian.
    static int GetMajorBossDefeatedCount();
    static int GetRivizQuestCompletedCount();
    static bool HasGottenSquirrelCharm();
    /// Whether Joxxi has begun to lead the player to the machine in the cave.
    static bool IsJoxxiShowMachineScene();
    static void EnableJoxxiMachineScene();
    /// Joxxi writes "i" until she has become a companion.
    static bool StudentFoxCapitalizeI();
    // All three friendships are needed here and none for IsNoFriendsEnding. With one or two of
    // them both are false, so the two aren't opposites.
    static bool IsTrueEnding() { return IsBefriendedRiviz() && IsBefriendedJoxxi() && IsBefriendedRodazu(); }
    static bool IsNoFriendsEnding() { return !IsBefriendedRiviz() && !IsBefriendedJoxxi() && !IsBefriendedRodazu(); }
    /// Whether a friend can be met in the broken world: Riviz if she was lost or grabbed, Joxxi if her machine has broken, Rodazu if she was crushed.
    static bool IsRivizInShattered();
    static bool IsJoxxiInShattered();
    static bool IsRodazuInShattered();
    static bool IsAnyFriendInShattered() { return IsRivizInShattered() || IsRodazuInShattered() || IsJoxxiInShattered(); }

    // Companions.
    static std::string GetPartners() { return GetString("CurrentPartner"); }
    // One string stands for all companions and replaces the earlier one, so pass the full set.
    static void SetPartners(const std::string& keys) { SetString("CurrentPartner", keys); }
    /// Above 0 once a character knows that the player comes back from death.
    static int KnowsPlayerIsImmortal(const std::string& character) { return GetInt("KnowsPlayerIsImmortal." + character); }
    // For StudentFox the key is KnowsPlayerIsImmortal.StudentFox, which starts at 0; characters
    // without a start value read as 0 as well. The level is kept as given, so a lower one replaces
    // a higher.
    static void SetKnowsPlayerIsImmortal(const std::string& character, int level) { SetInt("KnowsPlayerIsImmortal." + character, level); }

    // Second names for single variables of StoryValues.h. Use the variables, which are explained there: `if (Story::postGame)`.
    static bool IsIntroPortal();
    // Sets the variable to true, which IsIntroPortal reads in reverse, so IsNewGame becomes false
    // with it.
    static void FinishIntroPortal();
    // True for the stage Waits alone; Passed and other stages give false.
    static bool IsPostgamePortal();
    static void FinishPostgamePortal();
    static bool IsPostGame();
    static void SetPostGame(bool value);
    static bool IsWorldShattered();
    static void SetWorldShatteredMode(bool value);
    static int GetIdDefeatCount();
    static void IncrementIdDefeatCount();
    static int GetWheatSignCount();
    static void IncrementWheatSignCount();
    static bool HasAttackedSquirrel();
    static void SetAttackedSquirrel();
    static bool HasSquirrelTattled();
    static void SetSquirrelTattled();
    static bool CanRegainPartners();
    static void SetRegainPartners(bool value);
    static bool IsBunHealingActive();
    static void SetBunHealingEnabled(bool value);
    static bool ShouldAssessBunSpawn();
    static void SetAssessBunSpawn(bool value);
    static bool IsBefriendedRiviz();
    static void SetBefriendedRiviz();
    static bool IsBefriendedJoxxi();
    static void SetBefriendedJoxxi();
    static bool IsBefriendedRodazu();
    static void SetBefriendedRodazu();

    // Preferences, by any key.
    static int GetPreferenceInt(const std::string& key, int missing);
    static void SetPreferenceInt(const std::string& key, int value);
    static float GetPreferenceFloat(const std::string& key, float missing);
    static void SetPreferenceFloat(const std::string& key, float value);
    static bool GetPreferenceBool(const std::string& key, bool missing = false);
    // Stores 1 or 0, the two numbers that GetPreferenceBool tells from its absent mark of -1.
    static void SetPreferenceBool(const std::string& key, bool value) { SetPreferenceInt(key, value); }
    /// The settings of a device on which the game has never run.
    static void PerformFirstTimeInstallPreferencesSet();

    // Screen.
    static Screen::Orientation GetScreenOrientation();
    static void SetScreenOrientation(Screen::Orientation orientation);
    // The fallback depends on the device: 0 on mobile, 2 elsewhere. Reading doesn't store it, so
    // the preference stays absent until one is set.
    static int GetScreenOrientationRaw() { return GetPreferenceInt("ScreenOrientation", GetDefaultScreenOrientation()); }
    // Takes 0 to 3; GetScreenOrientation reads any other number as Portrait.
    static void SetScreenOrientationRaw(int value) { SetPreferenceInt("ScreenOrientation", value); }
    /// Phones are held upright; other screens lie.
    static int GetDefaultScreenOrientation();
    /// -1: the player hasn't chosen one.
    static int GetResolutionWidth() { return GetPreferenceInt("ResolutionWidth", -1); }
    static void SetResolutionWidth(int pixels) { SetPreferenceInt("ResolutionWidth", pixels); }
    static int GetResolutionHeight() { return GetPreferenceInt("ResolutionHeight", -1); }
    static void SetResolutionHeight(int pixels) { SetPreferenceInt("ResolutionHeight", pixels); }
    static bool GetFullscreen() { return GetPreferenceBool("FullscreenEnabled"); }
    static void SetFullscreen(bool value) { SetPreferenceBool("FullscreenEnabled", value); }
    static GameSystem::GraphicsQualityLevel GetGraphicsQuality();
    static void SetGraphicsQuality(GameSystem::GraphicsQualityLevel level);
    /// -1: as the device likes it.
    static int GetFps() { return GetPreferenceInt("FPS", -1); }
    static void SetFps(int value) { SetPreferenceInt("FPS", value); }

    // Sound, in decibels.
    static float GetPlayerMusicVolume() { return GetPreferenceFloat("PlayerMusicVolume", 0); }
    // In decibels 0 isn't silence but the unchanged level, which makes it a fitting fallback for
    // both volumes.
    static void SetPlayerMusicVolume(float value) { SetPreferenceFloat("PlayerMusicVolume", value); }
    static float GetPlayerSfxVolume() { return GetPreferenceFloat("PlayerSfxVolume", 0); }
    static void SetPlayerSfxVolume(float value) { SetPreferenceFloat("PlayerSfxVolume", value); }
    static bool GetFixAudioDsp() { return GetPreferenceBool("FixAudioDsp"); }
    static void SetFixAudioDsp(bool value) { SetPreferenceBool("FixAudioDsp", value); }

    // Texts and the HUD. Scales are read within what fits the screen.
    static float ClampMaxTextScale(float scale);
    static float GetPlayerTextScaling();
    // Stored without clamping, so a scale cut down on reading returns in full once the screen's
    // limit allows it.
    static void SetPlayerTextScaling(float value) { SetPreferenceFloat("PlayerTextScaling", value); }
    // Has a key and a fallback of its own, but the limit comes from how the screen lies now, not
    // from which of the two getters is called.
    static float GetPlayerTextScalingLandscape();
    static void SetPlayerTextScalingLandscape(float value) { SetPreferenceFloat("PlayerTextScalingLandscape", value); }
    // Shares the limit of the text scales, so the size of the HUD can change with the orientation
    // too.
    static float GetPlayerHudScaling() { return ClampMaxTextScale(GetPreferenceFloat("PlayerHudScaling", GetDefaultHudScaling())); }
    static void SetPlayerHudScaling(float value) { SetPreferenceFloat("PlayerHudScaling", value); }
    static float GetDefaultHudScaling() { return 1; }
    static float GetPlayerHudOffset(float missing) { return GetPreferenceFloat("PlayerHudOffset", missing); }
    static void SetPlayerHudOffset(float value) { SetPreferenceFloat("PlayerHudOffset", value); }
    static bool GetPlayerHudOffsetAltered() { return GetPreferenceBool("PlayerHudOffsetAltered"); }
    static void SetPlayerHudOffsetAltered(bool value) { SetPreferenceBool("PlayerHudOffsetAltered", value); }
    /// Two letters.
    static std::string GetLocale();
    static void SetLocale(const std::string& language);

    // What makes the game easier to see and to play.
    static bool GetScreenFlashDisabled() { return GetPreferenceBool("ScreenFlashDisabled"); }
    static void SetScreenFlashDisabled(bool value) { SetPreferenceBool("ScreenFlashDisabled", value); }
    static bool GetGrayTextEnabled() { return GetPreferenceBool("GrayTextEnabled"); }
    static void SetGrayTextEnabled(bool value) { SetPreferenceBool("GrayTextEnabled", value); }
    static bool GetHighContrastMode() { return GetPreferenceBool("HighContrastMode"); }
    static void SetHighContrastMode(bool value) { SetPreferenceBool("HighContrastMode", value); }
    // High contrast turns the curves off without writing ColorCurvesDisabled, so the player's own
    // choice is back when it ends.
    static bool GetColorCurvesDisabled() { return GetPreferenceBool("ColorCurvesDisabled") || GetHighContrastMode(); }
    static void SetColorCurvesDisabled(bool value) { SetPreferenceBool("ColorCurvesDisabled", value); }
    static bool GetInvincibilityMode() { return GetPreferenceBool("InvincibilityMode"); }
    static void SetInvincibilityMode(bool value) { SetPreferenceBool("InvincibilityMode", value); }
    static float GetPlayerShakeCap() { return GetPreferenceFloat("PlayerShakeCap", 3); }
    static void SetPlayerShakeCap(float value) { SetPreferenceFloat("PlayerShakeCap", value); }

    // Input.
    static bool GetInputModeTouch() { return GetPreferenceBool("InputMode", true); }
    static void SetInputModeTouch(bool value) { SetPreferenceBool("InputMode", value); }
    static float GetPlayerJoystickDeadzone() { return GetPreferenceFloat("PlayerJoystickDeadzone", 0.125f); }
    static void SetPlayerJoystickDeadzone(float value) { SetPreferenceFloat("PlayerJoystickDeadzone", value); }
    /// The player's own bindings, as InputActions writes them.
    static std::string GetPlayerRebinds();
    static void SetPlayerRebinds(const std::string& json);
    static bool GetShowCursor() { return GetPreferenceBool("ShowCursor"); }
    static void SetShowCursor(bool value) { SetPreferenceBool("ShowCursor", value); }
    static int GetHapticsEnabledMode() { return GetPreferenceInt("HapticsEnabledMode", 1); }
    static void SetHapticsEnabledMode(int value) { SetPreferenceInt("HapticsEnabledMode", value); }

    // Kept with the preferences, so it isn't tied to one playthrough.
    static bool HasExportedAliceSong() { return GetPreferenceBool("HasExportedAliceSong"); }
    static void SetExportedAliceSong(bool value) { SetPreferenceBool("HasExportedAliceSong", value); }

private:
    // Exactly 1 is true. That matters for values that start at -1, such as NameSelected, which a
    // test against 0 would take for true.
    static bool GetFlag(const std::string& key, bool missing = false) { return GetInt(key, missing) == 1; }
    static void SetFlag(const std::string& key, bool value = true) { SetInt(key, value); }
    // A missing count starts from 0, so the first call stores 1. SumWithinRange makes the sum,
    // since a plain + past the largest int is undefined.
    static void Increment(const std::string& key) { SetInt(key, SumWithinRange(GetInt(key), 1)); }
};
