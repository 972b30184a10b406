#include "game/companions/alice/BunSister.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void BunSister::FirstFrame() {
    Base::FirstFrame();
    anim = GetNpcAnimator();
}

Ref<Animator> BunSister::GetNpcAnimator() {
    if (!anim) anim = object->GetBelow<Animator>();
    return anim;
}

void BunSister::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    GetNpcAnimator()->CrossFade("Idle");
    // She runs past who stands in her way, and doesn't push him along.
    EnableCollider(false);
    Base::NavigatePath(aPath, walkThenRun);
}

void BunSister::OnPathComplete(Ref<WaypointNodePath> aPath) {
    EnableCollider(true);
    Base::OnPathComplete(aPath);
}

void BunSister::Fall() {
    // If she came to the end of her way in the air, she would stop there.
    StopWaypointing();
    Base::Fall();
}

/// From the player to her, in the pictures that show them together. She stands a little to the left of it until she touches him.
static constexpr Vector2 BesidePlayer{-0.55f, 0};
static constexpr float StepAside = 0.8f;

void BunSister::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "comeClose") ComeClose();
    if (anAction == "hugAlice1") {
        StopMoving();
        SetPosition(ScenePlayer::player->Position() + Vector3(BesidePlayer));
        // He goes on looking at her when she has let go.
        ScenePlayer::playerControl->FaceDirection(Direction::Left);
        PlayTogether("HugAlice1", "AbyssHug1");
    }
    if (anAction == "hugAlice2") PlayTogether("HugAlice2", "");
    if (anAction == "hugAlice3") PlayTogether("HugAlice3", "AbyssHug2");
    if (anAction == "AbyssAnim2") After(2, [this] { PlayTogether("AbyssAlice3", "AbyssKick2"); });
}

void BunSister::ComeClose() {
    // As a trigger she walks through everything, the player too.
    if (const Ref<Collider> body = Get<Collider>()) body->isTrigger = true;
    MoveTowardsAndStop(ScenePlayer::player->Position() + Vector3(BesidePlayer - Vector2(StepAside, 0)));
}

void BunSister::PlayTogether(const char* playerState, const char* ownState) {
    ScenePlayer::playerControl->SetPlayerAnimState(playerState);
    if (*ownState) SetAnimState(ownState);
}

void BunSisterPostSadMachineScene::EndScene() {
    SetAnimTrigger(sceneEndAnim);
    Base::EndScene();
}

REGISTER_COMPONENT(BunSister)
REGISTER_COMPONENT(BunSisterPostSadMachineScene, FIELDS(sceneEndAnim))
