#include "game/characters/npc/KeepsPlace.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/FollowingDialog.h"
#include "game/companions/party/PushAroundScene.h"
#include "game/world/conditions/EnableWhenOffCamera.h"

void KeepsPlace::FirstFrame() {
    place = lastPosition = Position();
    npc = Get<FollowingDialog>();
    if (!npc) SetEnabled(false);
}

void KeepsPlace::PhysicsStep() {
    const Vector2 way = Position() - lastPosition;
    lastPosition = Position();
    if (!StandsStill() || !IsMovedByPush(way)) place = Position();
    else npc->GetRigidbody()->AddForce(npc->GetRigidbody()->velocity * -firmness);
    // Only now is it known whether he was pushed here or put here.
    if (Distance(Position(), place) > 0.3f && OffCameraArea::CanMoveUnseen(*object, place)) GoBack();
}

bool KeepsPlace::StandsStill() const {
    const bool isSolid = npc->GetCollider() && !npc->GetCollider()->isTrigger;
    return isSolid && npc->updateNpcMovement && npc->currentMoveVector == Vector2() && !npc->IsFollowing();
}

/// A push gives him speed. Whoever is put somewhere else has none.
bool KeepsPlace::IsMovedByPush(Vector2 way) const {
    const Ref<Body> body = npc->GetRigidbody();
    return body && Distance(way, body->velocity * Clock::PhysicsStepTime) < 0.02f;
}

void KeepsPlace::GoBack() {
    npc->SetPosition(place);
    // He doesn't take that for another push.
    if (const Ref<PushAroundScene> complaints = object->GetBelow<PushAroundScene>()) complaints->Init(complaints->npc);
}

REGISTER_COMPONENT(KeepsPlace, FIELDS(firmness))
