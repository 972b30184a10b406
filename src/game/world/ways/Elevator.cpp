/*
 * Moves the elevator through a queue of points with its riders as children. ActivateElevator
 * boards them, fills the queue and begins isRiding; Frame then heads for currentPoint and takes
 * the next one as each is reached. Every ride ends through isRiding, whose closing action calls
 * EndRide to settle position, state and riders before onStopEvent is raised. What Board switches
 * on a rider, GetOff must switch back.
 */
#include "game/world/ways/Elevator.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/Companion.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

// ---- Departure. ----

void Elevator::OnInteract() {
    std::vector<Ref<Object>> riders = PartnerManager::GetCurrentPartnerObjects();
    // The player comes first, and the current partners after him.
    riders.insert(riders.begin(), ScenePlayer::player->object);
    ActivateElevator(riders);
}

// Both ends must be set, though a ride heads for just one of them. Midpoints may be missing.
bool Elevator::CanActivate() { return !IsMoving() && topPoint && bottomPoint; }

void Elevator::ActivateElevator(const std::vector<Ref<Object>>& objects) {
    if (!CanActivate()) return;
    currentObjects = objects;
    for (const Ref<Object>& each : currentObjects) {
        if (each) Board(each);
    }
    if (deparentOnUse) object->SetParent(nullptr);

    // CanActivate has ruled out the moving states, so whatever isn't AtBottom is AtTop.
    const bool isUp = elevatorState == ElevatorState::AtBottom;
    currentPoints.assign(midPoints.begin(), midPoints.end());
    // Only the copy is turned round. With midpoints A and B, the way down is A, B, bottomPoint,
    // and the way up is B, A, topPoint.
    if (isUp) std::reverse(currentPoints.begin(), currentPoints.end());
    currentPoints.push_back(isUp ? topPoint : bottomPoint);
    elevatorState = isUp ? ElevatorState::GoingUp : ElevatorState::GoingDown;
    Objects::SetActive(isUp ? enableOnLeaveBottom : enableOnLeaveTop, true);
    // The end was added above, so there is a first point even without midpoints.
    currentPoint = currentPoints.front();
    currentPoints.pop_front();

    if (enableOnElevatorMove) enableOnElevatorMove->SetActive(true);
    Objects::SetActive(disableOnElevatorMove, false);
    AudioManager::PlaySound(startSound);
    if (loopSource) {
        // Silent in pitch until ManageElevatorSound has measured some speed.
        loopSource->pitch = 0;
        loopSource->Play();
    }
    // Otherwise the first speed would be measured from wherever the last ride left this value.
    previousPosition = Position();
    Begin(isRiding, [this] {
        // The ride is wound up before the listeners are told, so they find the elevator at rest
        // and the riders off it.
        EndRide();
        onStopEvent.RaiseOnce();
    });
    OnActivate(currentPoint);
}

void Elevator::Board(Ref<Object> rider) {
    rider->SetParent(object);
    SetLayer(rider, elevatorSpriteLayer, true);
    if (const Ref<PlayerControl> control = rider->Get<PlayerControl>()) {
        control->SetOnElevator(true);
        control->StopPlayer();
        // The dodge is blocked in the name of this elevator, and GetOff allows it again under the
        // same name.
        control->EnablePlayerDodge(false, this);
        control->SetDustEnabled(false);
    } else if (elevatorBounds) {
        // Only riders without PlayerControl are pulled into the bounds. The player boards where he
        // stands.
        rider->SetPosition(elevatorBounds->Bounds().ClosestPoint(rider->Position()));
    }
    if (const Ref<Companion> companion = rider->Get<Companion>()) {
        companion->EnableNpcAgency(false, this);
        // Or he walks off through the air, back to where the player has been.
        companion->StopFollowing();
    }
}

void Elevator::SetLayer(Ref<Object> anObject, const std::string& aSpriteLayerName, bool useElevatorPhysicsLayer) const {
    const Ref<Entity> entity = anObject->Get<Entity>();
    // Things that are no Entity still ride as children, but keep their layers.
    if (!entity) return;
    // changeSpriteLayers concerns the drawing only. The physics layer changes in either case.
    if (changeSpriteLayers) entity->ChangeSpriteRendererLayers(aSpriteLayerName);
    if (useElevatorPhysicsLayer) entity->SetCustomPhysicalLayer(ELEVATOR_PHYSICS_LAYER);
    else entity->ClearCustomPhysicalLayer();
}

// ---- On the way. ----

void Elevator::Frame() {
    Base::Frame();
    if (!elevatorCanMove || !IsMoving() || !currentPoint) return;
    // With the threshold at 0.02, a distance of 0.5 means moving on and 0.01 means arrived. At
    // most one point is taken from the queue in a frame.
    if (Distance(Position(), currentPoint->Position()) > endMoveThreshold) {
        MoveTo(currentPoint->Position());
    } else if (currentPoints.empty()) {
        // Returns at once, since the riders have got off and must not be moved to their places any
        // more.
        return FinishMovemnt(currentPoint->Position());
    } else {
        currentPoint = currentPoints.front();
        currentPoints.pop_front();
        OnPointReached(currentPoint);
    }
    FindPlaces();
    ManageElevatorSound();
}

