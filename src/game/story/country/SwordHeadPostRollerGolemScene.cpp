/*
 * Waits for the golem's end and then leads the sword head's talk up to the gift of the bulb.
 * AwaitGolemsEnd has the NPC play the scene, and StartScene takes over control and camera and
 * registers GiveBulb with the dialog. GetNextPoint branches on the story so far, while custom
 * actions run the search for the bulb. GiveBulb ends the scene, records the victory and hands over
 * the item; FinishGiving makes the sword head interactive again.
 */
#include "game/story/country/SwordHeadPostRollerGolemScene.h"

#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/creatures/RollerGolem.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DisableContainer.h"

void SwordHeadPostRollerGolemScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "SwordHeadPostRollerGolemScene";
    // GetNextPoint branches from this key, so the two have to match.
    startingDialogKey = "afterFight";
}

void SwordHeadPostRollerGolemScene::FirstFrame() {
    Base::FirstFrame();
    AwaitGolemsEnd();
}

// In a fight the sword head has noticed the player long ago, so noticing him can't start this scene. Whoever left the game right
// after his victory finds no golem when he is back, and hears this as soon as he comes near.
Routine SwordHeadPostRollerGolemScene::AwaitGolemsEnd() {
    while (rollerGolem || (npc && !npc->IsNoticedPlayer())) co_await Seconds(0.5f);
    // The wait also ends without an NPC, as soon as the golem is gone.
    if (npc) npc->PlayScene(this);
}

bool SwordHeadPostRollerGolemScene::CanPlayScene() { return Base::CanPlayScene() && !rollerGolem; }

void SwordHeadPostRollerGolemScene::StartScene() {
    if (!CanPlayScene()) return;
    // His shouts and notice lines from the fight would otherwise run into this talk.
    npc->CancelMyDialogs();
    npc->ClearNoticeDialogGroup();
    // Takes back the distance of 999 that SwordHeadRollerGolemScene sets for the fight.
    DialogManager::ClearOverrideBubbleOffscreenDistance();
    ScenePlayer::EnablePlayerControl(false, this);
    // The player may still look where the golem fell.
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->FacePosition(npc->Position());
    SceneCamera::SetCameraTarget(cameraTarget);
    if (noSlashArea) Instantiate(noSlashArea, npc->Position(), {}, npc->object);
    Base::StartScene();
    DialogManager::AddActionTrigger({this, &Self::GiveBulb});
}

NextPoint SwordHeadPostRollerGolemScene::GetNextPoint(const std::string& point) {
    const auto stepDown = [this] { DialogManager::AddActionTrigger({this, [this] { npc->GetMainSpriteRenderer()->sortingLayer = "Default"; }}); };
    // Climbing down is an extra point in between; both ways meet again at afterFight2.
    if (point == "afterFight") return getDownFromPipe ? "afterFightGetDown" : "afterFight2";
    if (point == "afterFightGetDown") {
        return {"afterFight2", [this] { DialogManager::AddActionTrigger({this, [this] { ResetAnimTrigger("returnToIdle"); }}); }};
    }
    if (point == "afterFight2") {
        // Two golems killed still lead to the noKillRobots line, three to the other one.
        const bool killedRobots = SaveManager::GetInt("SwordGolemsKilled", 0) >= 3;
        return {killedRobots ? "afterFight2didKillRobots" : "afterFight2noKillRobots", stepDown};
    }
    if (point == "afterFight2didKillRobots" || point == "afterFight2noKillRobots") {
        // After three kills and Riviz's talk about the dark, the way is afterFight2didKillRobots,
        // its Transition, askForLightbulb. Without that talk it is askForNothing, and no point
        // follows either of these two.
        return Story::rivizTalkedAboutDark ? NextPoint(point + "Transition") : NextPoint("askForNothing");
    }
    if (point == "afterFight2didKillRobotsTransition" || point == "afterFight2noKillRobotsTransition") return "askForLightbulb";
    return {};
}

void SwordHeadPostRollerGolemScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "jumpCutToBulbSearch") {
        ResetAnimTrigger("returnToIdle");
        // The search is set up within the jump cut, so that nobody is seen moving to his new
        // place.
        ScreenEffects::DoJumpCut(2, {this, &Self::Rummage}, {});
    } else if (anAction == "holdBulb") {
        HoldInHand(bulbSprite);
    }
}

void SwordHeadPostRollerGolemScene::Rummage() {
    rummageContainer->EnableChildren();
    npc->SetPosition(rummageJumpPoint->Position());
    // Both have to be in place before the player is turned, as the direction depends on the two
    // positions.
    BringPlayer();
    ScenePlayer::playerControl->FacePosition(npc->Position());
    SetAnimTrigger("rummage");
}

void SwordHeadPostRollerGolemScene::BringPlayer() {
    if (!playerPoint) return;
    // Kept from before the move, because the partners' jump needs the place he came from.
    const Vector3 before = GetPlayer()->Position();
    GetPlayer()->SetPosition(playerPoint->Position());
    PartnerManager::JumpPartnersImmediately(before, 1.2f);
}

void SwordHeadPostRollerGolemScene::HoldInHand(Ref<Sprite> sprite) {
    const Ref<Object> prop = npc->GetMainSpriteRenderer()->object->Child("Prop");
    // Without the prop the scene goes on, and he just holds nothing visible.
    if (!prop) return Log::Error("Could not find prop sprite renderer!: " + npc->object->Describe() + " has no child \"Prop\".");
    prop->Get<SpriteRenderer>()->sprite = sprite;
}

void SwordHeadPostRollerGolemScene::GiveBulb() {
    // The scene may already be over when the dialog sets this off.
    if (isPlaying) EndScene();
    SceneCamera::SetCameraTargetToPlayer();
    npc->SetAnimTrigger("returnToIdle");
    AudioManager::PlaySound(pickupSound);
    // Empties his hand, as the bulb now goes to the player.
    HoldInHand(nullptr);
    // From now on SwordHeadNPC answers with his question pool, unless that is disabled there.
    npc->SetCharacterInt("PostRollerBossScene", 1);
    Story::defeatedRollerBoss = true;
    AchievementController::UnlockAchievement(AchievementController::GetBestLantern);
    // With no item to hold up there is no callback to wait for, so it finishes at once.
    if (!lightbulbItem) return FinishGiving();

    InventoryManager::GainItem(lightbulbItem);
    ScenePlayer::playerControl->HoldItem(lightbulbItem, {this, &Self::FinishGiving});
    ScenePlayer::EnablePlayerControl(true, this);
}

void SwordHeadPostRollerGolemScene::FinishGiving() {
    ScenePlayer::EnablePlayerControl(true, this);
    // The fight's scene turned this off. With an item it stays off until the player is done
    // holding it up.
    npc->canInteract = true;
}

REGISTER_COMPONENT(SwordHeadPostRollerGolemScene,
                   FIELDS(rollerGolem, getDownFromPipe, lightbulbItem, pickupSound, rummageContainer, cameraTarget, rummageJumpPoint, playerPoint, bulbSprite,
                          noSlashArea))
