/*
 * Chooses a nightmare after a death, loads it beside the current scene, and puts the player back
 * when it ends. CheckForNightmares picks one and SpawnAndStartNightmare begins it; the dream later
 * calls the static WakeFromNightmare, which finds the controller through me and runs Wake. The
 * flag isDreaming joins the two halves: starting sets it and the first waking clears it. The save
 * holds what has played and the death count at the last numbered nightmare.
 */
#include "game/story/nightmares/NightmareController.h"

#include <algorithm>
#include <array>

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/PlayMusicTriggerArea.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/RespawnBed.h"

/// Whoever was killed by them dreams of the beast.
static constexpr std::array<const char*, 2> MONSTERS_TO_TRIGGER{"NightmareBeast", "NightmareBug"};

// ---- Which one is due. ----

bool NightmareController::CheckForNightmares() {
    const int next = Story::playerNightmare;
    // The beast's nightmare goes before a numbered one that is due as well. It leaves
    // genericScenePlaying false, so the number doesn't move on and the numbered one stays due.
    if (IsNightmareBeastSequence()) {
        SpawnAndStartNightmare(nightmareBeastNightmare);
        return true;
    }
    if (CanPlayNextGenericSequence(next)) {
        genericScenePlaying = true;
        SpawnAndStartNightmare(genericNightmareBase + std::to_string(next));
        return true;
    }
    GameSystem::SetSessionFloat("JustWokeFromNightmare", 0);
    if (backupScreenBlack) backupScreenBlack->Destroy();
    return false;
}

bool NightmareController::IsNightmareBeastSequence() {
    const std::string killer = SaveManager::GetKilledBy();
    return !HasNightmarePlayed(nightmareBeastNightmare) && std::ranges::find(MONSTERS_TO_TRIGGER, killer) != MONSTERS_TO_TRIGGER.end();
}

bool NightmareController::CanPlayNextGenericSequence(int currentNightmareIndex) const {
    if (currentNightmareIndex > genericSceneCount) return false;
    if (ShouldExpediateNightmares(currentNightmareIndex)) return true;
    if (deathsBeforeNextSequence.empty()) return false;
    // Number 1 reads entry 0, and numbers beyond the list read its last entry. With {0, 3} and
    // number 3, place is 2 and is cut to 1, so three deaths are needed. The check for an empty
    // list must stay above, since size() - 1 would wrap round.
    const auto place = static_cast<size_t>(std::max(currentNightmareIndex - 1, 0));
    const int deaths = SaveManager::GetDeathCount() - SaveManager::GetInt("LastGenericNightmareDeathCount");
    return deaths >= deathsBeforeNextSequence[std::min(place, deathsBeforeNextSequence.size() - 1)];
}

bool NightmareController::ShouldExpediateNightmares(int currentNightmareIndex) {
    // One major boss beaten makes number 1 due, two make number 2 due, however few the deaths. The
    // story flag makes any number due.
    return Story::expediateNightmares || SaveManager::GetMajorBossDefeatedCount() >= currentNightmareIndex;
}

void NightmareController::ExpediateNightmares() { Story::expediateNightmares = true; }
// A nightmare without an entry reads as -1, and so counts as not played.
bool NightmareController::HasNightmarePlayed(const std::string& aNightmare) { return SaveManager::GetInt("NightmarePlayed." + aNightmare, -1) == 1; }

// ---- Falling asleep. ----

void NightmareController::SpawnAndStartNightmare(const std::string& aNightmareScene) {
    // Before FlashbackScene3 the cover gets no timer and stays until FadeInScreen removes it.
    CoverScreen(aNightmareScene == "FlashbackScene3");
    Scenes::Add(aNightmareScene);
    isDreaming = true;
    currentNightmareScene = aNightmareScene;
    GameController::EnableInventory(false);
    EnableStartingMusicAreas(false);
}

void NightmareController::CoverScreen(bool staysUntilShown) {
    if (!backupScreenBlack) return;
    // Hung on the camera, the cover moves along with it and keeps the view black.
    backupScreenBlack->SetParent(SceneCamera::mainCameraTransform);
    backupScreenBlack->SetLocalPosition({0, 0, 10});
    backupScreenBlack->SetActive(true);
    // Otherwise the cover goes by itself after a while.
    if (staysUntilShown) return;
    After(3, [this] {
        // While a dream's first words are read, the black stays behind them. That dream removes it.
        if (backupScreenBlack && !DialogManager::IsDialogRunning()) backupScreenBlack->Destroy();
    });
}

