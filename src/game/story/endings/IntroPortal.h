#pragma once

#include "game/world/scenery/MagicPortal.h"

class HealthBar;
class MoneyCount;
class NPC;
class NpcScene;
class RunSquirrel;
class TextTutorialSpawner;

/// Drops the player into a new game, and brings Riviz back after the ending with all friends. Otherwise only its mark is there.
class IntroPortal : public MagicPortal {
    COMPONENT(IntroPortal, MagicPortal)
public:
    /// Where the player lands, seen from the portal.
    Vector3 playerOffset{0, -6.09f, 0};
    // The scene's, unless others are given.
    Ref<HealthBar> healthBar;
    Ref<MoneyCount> moneyCount;
    Ref<TextTutorialSpawner> joystickTutorialPrefab;
    /// The portal's mark on the ground.
    Ref<Object> permenantScuff;
    /// A squirrel that runs away when the portal opens. It hasn't asked for this.
    Ref<RunSquirrel> runSquirrel;
    /// Seconds after which the portal closes, whatever its animation does.
    float animationEndTime = 22;
    /// The player can end the animation by moving.
    bool canMoveEarly = false;
    bool isPostgamePortal = false;
    // Riviz, who stands by switched off, and what she says when the portal has brought her back.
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
    /// The player is hidden, and can't open his inventory.
    TimedState isPlayerAway;
    bool isSaved = false;

    bool HasPostgameScene() const { return isPostgamePortal && postgameExploreFriend && postgamePortalScene; }
    void PlayPostgameScene();
    void TakePlayer();
    void EnablePlayer();
    void SetHealthbar();
    void SetPermenantGroundScuff();
};
