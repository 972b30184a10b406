#pragma once

#include "game/companions/joxxi/StudentFox.h"

class CircleCollider;
class Collider;
class PlayerAreaCheck;

/// Joxxi on a ledge of the west cliffs, along which she edges with her back to the rock. The player can push her on, gets her book for her, and can then push
/// her all the way back.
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
    /// She has come there by herself and waits for the player.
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

    /// Her animation has landed.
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
    void TellOfBook(const std::string& point);
    Routine stopPushing;
};
