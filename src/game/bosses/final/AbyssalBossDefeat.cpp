/*
 * Plays the final boss's end, from the last blow to the loading of the next scene. Kill shuts the
 * fight down, saves the scene that follows and starts Die, which moves the boss away and then
 * branches by ending. EndAlone goes through its lines, the player's slash and the load in one
 * routine. EndWithFriends stops once the DeathSword animation has begun; DeathSwordImpact throws
 * the player, and DeathSwordAnimEnd goes on to LeaveForRescue, which loads the scene.
 */
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Log.h"
#include "engine/core/Objects.h"
#include "engine/physics/Collider.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/DistantSwordFall.h"
#include "game/bosses/final/SealedWorldLightning.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/NextScene.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/save/SaveManager.h"
#include "game/world/looks/ChangeLayerIfCloser.h"

namespace {
// One spoken line: its number completes the dialog key, and the seconds are the wait before the
// next line.
struct Line {
    int number;
    float seconds;
};
}

void AbyssalBoss::Kill() {
    // Works once, and only while the boss is running. A second pass would start a second Die
    // beside the first, with its own lines and its own scene load.
    if (!killOnce || !IsRunning()) return;
    killOnce = false;
    DisableFight();
    // Nothing may kill the player any more: the story would lose its end.
    EndCharge();
    DestroyWhatFlies();
    for (const Ref<EnemyAttackArea>& each : object->GetAllBelow<EnemyAttackArea>(true)) each->object->SetActive(false);
    ScenePlayer::player->hittable = false;

    SealedWorldLightning::StopRandomLightning();
    AudioManager::StopMusic();
    // The player doesn't get control back in these endings. Where he has to move, SetForceMovement
    // moves him.
    ScenePlayer::EnablePlayerControl(false, this);
    // The hearts would lie over its last words.
    GameController::ShowUi(false, this);
    if (anim) anim->speed = 1;
    AudioManager::SetCustomParameter("musicPitch", 1);
    // Asked once and handed to Die, so that the saved scene and the ending that is played can't
    // differ. Both endings load the scene that is saved here.
    const bool isAlone = SaveManager::IsNoFriendsEnding();
    // Whoever quits during its last words, or in the long dark after them, has won all the same.
    SaveManager::SetCurrentScene(isAlone ? postKillNoFriendsScene : postKillFriendsScene);
    SaveManager::SetSpawnPointByName(isAlone ? "" : "PostAbyssBossSpawn");
    Die(isAlone);
}

// The part both endings share: the boss leaps away, the two turn to each other, and its death
// begins with a flash. The waits set the pace, and each step counts on the one before having had
// its time.
Routine AbyssalBoss::Die(bool isAlone) {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    if (anim) anim->CrossFade("Idle", 0.2f);
    hero->SetBound(false);
    co_await Seconds(transitionTime);
    constexpr float LeapDistance = 40;
    const Vector2 away = Vector2(Position() - hero->Position()).Normalized();
    // The leap goes along the line from the player through the boss, to a point 40 away from the
    // player. With him at (0, 0) and the boss at (3, 4), the direction is (0.6, 0.8) and the goal
    // (24, 32).
    JumpAway(Vector3(Vector2(hero->Position()) + away * LeapDistance));
    hero->SetBound(false);
    hero->SetWalkSoundsEnabled(false);
    co_await Seconds(1);
    // Only after the wait, since the boss's position is read here once and has to be the one it
    // leapt to.
    hero->FacePosition(Position());
    // Raised for good: no fight follows in which the old speed would be needed.
    facePlayerSpeed *= 3;
    FacePlayer();
    co_await Seconds(3);

    if (anim) anim->CrossFade("Death1");
    ScreenEffects::FlashScreen();
    AudioManager::PlaySound(flashSound);
    DisableLayerChangers();
    // Only the ending with friends changes the arena. The swap falls together with the flash,
    // which draws the eye away from it.
    if (!isAlone) {
        if (endObjects) endObjects->SetActive(true);
        Objects::Destroy(destroyOnDeathSceneFlash);
        if (groundObjectParent) groundObjectParent->Destroy();
        DropDistantSwords();
        vibrateScreen = true;
    }
    // As triggers they no longer block anyone, so the player can walk up to the boss in EndAlone.
    for (const Ref<Collider>& each : allColliders) each->isTrigger = true;
    co_await Seconds(3);
    if (isAlone) EndAlone();
    else EndWithFriends();
}

