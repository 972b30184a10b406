#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Sprite;
class SpriteRenderer;

/// A piece of a broken relic heart. It flies off, hangs in the air and drifts on, until it is let fall.
class RelicHeartShard : public Component {
    COMPONENT(RelicHeartShard, Component)
public:
    std::vector<Ref<Sprite>> randomSprites;
    /// The part of the remaining way that it flies each second.
    float speed = 5;
    float distance = 3;
    /// Units a second, once it has arrived.
    float driftSpeed = 0.3f;
    /// Grounds that are no floor, in the words of TileMap::MadeOf.
    std::vector<std::string> depths;
    Vector3 targetPos;
    Vector3 targetDirection;
    bool drifting = false;
    bool dropped = false;
    Ref<SpriteRenderer> spriteRenderer;
    Ref<SpriteRenderer> shadowRenderer;

    /// Sends the shard off at this angle; 0 is to the right.
    void Init(float angle);
    void Drop();
    /// It never lands. `isHidden`: by whatever stands at the floor's edge.
    void FallOut(bool isHidden);
    void Frame() override;

private:
    bool HasFloorBelow() const;
    bool IsFloor(const Vector3& place) const;
};

/// An area beyond the edge of the floor, where the shards of a relic heart fall out of sight.
class RelicHeartShardFallArea : public Component {
    COMPONENT(RelicHeartShardFallArea, Component)
public:
    /// Whatever stands at the edge hides them.
    bool changeSpriteLayer = true;

    void TriggerEnter(Ref<Collider> other) override;
};
