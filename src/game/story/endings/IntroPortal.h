#pragma once

#include "game/world/scenery/MagicPortal.h"

class HealthBar;
class MoneyCount;
class NPC;
class NpcScene;
class RunSquirrel;
class TextTutorialSpawner;

/// The player falls out of it, into a new game. When everything is mended it opens once more, and brings Riviz back.
/// Afterwards only its mark on the ground is left.
class IntroPortal : public MagicPortal {
    COMPONENT(IntroPortal, MagicPortal)
public:
    /// Where he lands, seen from the portal.
    Vector3 playerOffset{0, -6.09f, 0};
    // The scene's, unless others are given.
    Ref<HealthBar> healthBar;
    Ref<MoneyCount> moneyCount;
    Ref<TextTutorialSpawner> joystickTutorialPrefab;
    Ref<Object> permenantScuff;
    /// It hasn't asked for this.
    Ref<RunSquirrel> runSquirrel;
    /// Seconds after which it's over, whatever its animation does.
    float animationEndTime = 22;
    /// Pushing the stick ends it.
    bool canMoveEarly = false;
    bool isPostgamePortal = false;
    // Riviz, who stands by, and what she says then.
    Ref<NPC> postgameExploreFriend;
    Ref<NpcScene> postgamePortalScene;
    float exploreFriendSceneWait = 5;

    // For its animation.
    void BeginPortal();
    void EndPortal();
    void EndOfAnimation();
    void EnableCanMoveEarly() { canMoveEarly = true; }
    void HidePlayer();
    void PerformHaptic(float strength);
    Routine SpawnPostgameRiviz();

    void FirstFrame() override;
    void Frame() override;

protected:
    bool ShakesHandsAllTheWhile() const override { return false; }

private:
    /// Hidden, and without a bag.
    TimedState isPlayerAway;
    bool isSaved = false;

    bool HasPostgameScene() const { return isPostgamePortal && postgameExploreFriend && postgamePortalScene; }
    void PlayPostgameScene();
    void TakePlayer();
    void EnablePlayer();
    void SetHealthbar();
    void SetPermenantGroundScuff();
};
