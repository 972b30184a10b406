/*
 * Adds looks, camera and riders to a ride whose movement the base class runs. OnActivate() closes
 * the cart and starts a countdown, Roll() then permits the movement, OnPointReached() turns the
 * cart towards the next point, and EndRide() undoes the changes to camera and sorting and lets the
 * riders off. The flag isVertical picks one of each pair of animations and walls, so it has to be
 * right before ChangeState() or SetOpenState() is called.
 */
#include "game/world/ways/Minecart.h"

#include <cmath>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/AchievementController.h"

void Minecart::FirstFrame() {
    Base::FirstFrame();
    changeSpriteLayers = false;
    // The cart stands still until Roll() sets this.
    elevatorCanMove = false;
    SetOpenState(true);
}

void Minecart::ChangeState(const std::string& vertical, const std::string& horizontal) {
    if (animator) animator->CrossFade(isVertical ? vertical : horizontal);
}

void Minecart::SetOpenState(bool quick) {
    if (quick) ChangeState(verticalOpenEndState, horizontalOpenEndState);
    if (verticalIdleWalls) verticalIdleWalls->SetActive(isVertical);
    if (horizontalIdleWalls) horizontalIdleWalls->SetActive(!isVertical);
}

// ---- Boarding. ----

void Minecart::OnActivate(Ref<Object>) {
    // The next ride may begin within the second in which the riders of the last one get off.
    isGettingOff.End();
    After(waitToMove, waitToMoveTime, [this] { Roll(); });
    if (const Ref<FollowPlayer> follow = SceneCamera::mainCameraFollowPlayer) {
        // Values of 0 or less leave the camera's own in place. EndRide() resets the speeds.
        if (cameraSpeed > 0) follow->speed = cameraSpeed;
        if (cameraMaxSpeed > 0) follow->maxSpeed = cameraMaxSpeed;
        if (camerSmoothness > 0) follow->smoothness = camerSmoothness;
    }
    // Frame() shakes the screen only if the cart may also move, so nothing shakes during the
    // countdown.
    vibrateScreen = true;
    ChangeState(verticalCloseState, horizontalCloseState);
    SetRendererMods();
    if (!disablePlayerMovement || !ScenePlayer::playerControl) return;
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Down);
    if (playerStandPoint) ScenePlayer::playerControl->SetPosition(playerStandPoint->Position());
}

void Minecart::SetRendererMods() {
    // The old order is kept for ResetRendererMods(). The main sprite goes to -50 and the front
    // ones count up from 50, so three of them get 50, 51 and 52.
    if (mainRendererMod) normalRendererModOrder = std::exchange(mainRendererMod->orderModifyer, -50.0f);
    frontRendererModOrders.clear();
    float order = 50;
    for (const Ref<SpriteRendererModifyer>& each : frontRendererMods) {
        // An empty entry stores a 0 and uses up its number too, so that both lists keep the same
        // indices.
        frontRendererModOrders.push_back(each ? std::exchange(each->orderModifyer, order) : 0);
        ++order;
    }
}

void Minecart::ResetRendererMods() {
    if (mainRendererMod) mainRendererMod->orderModifyer = normalRendererModOrder;
    // Goes by the stored orders, so before the first ride no front sprite is touched. The list of
    // front sprites must not get shorter during a ride.
    for (size_t i = 0; i < frontRendererModOrders.size(); ++i) {
        if (frontRendererMods[i]) frontRendererMods[i]->orderModifyer = frontRendererModOrders[i];
    }
}

// ---- On the way. ----

void Minecart::Roll() {
    if (attachPartners) PartnerManager::PartnersAttachToPlayer();
    // Remembers what was really done, so that LetOff() detaches partners only if they were
    // attached here.
    arePartnersAttached = attachPartners;
    elevatorCanMove = true;
    SetCharAnims(currentPoint);
    if (PartnerManager::IsCurrentPartner("ExploreFriend") && PartnerManager::IsCurrentPartner("StudentFox")) {
        AchievementController::UnlockAchievement(AchievementController::TakeJoxxiAndRivizInMinecart);
    }
}

void Minecart::Frame() {
    Base::Frame();
    if (vibrateScreen && elevatorCanMove) SceneCamera::VibrateScreen(vibrateAmount);
}

void Minecart::OnPointReached(Ref<Object> nextPoint) {
    const Vector3 way = nextPoint->Position() - Position();
    // The longer axis decides, and a tie counts as vertical: a way of (4, -1) is horizontal, one
    // of (3, -3) vertical. It has to be set before the two calls below, which read it.
    isVertical = std::abs(way.x) <= std::abs(way.y);
    ChangeState(verticalState, horizontalState);
    SetCharAnims(nextPoint);
}

void Minecart::SetCharAnims(Ref<Object> nextPoint) {
    if (!useCharAnims) return;
    const Vector3 way = nextPoint->Position() - Position();
    // Only the sign along the chosen axis counts: a horizontal way of (4, -1) shows the riders
    // facing right.
    if (isVertical) SetRiders(way.y > 0 ? charAnimUp : charAnimDown);
    else SetRiders(way.x > 0 ? charAnimRight : charAnimLeft);
}

void Minecart::SetRiders(const std::string& state) {
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->SetPlayerAnimState(state);
    PartnerManager::PartnersAnimState(state);
}

// ---- Arrival. ----

void Minecart::EndRide() {
    Base::EndRide();
    // A ride that ends during the countdown must not be set going by a Roll() that is still due.
    waitToMove.Stop();
    elevatorCanMove = false;
    vibrateScreen = false;
    if (SceneCamera::mainCameraFollowPlayer) SceneCamera::mainCameraFollowPlayer->ResetSpeeds();
    ChangeState(verticalOpenState, horizontalOpenState);
    // Not quick, so that only the walls change and the opening animation begun above isn't
    // replaced by its end state.
    SetOpenState(false);
    ResetRendererMods();
    // Stays so until the player has left the trigger area: see TriggerLeave().
    if (requireLeaveBoundsToReuse) canReuse = false;
    if (!useCharAnims) return LetOff();
    SetRiders(charAnimStop);
    // The riders get one second for the stop animation before control comes back. Without rider
    // animations LetOff() has already run above.
    Begin(isGettingOff, 1, [this] {
        LetOff();
        PartnerManager::SetJoxxiWorry(10);
    });
}

void Minecart::LetOff() {
    ScenePlayer::EnablePlayerControl(true, this);
    // Clears the flag as it reads it, so a second call doesn't take the partners off again.
    if (std::exchange(arePartnersAttached, false)) PartnerManager::PartnersGetOffPlayer();
}

void Minecart::TriggerLeave(Ref<Collider> other) {
    Base::TriggerLeave(other);
    if (other->Get<Player>()) canReuse = true;
}

REGISTER_COMPONENT(Minecart,
                   FIELDS(waitToMoveTime, cameraSpeed, cameraMaxSpeed, camerSmoothness, vibrateAmount, animator, verticalIdleWalls, horizontalIdleWalls,
                          mainRendererMod, frontRendererMods, requireLeaveBoundsToReuse, isVertical, verticalState, horizontalState, verticalOpenState,
                          horizontalOpenState, verticalOpenEndState, horizontalOpenEndState, verticalCloseState, horizontalCloseState, disablePlayerMovement,
                          attachPartners, useCharAnims, playerStandPoint, charAnimDown, charAnimLeft, charAnimRight, charAnimUp, charAnimStop))