Routine AbyssalBoss::EndAlone() {
    static constexpr Line lines[]{{1, 3}, {2, 3},  {3, 2},  {4, 3},  {5, 2},     {6, 2},  {7, 2},  {8, 2},
                                  {9, 3}, {10, 3}, {11, 2}, {12, 2}, {13, 3.5f}, {14, 2}, {15, 3}, {16, 2}};
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    // Most fights end where the arena does, and its rim would hold him up.
    hero->Get<Collider>()->isTrigger = true;
    for (const Line& line : lines) {
        // The player walks towards the boss while it pleads.
        if (line.number == 3) hero->SetForceMovement({0, 0.15f, 0});
        if (line.number == 14) hero->ClearForceMovement();
        SayDialog("abyssalDeathNoFriends1." + std::to_string(line.number));
        co_await Seconds(line.seconds);
    }
    hero->SetPlayerAnimState("NoFriendsFinalSlash");
    // Gives the slash time to reach its blow. The flash and the sound below have to fall on it, so
    // this wait belongs to the length of the animation.
    co_await Seconds(1.75f);
    DialogManager::CancelAllDialog();
    ScreenEffects::FlashScreen();
    AudioManager::PlaySound(noFriendsFinalSlashSound);
    // Two frames pass so that the flash can be seen before the fade to black sets in.
    co_await EndOfFrame();
    co_await EndOfFrame();
    ScreenEffects::FadeOutScreen(99);
    co_await Seconds(10);
    // Has to be set before the load, as it concerns the scene that is about to come.
    GameSystem::SetFadeInOnSceneLoad(false);
    NextScene::Load(postKillNoFriendsScene);
}

// Speaks six lines in 18.5 seconds and then leaves the rest to the DeathSword animation. No scene
// is loaded here; that happens in LeaveForRescue.
Routine AbyssalBoss::EndWithFriends() {
    static constexpr Line lines[]{{1, 3}, {2, 3}, {3, 3}, {4, 3}, {5, 3}, {6, 3.5f}};
    for (const Line& line : lines) {
        SayDialog("abyssalDeathWithFriends1." + std::to_string(line.number));
        co_await Seconds(line.seconds);
    }
    // They would hide the sky, from which the sword falls.
    if (npc) npc->StopAsynchDialogs();
    if (anim) anim->CrossFade("DeathSword");
}

void AbyssalBoss::DeathSwordImpact() {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    hero->SetPlayerAnimState("Player3dFall");
    // This pushes him along while he falls. Nothing clears it afterwards, as the scene is left
    // soon after.
    hero->SetForceMovement({1, 0, 5});
    AudioManager::PlaySound(giantSwordImpactSound);
}

void AbyssalBoss::DeathSwordAnimEnd() {
    Log::Message("DeathSwordAnimEnd");
    LeaveForRescue();
}

Routine AbyssalBoss::LeaveForRescue() {
    ScreenEffects::FadeOutScreen(0.9f);
    if (endObjects) endObjects->SetActive(false);
    co_await Seconds(5);
    NextScene::Load(postKillFriendsScene);
}

// Without an npc the line is left out, but the callers still wait their seconds, so the ending
// keeps its length.
void AbyssalBoss::SayDialog(const std::string& aDialogKey) {
    if (npc) npc->SayDialogUiAsynch(aDialogKey);
}

void AbyssalBoss::DisableLayerChangers() {
    for (const Ref<ChangeLayerIfCloser>& each : object->GetAllBelow<ChangeLayerIfCloser>()) each->scriptEnabled = false;
}

// Lets the swords in the distance fall by adding a DistantSwordFall to each one's "Sprite" child;
// swords without such a child stay as they are. The flag is cleared on the first call, because a
// second one would add the component twice.
void AbyssalBoss::DropDistantSwords() {
    if (!std::exchange(dropSwordsOnce, false)) return;
    if (groundMask) groundMask->SetActive(true);
    for (const Ref<Object>& parent : distantSwordParents) {
        if (!parent) continue;
        for (const Ref<Object>& sword : parent->Children()) {
            if (const Ref<Object> sprite = sword->Child("Sprite")) sprite->Add<DistantSwordFall>();
        }
    }
}
