#include "game/bosses/lesser/RelicHeartShard.h"

#include "engine/core/Clock.h"
#include "engine/core/Layers.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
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
    targetPos = Position() + Vector3(way.x, way.y / 1.5f);
    targetDirection = (targetPos - Position()).Normalized();
}

void RelicHeartShard::Frame() {
    if (dropped) return;
    if (drifting) return SetPosition(Position() + targetDirection * (driftSpeed * Clock::FrameTime()));
    SetPosition(Blend(Position(), targetPos, Clamp01(speed * Clock::FrameTime())));
    drifting = Distance(Position(), targetPos) < 0.2f;
}

void RelicHeartShard::Drop() {
    if (std::exchange(dropped, true)) return;
    After(RandomTools::RandomFloat(0.5f, 1.5f), [this] { Get<Bouncy>()->SetGravityEnabled(true); });
}

void RelicHeartShardFallArea::TriggerEnter(Ref<Collider> other) {
    const Ref<RelicHeartShard> shard = other->Get<RelicHeartShard>();
    if (!shard) return;
    // The shard's goal lies above it now, and it must not fly back there.
    shard->drifting = true;
    if (const Ref<Bouncy> body = shard->Get<Bouncy>()) {
        body->ChangeFloorHeight(999);
        body->RemoveShadow();
    }
    if (changeSpriteLayer) {
        for (const Ref<SpriteRenderer>& each : shard->object->GetAllBelow<SpriteRenderer>()) each->sortingLayer = "Elevator";
    }
    shard->After(15, [shard] { shard->object->Destroy(); });
}

REGISTER_COMPONENT(RelicHeartShard, FIELDS(randomSprites, speed, distance, driftSpeed))
REGISTER_COMPONENT(RelicHeartShardFallArea, FIELDS(changeSpriteLayer))
