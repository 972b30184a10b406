#include <algorithm>

#include "engine/audio/Mixer.h"
#include "engine/core/Scenes.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/scenes/PlayerDeathScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/NextScene.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void GameController::SetPlayerDeathScene(Ref<PlayerDeathScene> aDeathScene) {
    if (gameController) gameController->playerDeathScenes.push_back(aDeathScene);
}

void GameController::RemovePlayerDeathScene(Ref<PlayerDeathScene> aDeathScene) {
    if (!gameController) return;
    auto& scenes = gameController->playerDeathScenes;
    const auto found = std::find(scenes.begin(), scenes.end(), aDeathScene);
    if (found != scenes.end()) scenes.erase(found);
}

void GameController::ClearPlayerDeathScenes() {
    if (gameController) gameController->playerDeathScenes.clear();
}

Ref<PlayerDeathScene> GameController::GetPlayableDeathScene() {
    if (!gameController) return nullptr;
    int bestPriority = -9999;
    Ref<PlayerDeathScene> best;
    for (const Ref<PlayerDeathScene>& each : gameController->playerDeathScenes) {
        if (!each || each->GetPriority() <= bestPriority) continue;
        bestPriority = each->GetPriority();
        best = each;
    }
    // If that one can't be played now, no other takes its place: the player dies as usual. One that is switched off would never
    // come to its end.
    return best && best->IsRunning() && best->CanPlayScene() ? best : nullptr;
}

bool GameController::ShouldFlashOnLastHit() {
    const Ref<PlayerDeathScene> scene = GetPlayableDeathScene();
    return !scene || scene->ShouldFlashScreen();
}

bool GameController::ShouldPlayDeathSound() {
    const Ref<PlayerDeathScene> scene = GetPlayableDeathScene();
    return !scene || scene->ShouldPlayDeathSound();
}

bool GameController::ShouldStopMusicOnDeath() {
    const Ref<PlayerDeathScene> scene = GetPlayableDeathScene();
    return !scene || scene->ShouldStopMusic();
}

bool GameController::HandlePlayerDeath() { return gameController->SystemHandlePlayerDeath(); }

bool GameController::SystemHandlePlayerDeath() {
    if (wayOut >= WayOut::Death) return false;
    // A warp that he has touched is off, also when the death scene lets him live.
    if (std::exchange(wayOut, WayOut::None) == WayOut::Warp) Scenes::DropLoads();
    const Ref<PlayerDeathScene> scene = GetPlayableDeathScene();
    if (!scene || scene->DoesPlayerDie()) {
        SaveManager::SetPlayerIsDead(true);
        SaveManager::IncrementDeathCount();
    }
    if (ShouldStopMusicOnDeath()) AudioManager::StopMusic();
    HideInvetory();
    playerKilledEvent.Raise();
    playerNoSlashAreaIntersections.clear();

    bool destroysPlayer = true;
    if (scene) {
        destroysPlayer = scene->ShouldDestroyPlayer();
        scene->PlayDeathScene();
    } else {
        SystemFadeOutAndRespawnPlayer(afterDeathWaitTime);
    }
    if (Story::regainPartners) MovePartnersToRegainScene();
    return destroysPlayer;
}

/// Mutes the sounds of the scene, where the fight goes on while the screen is black.
static void SilenceWorld() {
    const Ref<Mixer> mixer = AudioManager::GetAudioMixer();
    const Ref<MixerSnapshot> silence = mixer ? mixer->Snapshot("Unconscious") : nullptr;
    if (silence) silence->TransitionTo(1);
}

void GameController::FadeOutAndRespawnPlayer(float aWaitTime) { gameController->SystemFadeOutAndRespawnPlayer(aWaitTime); }

Routine GameController::SystemFadeOutAndRespawnPlayer(float aWaitTime) {
    if (!Leave(WayOut::Death)) co_return;
    co_await Seconds(aWaitTime);
    FadeOutScreen(afterDeathFadeDuration);
    SilenceWorld();
    // The last warp may have switched off the fade-in. After a death the next scene always fades in.
    GameSystem::SetFadeInOnSceneLoad(true);
    asyncRespawn = Scenes::LoadInBackground(SaveManager::GetDeathSpawnScene(), true);
    co_await Seconds(afterDeathAfterFadeTime);
    SaveRespawnValues();
    AudioManager::ClearAudioMixerSnapshot();
    SpawnPlayerAtDeathRespwanPoint();
    co_await Until([this] { return !asyncRespawn; });
    // Still here: a place that can't be read must not leave him in the dark either.
    LoadScene(Scenes::ActiveName());
}

void GameController::SaveRespawnValues() {
    const bool wakesHealed = Story::bunHealingActive || SaveManager::GetDeathSpawnScene() == "SurrealShatteredArea";
    SaveManager::SetCurrentHealth(wakesHealed ? SaveManager::GetMaxHealth() : 1);
    SaveManager::SetPainkillersActive(false);
}

void GameController::SpawnPlayerAtDeathRespwanPoint() {
    if (asyncRespawn) {
        asyncRespawn->Allow();
    } else if (!Scenes::Load(SaveManager::GetDeathSpawnScene())) {
        // A place that doesn't exist must not leave him in the dark: he wakes where he died.
        LoadScene(Scenes::ActiveName());
    }
}

void GameController::MovePartnersToRegainScene() {
    for (const std::string& name : PartnerManager::GetCurrentPartnerNames()) {
        SaveManager::SetInt("PartnerRegain." + name, 1);
        const bool knowsPlayerReturns = SaveManager::KnowsPlayerIsImmortal(name) > 0;
        PartnerManager::PartnerSayAsynch(name, knowsPlayerReturns ? "playerDeathDialogAsynch" + std::to_string(RandomTools::RandomIntInclusive(1, 5))
                                                                  : "playerDeathDialogAsynch_immortalUnknown");
    }
    PartnerManager::ClearPartners();
}

bool GameController::Leave(WayOut way) {
    if (way <= wayOut) return false;
    if (IsLeaving()) Scenes::DropLoads();
    wayOut = way;
    return true;
}

void GameController::QuitToTitle() {
    const bool isDead = wayOut == WayOut::Death || !player || player->health <= 0;
    if (!Leave(WayOut::Quit)) return;
    // What was going on is over: nobody wakes from his death any more, and no hit holds time. But he has died, and wakes
    // when the game goes on.
    if (isDead) SaveRespawnValues();
    gameController->StopRoutines();
    gameController->timeStop.End();
    gameController->SystemQuitToTitle();
    GameSystem::SavePlaytimeInSeconds();
}

Routine GameController::SystemQuitToTitle() {
    FadeOutScreen(99);
    // Nor is anybody lifted out of this dark.
    screenFadeRederer->order = 30000;
    GameSystem::SetFadeInOnSceneLoad(true);
    ChangeColorImmediate(neutralColorCurve, 1);
    ShowUi(false);
    // In a view with depth words lie over the picture, and so over its black.
    if (DialogManager::perspectiveDialogCamera) DialogManager::perspectiveDialogCamera->SetEnabled(false);
    EnablePlayerControl(false);
    AudioManager::MuteMusic(0);
    const Ref<SceneLoad> title = Scenes::LeaveFor("TitleScreen");
    // However slow time was when he left.
    co_await RealSeconds(2);
    if (title) title->Allow();
    co_await Until([title] { return !title; });
    // Still here: the title can't be read.
    NextScene::Load("TitleScreen");
}
