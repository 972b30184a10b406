#include "game/core/player/CornerSlide.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/player/PlayerControl.h"

namespace {
constexpr float AHEAD = 0.2f;
constexpr float STEP = 0.1f;
/// Units a second. Who still gets on so fast isn't held up.
constexpr float STUCK = 1;

/// Somebody, or something to use or to push.
bool IsMeant(const Ref<Collider>& obstacle) {
    const Ref<Body> body = obstacle->GetBody();
    return obstacle->Get<Interactive>() || (body && body->kind != Body::Kind::Static);
}

/// Up, down, left or right, if the stick means one of them.
Vector2 StraightWay(Vector2 stick) {
    const bool isSideways = std::abs(stick.x) > std::abs(stick.y);
    const float main = isSideways ? stick.x : stick.y;
    const float other = isSideways ? stick.y : stick.x;
    if (std::abs(main) < 0.5f || std::abs(other) > 0.4f * std::abs(main)) return {};
    const float side = main > 0 ? 1.0f : -1.0f;
    return isSideways ? Vector2(side, 0) : Vector2(0, side);
}
}

void CornerSlide::PhysicsStep() {
    const Ref<PlayerControl> control = Get<PlayerControl>();
    if (!control->CanMove() || control->isForceMovement || control->IsMovement3D()) return;
    const Vector2 way = StraightWay({control->inputX, control->inputY});
    const Vector2 velocity = control->GetPlayerVelocity();
    if (way == Vector2() || velocity.x * way.x + velocity.y * way.y > STUCK) return;
    control->ApplyForceToPlayer(WayRound(way) * control->runSpeed * strength);
}

Vector2 CornerSlide::WayRound(Vector2 way) {
    const Vector2 place = Vector2(Position()) + Get<CircleCollider>()->offset;
    const Vector2 ahead = place + way * AHEAD;
    if (IsFree(ahead) || std::any_of(found.begin(), found.end(), IsMeant)) return {};
    std::vector<Vector2> sides{{way.y, -way.x}, {-way.y, way.x}};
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
        if (Layers::Meet(object->GetLayer(), layer)) solid.bits |= 1u << layer;
    }
    const Ref<CircleCollider> body = Get<CircleCollider>();
    Physics::OverlapCircle(found, place, body->radius * 0.95f, solid, Physics::Triggers::Ignored);
    std::erase_if(found, [this](const Ref<Collider>& each) { return each->object == object; });
    return found.empty();
}

REGISTER_COMPONENT(CornerSlide, FIELDS(reach, strength))
