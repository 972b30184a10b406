/*
 * Carries the player over by one shift, from his old place to his new one, and applies that shift
 * to the camera and to the partners as well. TriggerStay starts the warp once he is far enough in;
 * WarpFromHere hides the scenery on the side he leaves, and WarpHere shows it on the side he
 * reaches. WarpHere serves partners too, but for them it stops after placing them.
 */
#include "game/world/ways/ExactImmediateWarp.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/Companion.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/camera/CameraAnimArea.h"
#include "game/core/camera/ChangeBackgroundColorArea.h"
#include "game/core/camera/ChangeColorCurvesArea.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/DialogObject.h"
#include "game/world/conditions/DisableContainer.h"

void ExactImmediateWarp::TriggerEnter(Ref<Collider>) {
    // TriggerStay calls Base::TriggerEnter() once the player is well inside.
}

void ExactImmediateWarp::TriggerStay(Ref<Collider> other) {
    if (!warpTo || !CanWarp() || !other->Get<Player>()) return;
    // Touching the edge isn't enough: the centre of the player's collider must be within the
    // bounds. Until then the test is repeated while he stays.
    if (!GetMyCollider()->Bounds().Contains(other->Bounds().center)) return;
    LeaveTalk();
    Base::TriggerEnter(other);
}

/// Whoever walks out on somebody doesn't hear him through the wall. A friend comes along, and so do his words.
void ExactImmediateWarp::LeaveTalk() {
    const Ref<DialogObject> words = DialogManager::GetCurrentTextBubble();
    // While the player has no control, the talk may belong to a scene that moves him, so it goes
    // on.
    if (!words || !words->GetTarget() || !ScenePlayer::PlayerControlEnabled()) return;
    const Ref<Companion> speaker = words->GetTarget()->GetAbove<Companion>();
    if (speaker && speaker->isPartner) return;
    DialogManager::CancelAllDialog();
    SceneCamera::SetCameraTargetToPlayer();
}

void ExactImmediateWarp::WarpFromHere(Ref<Object> anObject) {
    Base::WarpFromHere(anObject);
    EnableScenery(false);
    if (warpEffect && anObject->Get<Player>()) SceneCamera::AttachObjectToCamera(Instantiate(warpEffect));
}

void ExactImmediateWarp::WarpHere(Ref<Object> thing, Ref<Warp> fromWarp) {
    EnableScenery(true);
    // Read before the move, since the camera and the partners need the old place to work out the
    // shift.
    const Vector3 from = thing->Position();
    // From a warp at (10, 0) to one at (50, 0), a player at (10.5, 2) has the offset (0.5, 2) and
    // arrives at (50.5, 2). Without a warp to come from, he arrives in the middle.
    const Vector2 offset = useRelativeOffset && fromWarp ? Vector2(from - fromWarp->Position()) : Vector2();
    thing->SetPosition(Vector2(Position()) + offset);
    // Partners end here. This also keeps TakePartnersAlong, which calls this method for them, from
    // starting over again.
    if (!thing->Get<Player>()) return;

    if (persistWarpAsSpawn) SetAsSpawnPoint();
    const Vector3 to = thing->Position();
    // The same shift as the player's, so he stays at the same spot in the picture.
    if (const Ref<Object> camera = SceneCamera::mainCameraTransform) camera->SetPosition(Vector2(camera->Position() + to - from));
    ChangeLook();
    // Listeners find the player and the camera in place, but the partners still where they were.
    warpEvent.Raise(thing);
    GameController::lastUsedWarp = this;
    GameController::lastUsedFromWarp = fromWarp;
    // Or the trail could stretch across the gap between the two places.
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->ClearPlayerTrail();
    TakePartnersAlong(from, to, fromWarp);
    PartnerManager::StopPartnerCombat();
}

void ExactImmediateWarp::ChangeLook() {
    if (const auto area = immediateBackgroundColorchange) ScreenEffects::ChangeBackgroundColorImmediate(area->backgroundColor);
    if (const auto area = immediateColorCurveChange) ScreenEffects::ChangeColorImmediate(area->colorCurve, area->colorCurvesFactor);
    if (const auto area = immediateCamerachange) SceneCamera::SetCameraAnimState(area->animState, 0);
}

void ExactImmediateWarp::TakePartnersAlong(const Vector3& from, const Vector3& to, Ref<Warp> fromWarp) {
    const Ref<Collider> usable = GetUsableWarpArea();
    for (const Ref<NPC>& partner : PartnerManager::GetCurrentPartnerNPCs()) {
        if (!partner || !partner->ShouldFollowThroughWarp()) continue;
        // If the player goes from (10.5, 2) to (50.5, 2), a partner at (9, 2) is expected at (49,
        // 2).
        const Vector3 old = partner->Position(), expected = old + to - from;
        if (immediateWarpPartner || !usable || usable->Bounds().Contains(expected)) WarpHere(partner->object, fromWarp);
        else partner->SetPosition(usable->Bounds().ClosestPoint(expected));
        PartnerManager::OnPartnerPostWarp(partner->object, old);
    }
}

// Where the player stood before the scene began doesn't matter.
void ExactImmediateWarp::WarpHereAsSpawn() {
    // The base version is called on purpose: the override would also shift the camera and take the
    // partners along.
    if (playerObject) Base::WarpHere(playerObject, this);
    ShowSceneryOnceStarted();
}

// The scenery may be one that switches itself off as the scene starts.
Routine ExactImmediateWarp::ShowSceneryOnceStarted() {
    co_await NextFrame();
    EnableScenery(true);
}

void ExactImmediateWarp::SetWarpEnabled(bool enable) {
    Base::SetWarpEnabled(enable);
    // Shown even when the warp is shut, because a shut warp can't be used to arrive and so would
    // never show it.
    EnableScenery(true);
}

void ExactImmediateWarp::EnableScenery(bool enable) {
    for (const Ref<DisableContainer>& each : objectsToDisable) {
        if (each) each->SetChildrenEnabled(enable);
    }
}

Ref<Collider> ExactImmediateWarp::GetMyCollider() {
    if (!myCollider) myCollider = Get<Collider>();
    return myCollider;
}

Ref<Collider> ExactImmediateWarp::GetUsableWarpArea() {
    if (usableWarpArea) return usableWarpArea;
    const std::vector<Ref<Collider>> all = object->GetAllBelow<Collider>();
    // The result is kept, so colliders added after the first call aren't considered.
    usableWarpArea = all.size() > 1 ? all[1] : GetMyCollider();
    return usableWarpArea;
}

REGISTER_COMPONENT(ExactImmediateWarp, FIELDS(objectsToDisable, useRelativeOffset, immediateColorCurveChange, immediateBackgroundColorchange,
                                              immediateCamerachange, usableWarpArea, warpEffect, immediateWarpPartner))