/// They step aside while it begins to move, or they would stand in one another. The player stays where he is.
void Elevator::FindPlaces() {
    const auto isPlayerAt = [this](Vector2 place) {
        return ScenePlayer::player && Distance(Vector2(ScenePlayer::player->Position() - Position()), place) < 0.7f;
    };
    auto place = places.begin();
    for (const Ref<Object>& each : currentObjects) {
        if (!each || each->Get<PlayerControl>()) continue;
        // The search goes on from the last place given, so no two companions share one. With three
        // places and the player near the second, the first companion gets the first place and the
        // next one the third.
        place = std::find_if_not(place, places.end(), isPlayerAt);
        if (place == places.end()) return;
        // At most 2 units a second. The target is worked out anew each frame because the elevator
        // moves.
        each->SetPosition(MoveTowards(each->Position(), Position() + Vector3(*place++), 2 * Clock::FrameTime()));
    }
}

void Elevator::MoveTo(const Vector3& aPoint) { SetPosition(Smooth(Position(), aPoint, currentVelocity, smoothTime, maxSpeed, Clock::FrameTime())); }

void Elevator::ManageElevatorSound() {
    // Time may stand still.
    if (!loopSource || Clock::FrameTime() <= 0) return;
    // Speed as a share of maxSpeed: 0.05 units in 0.02 seconds is 2.5 units a second, which at a
    // maxSpeed of 5 gives a pitch of 0.5.
    loopSource->pitch = Clamp01(Distance(Position(), previousPosition) / Clock::FrameTime() / maxSpeed);
    previousPosition = Position();
}

// ---- Arrival. ----

void Elevator::FinishMovemnt(const Vector3& aPoint) {
    // Closes the small gap that endMoveThreshold leaves.
    SetPosition(aPoint);
    isRiding.End();
    AudioManager::PlaySound(stopSound);
}

void Elevator::EndRide() {
    const bool isDown = elevatorState == ElevatorState::GoingDown;
    // Taken from the direction of travel, so a ride broken off halfway ends at the same point as a
    // finished one.
    const Ref<Object> end = isDown ? bottomPoint : topPoint;
    // Both the end and the elevator itself may be gone by now.
    if (end && object) SetPosition(end->Position());
    // Must be set before anyone gets off: GetOff reads it to choose the floor.
    elevatorState = isDown ? ElevatorState::AtBottom : ElevatorState::AtTop;
    Objects::SetActive(isDown ? disableOnReachBottom : disableOnReachTop, false);
    for (const Ref<Object>& each : currentObjects) {
        if (!each) continue;
        GetOff(each);
        // Without the elevator nothing has carried the riders along, so each is put at the end by
        // himself.
        if (end && !object) each->SetPosition(Vector2(end->Position()));
    }
    if (enableOnElevatorMove) enableOnElevatorMove->SetActive(false);
    Objects::SetActive(disableOnElevatorMove, true);
    if (loopSource) loopSource->Stop();
}

void Elevator::GetOff(Ref<Object> rider) {
    rider->SetParent(nullptr);
    SetLayer(rider, DEFAULT_SPRITE_LAYER, false);
    if (const Ref<Entity> entity = rider->Get<Entity>()) entity->ChangeLayer(elevatorState == ElevatorState::AtBottom ? bottomFloor : topFloor);
    if (const Ref<PlayerControl> control = rider->Get<PlayerControl>()) {
        control->SetOnElevator(false);
        control->EnablePlayerDodge(true, this);
        control->SetDustEnabled(true);
    }
    if (const Ref<Companion> companion = rider->Get<Companion>()) companion->EnableNpcAgency(true, this);
}

void Elevator::JumpTo(Ref<Object> point, ElevatorState state) {
    // EndRide sets position and state itself. Were it to run later, it would overwrite the ones
    // set here.
    isRiding.End();
    SetPosition(point->Position());
    elevatorState = state;
}

REGISTER_COMPONENT(Elevator,
                   FIELDS(topPoint, bottomPoint, midPoints, elevatorBounds, places, smoothTime, maxSpeed, elevatorState, elevatorCanMove, deparentOnUse, startSound,
                          stopSound, loopSource, enableOnElevatorMove, disableOnElevatorMove, endMoveThreshold, changeSpriteLayers, elevatorSpriteLayer,
                          topFloor, bottomFloor, enableOnLeaveTop, enableOnLeaveBottom, disableOnReachTop, disableOnReachBottom),
                   OPERATIONS(JumpToBottom, JumpToTop))
