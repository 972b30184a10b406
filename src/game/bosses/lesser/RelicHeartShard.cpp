/*
 * Moves the pieces of a broken heart through three stages: a fast flight to a goal on a ring, a
 * slow drift on in the same direction, and a fall. Init sets goal and direction, so it must come
 * before the first Frame; Drop stops this movement for good and leaves the rest to Bouncy. A fall
 * area can send a shard into the depths before that.
 */
#include "game/bosses/lesser/RelicHeartShard.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Layers.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TileMap.h"
#include "engine/physics/Collider.h"
#include "game/core/tools/RandomTools.h"
#include "game/world/things/Bouncy.h"

void RelicHeartShard::Init(float angle) {
    spriteRenderer = object->Child("Sprite")->Get<SpriteRenderer>();
    shadowRenderer = object->Child("Shadow")->Get<SpriteRenderer>();
    const Ref<Sprite> sprite = RandomTools::RandomEntry(randomSprites);
    for (const Ref<SpriteRenderer>& each : {spriteRenderer, shadowRenderer}) {
        each->sprite = sprite;
        each->object->SetAngle(angle);
    }
    // Seen from above, a ring is flatter than it is wide.
    const Vector2 way = Rotated({distance, 0}, angle);
    // At distance 3, a shard sent off at 90 degrees gets a goal 2 away, one sent off at 0 a goal 3
    // away.
    targetPos = Position() + Vector3(way.x, way.y / 1.5f);
    targetDirection = (targetPos - Position()).Normalized();
}

void RelicHeartShard::Frame() {
    if (dropped) return;
    if (drifting) return SetPosition(Position() + targetDirection * (driftSpeed * Clock::FrameTime()));
    // Covers a part of what is left, so the shard slows down near its goal, and within 0.2 counts
    // as there. At speed 5 and a frame of 0.02 seconds the part is a tenth.
    SetPosition(Blend(Position(), targetPos, Clamp01(speed * Clock::FrameTime())));
    drifting = Distance(Position(), targetPos) < 0.2f;
}

void RelicHeartShard::Drop() {
    if (std::exchange(dropped, true)) return;
    // The random wait keeps the shards from falling all at once. Frame has held the shard still
    // since dropped was set, so the floor is looked for where it hangs.
    After(RandomTools::RandomFloat(0.5f, 1.5f), [this] {
        if (!HasFloorBelow()) FallOut(true);
        Get<Bouncy>()->SetGravityEnabled(true);
    });
}

bool RelicHeartShard::HasFloorBelow() const {
    // Grounds end in round lines, so right at the brink there may be none.
    constexpr float Room = 0.4f;
    const Vector3 around[] = {{-Room, 0}, {Room, 0}, {0, -Room}, {0, Room}};
    return std::ranges::all_of(around, [this](const Vector3& each) { return IsFloor(Position() + each); });
}

bool RelicHeartShard::IsFloor(const Vector3& place) const {
    bool isOverDepth = false;
    for (const Ref<TileMap>& map : Object::FindAll<TileMap>()) {
        const std::string ground = map->MadeOf(place);
        if (ground.empty()) continue;
        // One map with real floor outweighs any with depths; a place without any ground counts as
        // floor.
        if (!std::ranges::count(depths, ground)) return true;
        isOverDepth = true;
    }
    return !isOverDepth;
}

void RelicHeartShard::FallOut(bool isHidden) {
    // Its goal lies above it now, and it must not fly back there.
    drifting = true;
    if (const Ref<Bouncy> body = Get<Bouncy>()) {
        body->ChangeFloorHeight(999);
        body->RemoveShadow();
    }
    if (isHidden) {
        for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>()) each->sortingLayer = "Elevator";
    }
    After(15, [this] { object->Destroy(); });
}

void RelicHeartShardFallArea::TriggerEnter(Ref<Collider> other) {
    if (const Ref<RelicHeartShard> shard = other->Get<RelicHeartShard>()) shard->FallOut(changeSpriteLayer);
}

REGISTER_COMPONENT(RelicHeartShard, FIELDS(randomSprites, speed, distance, driftSpeed, depths))
REGISTER_COMPONENT(RelicHeartShardFallArea, FIELDS(changeSpriteLayer))
