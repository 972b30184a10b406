/*
 * Plays the talk between the two phases and then restarts the fight. StartScene takes control and
 * turns the player to the boss, and the dialog action registers StartBossFight. That gives control
 * back and starts the music at once, but wakes the boss after phase2WarmupTime.
 */
#include "game/bosses/bun/TutorialBunBossScene2.h"

#include "engine/data/Register.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"

void TutorialBunBossScene2::StartScene() {
    if (!CanPlayScene()) return;
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->FacePosition(boss->Position());
    ScenePlayer::player->hittable = true;
    Base::StartScene();
}

void TutorialBunBossScene2::PerformCustomAction(const std::string& anAction) {
    if (anAction == "startBossFightOnDialogEnd") DialogManager::AddActionTrigger({this, &TutorialBunBossScene2::StartBossFight});
}

void TutorialBunBossScene2::StartBossFight() {
    // A second trigger would start the music and the delayed second phase again.
    if (!std::exchange(startFightOnce, false)) return;
    ScenePlayer::EnablePlayerControl(true, this);
    ScenePlayer::player->hittable = true;
    boss->StartFightMusic();
    After(phase2WarmupTime, [this] {
        boss->aggro = true;
        boss->EnableFight();
        boss->SayPhase2Dialogs();
    });
}

REGISTER_COMPONENT(TutorialBunBossScene2, FIELDS(boss, phase2WarmupTime))
