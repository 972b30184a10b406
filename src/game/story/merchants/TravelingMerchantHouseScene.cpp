/*
 * Plays the night in the merchant's house, from the dark room to the talk on the couch. FirstFrame
 * hides what must not be seen yet, StartScene takes control from the player, and GetNextPoint
 * leads the talk. Actions named by the dialog turn on the light and cut to the couch, where
 * JumpToCouch brings the hidden things back. EndScene lets the player go and records the scene in
 * the story; `hasHadArmorTalk` makes sure that leaving early doesn't skip the talk about the
 * armour.
 */
#include "game/story/merchants/TravelingMerchantHouseScene.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/core/camera/ChangeColorCurvesArea.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/conditions/DisableContainer.h"
#include "game/world/things/PlayerAnimationInteraction.h"

void TravelingMerchantHouseScene::FirstFrame() {
    Base::FirstFrame();
    // Once the scene is over, or can't take place, the room stays as it was built, with teapot and
    // armour in view.
    if (SaveManager::IsRivizInShattered() || Story::merchantHouseStalkScene) return;
    teapot->SetActive(false);
    // The sprite has to be kept before it is cleared, as JumpToCouch puts this very one back.
    stolenArmorSprite = stolenArmor->sprite;
    stolenArmor->sprite = nullptr;
    if (couchInteraction) couchInteraction->OnDisengage({this, &Self::OnLeaveCouch});
}

void TravelingMerchantHouseScene::StartScene() {
    if (!CanPlayScene()) return;
    ScenePlayer::EnablePlayerControl(false, this);
    // He starts from wherever the player is, so the scene doesn't depend on where in the room it
    // was set off.
    npc->SetPosition(GetPlayer()->Position());
    SetAnimTrigger("init");
    Base::StartScene();
}

// ---- The talk. ----

NextPoint TravelingMerchantHouseScene::ArmorPoint() {
    // The armour may have been earned already: gained from the shop talk, or only the meal done.
    // Any other state gives the plain offer.
    switch (Story::flamingo) {
        case FlamingoMeal::ArmorGained: return "canHaveArmorAlreadyDoneShop";
        case FlamingoMeal::HasEaten: return "canHaveArmorAlreadyDone";
        default: return "canHaveArmor";
    }
}

NextPoint TravelingMerchantHouseScene::TalkAboutArmor() {
    // Only the name is taken from ArmorPoint, to join it with the change that marks the talk as
    // held.
    return {ArmorPoint().point, [this] { hasHadArmorTalk = true; }};
}

NextPoint TravelingMerchantHouseScene::GetNextPoint(const std::string& point) {
    if (point == "houseAttackScene") return Story::rivizTalkedAboutArmor ? "houseAttackSceneRivizPlan" : "houseAttackSceneNoPlan";
    if (point == "houseAttackSceneRivizPlan" || point == "houseAttackSceneNoPlan") {
        // Answer 1 goes straight to the armour. Any other asks about the knife first, and only
        // then is the way out watched, since the talk about the armour is still to come.
        if (GetNPC()->GetCharacterOptionResult(point) == 1) return TalkAboutArmor();
        return {"whyKnifePoint", [this] {
                    npc->SetCharacterInt("AskWhyKnifePoint", 1);
                    leaveEarlyCheck->OnPlayerEnter({this, &Self::LeaveBeforeArmorTalk});
                }};
    }
    if (point == "whyKnifePoint" || point == "leaveBeforeArmorTalk") return TalkAboutArmor();
    return {};
}

void TravelingMerchantHouseScene::LeaveBeforeArmorTalk() {
    // The exchange tests and sets in one step. It returns if the talk was held, and a second entry
    // into the area can't start the line again.
    if (std::exchange(hasHadArmorTalk, true)) return;
    ScenePlayer::EnablePlayerControl(false, this);
    SayDialog("leaveBeforeArmorTalk");
    // Queued behind the line instead of called at once, so that he can't walk off while it is
    // being said.
    DialogManager::AddActionTrigger({this, [this] { ScenePlayer::EnablePlayerControl(true, this); }});
}

