#include "game/story/nightmares/NightmareSequence.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/world/ways/SpawnPoint.h"

static const Vector3 FarFromEverything(0, -999);

/// Takes the player out of the scene in which he sleeps before it has its first frame, so that nobody there notices him.
/// Until the dream begins he isn't in its areas either.
void NightmareSequence::Created() {
    if (!nightmareSpawnPoint || !ScenePlayer::player) return;
    ScenePlayer::player->SetPosition(nightmareSpawnPoint->Position() + FarFromEverything);
    if (SceneCamera::mainCameraFollowPlayer) SceneCamera::mainCameraFollowPlayer->JumpInstantly();
}

void NightmareSequence::FirstFrame() {
    if (disableMusicChanging) AudioManager::EnableMusicChange(false);
    if (hideUi) GameController::ShowUi(false);
    if (preNightmareDescriptionText.empty()) return SpawnAtNightmare();
    GameController::ConfirmPlayerSpawned();
    ScenePlayer::EnablePlayerControl(false, this);
    AudioManager::StopMusic();
    AudioManager::PlayAmbience(nullptr);
    // The fade would lie over the words. What covers the screen before a dream lies behind them.
    if (NightmareController::me && NightmareController::me->backupScreenBlack) ScreenEffects::FadeInScreenInstant();
    DialogManager::AddTextDescriptionSequence(preNightmareDescriptionText);
    DialogManager::AddActionTrigger({this, &NightmareSequence::SpawnAtNightmare});
}

void NightmareSequence::SpawnAtNightmare() {
    ScenePlayer::EnablePlayerControl(true, this);
    if (!nightmareSpawnPoint) {
        Log::Error("ERROR: No nightmare spawn point set for: " + GameTools::GetAbsoluteName(object));
        // The player is in the wrong place, but at least not in the dark.
        return NightmareController::FadeInScreen();
    }
    SaveManager::SetSpawnPoint(nightmareSpawnPoint);
    nightmareSpawnPoint->SpawnPlayer();
    KeepPlayerInPlace();
}

/// Places the player a second time: the scene that he sleeps in has just begun, too, and may have moved him.
Routine NightmareSequence::KeepPlayerInPlace() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (!ScenePlayer::player) co_return;
    nightmareSpawnPoint->SpawnPlayer();
    // He dreams alone. Friends who travel with him have begun where he was, and would come after him.
    PartnerManager::DestroyPartnerObjects();
    GameController::ConfirmPlayerSpawned();
    if (ensurePlayerShows) {
        ScenePlayer::EnablePlayerControl(true);
        if (ScenePlayer::playerControl) ScenePlayer::playerControl->HidePlayer(false);
    }
    co_await Seconds(0.5f);
    co_await EndOfFrame();
    NightmareController::FadeInScreen();
}

REGISTER_COMPONENT(NightmareSequence, FIELDS(nightmareSpawnPoint, disableMusicChanging, preNightmareDescriptionText, ensurePlayerShows, hideUi))
