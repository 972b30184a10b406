#pragma once

#include "game/core/entities/Entity.h"

class PlayerAreaCheck;

/// Base of what lies in the world to be taken: by touch, by a slash, or by stepping into its area.
class Pickup : public Entity {
    COMPONENT(Pickup, Entity)
public:
    /// Seconds, so that loot is seen before it is gone.
    float timeBeforeCollectable = 0.5f;
    /// Whether those seconds have passed.
    bool waitToBeCollected = false;
    Ref<PlayerAreaCheck> collectArea;
    Ref<Collider> stayInsideArea;
    /// Off while a Bouncy has it high in the air.
    bool isCollectionEnabled = true;

    virtual bool IsCollectable() { return waitToBeCollected && isCollectionEnabled; }
    virtual void Collect() = 0;
    void CollectIfAble();
    void SetCollectionEnabled(bool anEnable) { isCollectionEnabled = anEnable; }
    void SetStayInsideBounds(Ref<Collider> bounds) { stayInsideArea = bounds; }
    void StayInsideBounds();

    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;
    void ContactBegin(Ref<Collider> other) override;
    void ContactStay(Ref<Collider> other) override;
};
