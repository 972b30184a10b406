#pragma once

#include "game/companions/riviz/ExploreFriend.h"

class EnemyGate;
class MusicChunk;

/// Riviz as she is first met: at lunch, on a bridge, in the middle of a fight. She watches it, talks about it, feeds the
/// player, and jumps. From then on another copy of her leads him.
class ExploreFreindFirstBridgeEncounter : public ExploreFriend {
    COMPONENT(ExploreFreindFirstBridgeEncounter, ExploreFriend)
public:
    /// Holds those who fight.
    Ref<Object> enemyContainer;
    std::vector<Ref<Object>> flyingSandwichPrefabs;
    /// One for each flying sandwich.
    std::vector<Vector2> flyingSandwichVelocities;
    /// An inactive ExploreFriendLead, and what it plays.
    Ref<Object> leadFriend;
    Ref<NpcScene> leadScene;
    /// The way down. While she is up here it waits for her to jump, or she would tell her plan to somebody who has left.
    Ref<EnemyGate> gate;
    bool turningToLead = false;
    Ref<MusicChunk> rivizMusic;
    Ref<AudioClip> throwSandwichSound;
    /// Once the player is near, she loses him earlier.
    bool lowerForgetRangeIfClose = false;
    float postFightLooseDistance = 9;
    /// 0 sits, 1 stands and watches, 2 is done with the fight.
    int stage = 0;
    int enemyKilledCounter = 1;
    int enemyKilledCounterMax = 4;
    int playerHitCounter = 0;
    float originalForgetRange = 1;
    bool walkedAway = false;
    bool hasThrownSandwich = false;
    bool moveFromBridgeOnce = true;
    bool jumpedOffBridge = false;
    bool jumpedOffBridgeFirstWalkAway = true;
    bool sandwichHitPlayer = false;
    bool chooseSandwichDialogOnce = true;

    void StandUp() { StandUp("standUp"); }
    void StandUp(const std::string& dialogKey);
    void FightOver();
    bool HasThrownSandwich() const { return hasThrownSandwich; }
    void SetSandwichHitPlayer(bool hit) { sandwichHitPlayer = hit; }
    bool NoEnemiesLeft();
    void ChangeToLeadPrefab();
    /// The player knows how to get down to the sand, and needn't be told any more.
    void WayDownFound();

    void OnEnemyAttack();
    void OnPlayerHit();
    void OnEnemyHit();
    void OnEnemyKill();
    void OnPlayerDeath();

    void Frame() override;
    void Enabled() override;
    void Disabled() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;

private:
    void ListenToFight(bool enable);
    void ThrowSandwiches();
    void CommentOnThrow();
    void StartLeading();
    /// The player has seen her land, and may go where he likes: she waits for him on the sand.
    void WaitBelow();
    void GiveViewBack();
    /// From the sand, until he is near.
    Routine KeepCalling();
    Routine calling;
    bool hasFoundWayDown = false;
    bool hasLanded = false;
    bool leadsView = false;
    /// She has seen the player die.
    bool HasSeenDeath() { return GetCharacterInt("SawPlayerDie") == 1; }
    void ForgetWalkAway();
};