// ---- What happens. ----

void TravelingMerchantHouseScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "lightsOn") LightsOn();
    else if (anAction == "jumpToCouch") ScreenEffects::DoJumpCut(3, 0.25f, {this, &Self::JumpToCouch}, {});
    else if (anAction == "playerIdle") ScenePlayer::playerControl->TriggerPlayerAnimation("continue");
    else if (anAction == "rivizIdle") rivizOnCouch->SetExpression("idle");
}

void TravelingMerchantHouseScene::LightsOn() {
    SetAnimTrigger("lightsOn");
    // Riviz has an animator of her own, so she needs the trigger as well to react together with
    // the merchant.
    rivizStealing->GetNpcAnimator()->SetTrigger("lightsOn");
    lightsOnDisable->DisableChildren();
    ScreenEffects::ChangeColorImmediate(lightsOnColor, 1);
    AudioManager::PlaySound(lightsOnSound);
}

void TravelingMerchantHouseScene::JumpToCouch() {
    // Two objects play Riviz: the one who steals goes, and the one on the couch takes over in the
    // same cut.
    rivizStealing->object->Destroy();
    rivizOnCouch->object->SetActive(true);
    rivizOnCouch->SetExpressionImmediate("shock");
    ScenePlayer::playerControl->HidePlayer(false);
    teapot->SetActive(true);
    stolenArmor->sprite = stolenArmorSprite;

    // The couch holds the player from here on.
    ScenePlayer::EnablePlayerControl(true, this);
    // Sitting down comes before the lock. He then can't get up until EndScene allows it, although
    // the controls are his again.
    couchInteraction->DoAnimationInteraction();
    couchInteraction->SetCanDisengage(false);

    // The point is optional; without it he keeps his place and only changes his pose.
    if (merchantJumpPoint1) npc->SetPosition(merchantJumpPoint1->Position());
    SetAnimTrigger("continue");
    npc->FaceDirection(Direction::Down);
    if (npc->dialogOverrideTarget) npc->dialogOverrideTarget->SetLocalPosition({});
    // The player has just been moved, and a camera that glided after him would give the cut away.
    SceneCamera::InstantJumpCameraToPlayer();
}

void TravelingMerchantHouseScene::EndScene() {
    ScenePlayer::EnablePlayerControl(true, this);
    // This opens the way to OnLeaveCouch, which runs when he gets up and not when the talk ends.
    couchInteraction->SetCanDisengage(true);
    npc->canInteract = true;
    if (const Ref<Collider> body = npc->Get<Collider>()) body->SetEnabled(true);
    // From now on FirstFrame skips its preparations, and the travelling merchant may offer his
    // option 4 if the flamingo has eaten.
    Story::merchantHouseStalkScene = true;
    ScreenEffects::ClearColorCurvePriority();
    if (livingRoomColorCurve) livingRoomColorCurve->object->Destroy();
    Base::EndScene();
}

// Gives the camera back to the player and makes Riviz someone to talk to, with a scene of her own.
// She can't be addressed earlier, while he still sits beside her.
void TravelingMerchantHouseScene::OnLeaveCouch() {
    SceneCamera::SetCameraTargetToPlayer();
    rivizOnCouch->SetLookAtTarget(true);
    rivizOnCouch->SetScene(postRivizScene);
    rivizOnCouch->canInteract = true;
}

REGISTER_COMPONENT(TravelingMerchantHouseScene,
                   FIELDS(lightsOnColor, lightsOnDisable, lightsOnSound, stolenArmor, rivizStealing, rivizOnCouch, teapot, merchantJumpPoint1, couchInteraction,
                          postRivizScene, livingRoomColorCurve, leaveEarlyCheck),
                   OPERATIONS(DisableLeaveBeforeArmorTalk))
