#pragma once

#include "game/enemies/behaviour/JumpingEnemy.h"

class ExploreFriend;
class LockedDoor;
class NpcScene;
class WaypointNodePath;

/// The blob that guards the gate to the neon city and drops its key.
///
/// If Riviz is lost, she comes back in the middle of this fight: worn down, or about to kill the player, the blob hops to a
/// place of the scene, she runs in, leaps at it and is swallowed. Killed, it lets her out.
class SurrealBlob : public JumpingEnemy {
    COMPONENT(SurrealBlob, JumpingEnemy)
public:
    bool rivizSceneTriggered = false;
    /// This blob carries the key and plays the scene with Riviz.
    bool exploreFriendScene = false;
    Ref<ExploreFriend> exploreFriend;
    Ref<WaypointNodePath> exploreFriendStartPath;
    /// Where Riviz comes out again, where the blob swallows her, and where she lands.
    Ref<Object> eyeJumpPoint;
    Ref<Object> rivizScenePoint;
    Ref<Object> rivizLandPoint;
    Ref<NpcScene> postDeathExploreFriendScene;
    float minHopDistance = 3;
    float hopToScenePointSpeed = 10;
    std::string exploreFriendAsynchDialogKey = "surrealMonsterFight1";
    std::string keyItem = "SurrealNeonCityKey";
    int minSceneHealth = 10;
    Ref<Object> gateKey;
    Ref<LockedDoor> gateFence;
    Ref<Animator> animator;
    Ref<Collider> col;
    bool introNotice = true;
    bool moveToScenePoint = false;

    // For its clips.
    void MoveToScenePoint() { moveToScenePoint = true; }
    void TriggerRivizPathStart();
    /// Riviz has jumped onto the blob.
    void OnExploreFriendLand();

    bool CanDoRivizScene();
    /// The player watches; `stompPlayer`: he lies flat meanwhile.
    void StartRivizScene(bool stompPlayer);

    bool TakeDamage(int damage) override;
    void Kill() override;
    void OnNoticePlayer() override;
    void OnDealDamage() override;
    void FirstFrame() override;
    void Frame() override;
    void ContactStay(Ref<Collider> other) override;

private:
    Routine PlayRivizScene(bool stompPlayer);
    void LeaveIfDone();
    void EndRivizScene();
    void LetPlayerGo();
    bool IsGateShut() const;
    void DropKey();
    void FreeExploreFriend();
    const Ref<Animator>& OwnAnimator();
    const Ref<Collider>& OwnCollider();
    /// The scene with Riviz: nobody fights until she has landed. Broken off, it begins anew at the next chance.
    TimedState isInScene;
    /// The view follows it instead of the player.
    TimedState isWatched;
};
