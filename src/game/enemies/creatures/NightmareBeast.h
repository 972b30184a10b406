#pragma once

#include "game/enemies/behaviour/DirectionalAttackEnemy.h"

class AudioSource;

/// The hunter of the nightmare woods: it comes from the side, hums as it walks, and may follow the player out of the area.
class NightmareBeast : public DirectionalAttackEnemy {
    COMPONENT(NightmareBeast, DirectionalAttackEnemy)
public:
    // Places beside the player: the beast comes there when it would have to come from below.
    Vector3 playerRightSideTarget{0.75f, 0, 0};
    Vector3 playerLeftSideTarget{-0.75f, 0, 0};
    /// Its hum.
    Ref<AudioSource> audioSource;
    bool fastIntro = false;
    bool skipIntro = false;
    /// The player and his companions stand still while the beast rises for the first time.
    bool stopPlayerOnIntro = false;
    /// Names a value of the session that is 1 while the beast hunts.
    std::string setSessionValueOnInit;
    /// The trail behind the beast, which outlives it.
    Ref<Object> trailEffect;
    bool followPlayerThroughWarps = false;
    Routine followThroughWarpCoroutine;
    /// Raised each time the beast notices the player.
    Event<> noticeEvent;

    void OnNoticePlayerEvent(const Listener<>& action) { noticeEvent.Add(action); }
    void EnableFollowThroughWarps(bool enable);
    void DisableSessionValue() { TellOfHunt(false); }

    void Kill() override;
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    bool CanTakeAggro() override { return false; }
    Vector3 DetermineWalkDirection() override;
    void FinishIntro() override;
    void FinishWaitToMoveAfterIntro() override;
    void PerformAttack() override;
    bool AttackHit() override;
    void AttackEnd() override;

    void FirstFrame() override;
    /// The hunt waits while the player has no control, as in a talk or while another beast rises: he couldn't defend himself.
    void PhysicsStep() override;
    void Disabled() override;

private:
    static constexpr float DetourSeconds = 0.8f;
    /// When and where it chose its way last.
    float lastTurnTime = -1;
    Vector3 lastTurn;
    /// Round a stone, until then.
    Vector3 detour;
    float detourEnd = 0;

    /// Whether it has run on the spot since it chose its way.
    bool IsHeldUp();
    Vector3 GoRound(const Vector3& way, const Vector3& aim);
    /// Lets the player and his companions stand still, or go on.
    void HoldPlayer(bool enable);
    void Hum(bool enable);
    void TellOfHunt(bool isHunting);
    void FollowThroughWarp();
};