void NightmareController::FadeInScreen() {
    ScreenEffects::FadeInScreenInstant();
    if (me && me->backupScreenBlack) me->backupScreenBlack->Destroy();
}

void NightmareController::EnableStartingMusicAreas(bool enable) {
    for (const Ref<PlayMusicTriggerArea>& each : disableMusicAreas) {
        if (each) each->SetEnabled(enable);
    }
}

// ---- Waking. ----

void NightmareController::WakeFromNightmare() {
    // A player who dies in his dream wakes by that: what would have ended it comes too late.
    if (me && ScenePlayer::player && std::exchange(me->isDreaming, false)) me->Wake();
}

// RememberAsPlayed has to run before CheckNightmareAchievement, or the nightmare just ended
// wouldn't count. WaitToDestroyNightmare returns at its first wait, so the steps after it run at
// once while the dream's scene is still loaded.
void NightmareController::Wake() {
    RememberAsPlayed();
    ScenePlayer::playerControl->EnablePlayerDodge(true);
    GameController::EnableInventory(true);
    GameController::ShowUi(true);
    DialogManager::SetAllowTextSkip(true);
    ScenePlayer::player->ChangeLayer(0);
    PlacePlayer();
    PartnerManager::SpawnCurrentPartners();
    ScreenEffects::ChangeColorImmediate(respawnColorCurve, 1);
    ScreenEffects::ChangeBackgroundColorImmediate(respawnBgColor);
    SaveManager::IncrementNightmareCount();
    AudioManager::EnableMusicChange(true);
    ScreenEffects::ClearColorCurvePriority();
    DialogManager::CancelAllDialog();
    WaitToDestroyNightmare();
    EnableStartingMusicAreas(true);
    CheckNightmareAchievement();
}

void NightmareController::RememberAsPlayed() {
    SaveManager::SetInt("NightmarePlayed." + currentNightmareScene, 1);
    if (genericScenePlaying) {
        Story::playerNightmare = Story::playerNightmare + 1;
        // The next count starts here: with 7 deaths now and an entry of 3, the next numbered
        // nightmare is due at 10.
        SaveManager::SetInt("LastGenericNightmareDeathCount", SaveManager::GetDeathCount());
    }
    SaveManager::SetPlayerIsDead(false);
}

// The bed is used if no other place was set for this death, or if that place is the bed itself.
// Otherwise the player goes to the set place, with 1 health if it is wakeFromKoPoint. Whichever is
// used becomes the new spawn point; with neither, he stays where he is.
void NightmareController::PlacePlayer() {
    if (!bed) bed = Object::FindAny<RespawnBed>();
    const Ref<SpawnPoint> place = SaveManager::GetDeathSpawnPoint();
    if (bed && (!place || &*place == &*bed)) {
        bed->TriggerImmediatNightmareWake();
        return SaveManager::SetSpawnPoint(bed);
    }
    AudioManager::StopMusic();
    GameController::EndCurrentJoystickMovement();
    if (!place) return;
    if (place == wakeFromKoPoint) {
        place->MovePlayerAndCameraToSpawn();
        ScenePlayer::player->SetHealthQuiet(1);
    } else {
        place->SpawnPlayer();
    }
    ScenePlayer::playerControl->WakeFromKo(2);
    SaveManager::SetSpawnPoint(place);
}

Routine NightmareController::WaitToDestroyNightmare() {
    co_await Seconds(1);
    // The name is read after the wait, so currentNightmareScene must still hold the nightmare that
    // has just ended.
    Scenes::Remove(currentNightmareScene);
}

void NightmareController::CheckNightmareAchievement() {
    // This list is fixed and doesn't follow genericSceneCount, so a further nightmare counts only
    // once it is added here.
    const std::array<const char*, 4> all{nightmareBeastNightmare, "FlashbackScene1", "FlashbackScene2", "FlashbackScene3"};
    if (std::ranges::all_of(all, HasNightmarePlayed)) AchievementController::UnlockAchievement(AchievementController::GetAllFlashbacks);
}

REGISTER_COMPONENT(NightmareController, FIELDS(genericSceneCount, deathsBeforeNextSequence, bed, wakeFromKoPoint, respawnColorCurve, respawnBgColor,
                                               disableMusicAreas, backupScreenBlack))
