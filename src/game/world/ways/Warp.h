#pragma once

#include "game/core/entities/Direction.h"
#include "game/world/ways/SpawnPoint.h"

class Enemy;

/// Moves the player, or a character who may use warps, to another warp of the scene. If the player quits, he goes on where he last arrived.
class Warp : public SpawnPoint {
    COMPONENT(Warp, SpawnPoint)
public:
    /// Where this warp leads. Unset: it only receives.
    Ref<Warp> warpTo;
    /// The player has just come out here, and isn't sent back at once.
    TimedState justWarpedToMe;
    bool warpEnabled = true;
    /// Shut until all of them are gone.
    std::vector<Ref<Enemy>> dontWarpIfEnemies;
    bool persistWarpAsSpawn = true;
    /// Enemies this near go back to where they started when the player arrives.
    float resetEnemiesWithin = 6;
    /// Whether containers that switch warps switch this one.
    bool disableWithArea = true;
    bool setPlayerSpawnDirection = false;
    Direction spawnFaceDirection = Direction::Down;
    // The player arrives as far from the middle as he left: wide exits need it.
    bool relativeXPos = false;
    bool relativeYPos = false;
    /// `relativeXPos` and `relativeYPos` don't count for the next arrival.
    bool skipRelativePos = false;
    /// Raised with the player's object when he arrives here.
    Event<Ref<Object>> warpEvent;
    /// A lit lantern still shines for a moment where he left.
    bool persistLanternOnWarp = false;

    /// Sends an object through, without asking whether the warp is open.
    virtual void WarpFromHere(Ref<Object> anObject);
    /// The same for the player, unless there is no other side or he is leaving the scene.
    void WarpPlayerFromHere();
    virtual bool IsWarpableObject(Ref<Object> anObject);
    virtual bool CanWarp();
    void WarpHere(Ref<Object> thing) { WarpHere(thing, nullptr); }
    /// `fromWarp` is this one when the player enters the scene here.
    virtual void WarpHere(Ref<Object> thing, Ref<Warp> fromWarp);
    /// Whether arriving here means another area.
    virtual bool TriggerAreaChangeEvent() { return true; }
    virtual void WarpHereAsSpawn();
    virtual void SetWarpEnabled(bool enable) { warpEnabled = enable; }
    virtual bool ShouldDisableWithArea() { return disableWithArea; }
    bool IsWarpEnabled() const { return warpEnabled; }
    bool AreEnemiesDefeated() const;

    void RegisterOnWarp(const Listener<Ref<Object>>& listener) { warpEvent.Add(listener); }
    void UnegisterOnWarp(const KnownListener<Ref<Object>>& listener) { warpEvent.Remove(listener); }

    /// A character who walks a path through here has come past this node.
    void TryTriggerNodeReached(Ref<Object> anObject);

    /// The warp's own links, then the far side.
    std::vector<Ref<WaypointNode>> GetLinkedNodes() override;
    void SpawnPlayer() override;
    void TriggerEnter(Ref<Collider> other) override;

protected:
    /// The player comes out walking towards its area, as when both sides of a door lie in a wall above him.
    bool isBeforeHim = false;

private:
    TimedState lanternStillShines;
    void CheckAndPersistLantern(Ref<Object> anObject);
    Vector3 GetRelativeOffset(Ref<Object> thing, Ref<Warp> fromWarp) const;
    void ReceivePlayer(Ref<Object> thing, Ref<Warp> fromWarp);
    void LetThrough();
    Routine ResetEnemiesLater();
    void ResetEnemiesWithin();
};
