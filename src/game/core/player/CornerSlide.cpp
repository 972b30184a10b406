/*
 * Notices in each physics step when the player pushes the stick but hardly gets on, and then
 * shoves him to the side where there is room ahead. PhysicsStep counts how long he is held up,
 * WayRound picks the side and IsFree probes single places. IsFree leaves what it met in `found`,
 * which WayRound must read before it probes again.
 */
#include "game/core/player/CornerSlide.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/Interactive.h"
#include "game/characters/npc/KeepsPlace.h"
#include "game/companions/party/PushAroundScene.h"
#include "game/core/player/PlayerControl.h"

namespace {
constexpr float AHEAD = 0.2f;
constexpr float STEP = 0.1f;
/// Units a second. Who still gets on so fast isn't held up.
constexpr float STUCK = 1;

/// Somebody whom the player goes round. Not who has something to say about being pushed: him he pushes on purpose.
bool IsPersonInTheWay(const Ref<Collider>& obstacle) {
    const Ref<KeepsPlace> person = obstacle->Get<KeepsPlace>();
    return person && person->IsEnabled() && !obstacle->object->GetBelow<PushAroundScene>();
}

/// Something to use or to push
bool IsMeant(const Ref<Collider>& obstacle) {
    const Ref<Body> body = obstacle->GetBody();
    return obstacle->Get<Interactive>() || (body && body->kind != Body::Kind::Static);
}

/// Up, down, left or right, if the stick means one of them; else just where it points.
Vector2 WayOf(Vector2 stick) {
    // A stick at (0.9, 0.3) means right, since 0.3 is at most 0.36. At (0.9, 0.5) it stays a
    // slanting way, and at (0.4, 0.4) it means none.
    if (std::max(std::abs(stick.x), std::abs(stick.y)) < 0.5f) return {};
    if (std::abs(stick.y) <= 0.4f * std::abs(stick.x)) return {stick.x > 0 ? 1.0f : -1.0f, 0};
    if (std::abs(stick.x) <= 0.4f * std::abs(stick.y)) return {0, stick.y > 0 ? 1.0f : -1.0f};
    return stick.Normalized();
}

bool IsStraight(Vector2 way) { return way.x == 0 || way.y == 0; }
}

void CornerSlide::PhysicsStep() {
    const Ref<PlayerControl> control = Get<PlayerControl>();
    const Vector2 way = WayOf({control->inputX, control->inputY});
    const Vector2 velocity = control->GetPlayerVelocity();
    // Only the speed along the way counts, so sliding sideways along a wall is still being held
    // up.
    const bool isHeldUp = way != Vector2() && velocity.x * way.x + velocity.y * way.y <= STUCK;
    const bool goesByHimself = control->CanMove() && !control->isForceMovement && !control->IsMovement3D();
    // A single step in which he gets on, or is moved by something else, starts the count anew.
    heldUpFor = isHeldUp && goesByHimself ? heldUpFor + Clock::PhysicsStepTime : 0;
    if (heldUpFor > 0) control->ApplyForceToPlayer(WayRound(way) * control->runSpeed * strength);
}

Vector2 CornerSlide::WayRound(Vector2 way) {
    const Vector2 place = Vector2(Position()) + Get<CircleCollider>()->offset;
    const Vector2 ahead = place + way * AHEAD;
    if (IsFree(ahead)) return {};
    const bool isPerson = std::all_of(found.begin(), found.end(), IsPersonInTheWay);
    // `found` still holds what barred the place ahead. People are gone round on slanting ways too,
    // but only after the patience has run out; anything else at once, but only on a straight way.
    if (isPerson ? heldUpFor < patience : !IsStraight(way) || std::any_of(found.begin(), found.end(), IsMeant)) return {};
    // For the way (1, 0) these are (0, -1) and (0, 1). With equal room on both, the first one
    // wins.
    std::vector<Vector2> sides{{way.y, -way.x}, {-way.y, way.x}};
    // Both sides are tried at each distance before going farther, so the nearer opening wins. A
    // side that is blocked once is out for all greater distances.
    for (float distance = STEP; distance <= reach; distance += STEP) {
        // Not through what stands beside him
        std::erase_if(sides, [&](Vector2 side) { return !IsFree(place + side * distance); });
        for (const Vector2 side : sides) {
            if (IsFree(ahead + side * distance)) return side;
        }
    }
    return {};
}

bool CornerSlide::IsFree(Vector2 place) {
    LayerMask solid{0};
    for (int layer = 0; layer < 32; ++layer) {
        // Only layers that his own collides with count, so the probe meets what could really stop
        // him.
        if (Layers::Meet(object->GetLayer(), layer)) solid.bits |= 1u << layer;
    }
    const Ref<CircleCollider> body = Get<CircleCollider>();
    // A little smaller than his body, or a wall that he merely touches would count as barring the
    // way.
    Physics::OverlapCircle(found, place, body->radius * 0.95f, solid, Physics::Triggers::Ignored);
    std::erase_if(found, [this](const Ref<Collider>& each) { return each->object == object; });
    return found.empty();
}

REGISTER_COMPONENT(CornerSlide, FIELDS(reach, strength, patience))
