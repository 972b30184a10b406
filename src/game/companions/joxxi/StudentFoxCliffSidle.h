#pragma once

#include "game/companions/joxxi/StudentFox.h"

class CircleCollider;
class Collider;
class PlayerAreaCheck;

/// Joxxi edges along a ledge of the west cliffs. The player can push her on, gets her book out of the rock, and can push her back.
class StudentFoxCliffSidle : public StudentFox {
    COMPONENT(StudentFoxCliffSidle, StudentFox)
public:
    /// Her own push along the ledge, to the right.
    float sidleSpeed = 1;
    bool applySidleMotion = true;
    Ref<Collider> endSidleTriggerArea;
    /// Units a second, while she jumps off its end.
    float endSidleSpeed = 1;
    bool endSidleInAir = false;
    bool endSidle = false;

    // ---- Being pushed. She comments on it every so many units. ----

    bool isBeingPushed = false;
    bool firstPush = true;
    bool pushedToEnd = false;
    float pushDialogDistance = 2;
    float lastPushDialogXPosition = -99;
    /// Begins the keys of what she says while she is pushed; a number follows.
    std::string pushDialogPrefix = "cliffSidlePush1.";
    int pushedDialogIndex = 1;
    /// Begins the points that she says when the player stops pushing; a number follows.
    std::string pushStopDialogPrefix = "cliffSidleStopPushing";
    int stopPushingDialogIndex = 1;
    bool saidStopPushDialog = false;

    // ---- Beyond the ledge. ----

    bool firstTalk = true;
    /// Joxxi has reached the end without being pushed, and waits for the player.
    bool waitAfterNoPush = false;
    Ref<PlayerAreaCheck> noPushAreaCheck;
    /// In the rock, where she can't reach it.
    Ref<Object> book;
    Ref<Object> lookRightTarget;
    Ref<CircleCollider> noSlashCollider;
    /// Keeps the player near until he has slashed the book.
    Ref<Object> getBookWall;

    // ---- And back again. ----

    bool canPushBack = false;
    bool havePushedBack = false;
    Ref<PlayerAreaCheck> pushBackAreaCheck;

    /// For her animation: she has jumped off the ledge's end and landed.
    void OnEndSidleLand();
    void OnBookHit();
    void PlayerEnterNoPush();
    void PlayerPushBackArea();
    void InitPushBack();
    void SayNextPushDialog();
    void MakeStudentFoxStatic();

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    /// She has enough to say without a greeting.
    void PerformNoticeDialog() override {}
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;

    void FirstFrame() override;
    void PhysicsStep() override;
    void ContactBegin(Ref<Collider> other) override;
    void ContactEnd(Ref<Collider> other) override;

private:
    void Sidle();
    void ReachEnd();
    void SayMissingPush();
    void SayAndHoldPlayer(const std::string& point);
    void TellOfBook();
    Routine stopPushing;
};
