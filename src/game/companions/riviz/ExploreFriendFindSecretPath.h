#pragma once

#include "game/characters/scenes/NpcScene.h"

class PlayerAreaCheck;
class Warp;

/// Riviz has led the player from the bridge to a secret path. He looks for it, and she says hot and cold.
class ExploreFriendFindSecretPath : public NpcScene {
    COMPONENT(ExploreFriendFindSecretPath, NpcScene)
public:
    bool isLookingForSecretArea = false;
    /// She speaks again when the player has gone this far, or is this near to the hidden spot.
    float hotColdPlayerDeltaThreshold = 2.5f;
    float hotColdTargetMinThreshold = 2.5f;
    bool playingHotCold = false;
    bool startHotColdEnumOnDialogEnd = false;
    bool startedHotColdEnumerator = false;
    Ref<Object> hotColdTarget;
    Vector3 lastPlayerPosition;
    /// From the hottest to the coldest.
    std::vector<std::string> hotColdDialogKeys;
    float hottestDistance = 3;
    float coldestDistance = 10;
    int lastHotColdKeyIndex = -1;
    std::string initalHotDialog;
    std::string initalColdDialog;
    bool firstHotCold = true;
    /// Her saved number that makes her wait at the big sword: 1 from here on.
    std::string swordEnableVariable = "BigSwordTalk1";
    /// Shut while the player searches.
    std::vector<Ref<Warp>> disableWarpsOnFindSecret;
    /// Shut until the scene is left.
    Ref<Warp> bigSwordWarpBack;
    // Wrong ways. When the player enters one, she tells him what she thinks of it.
    Ref<PlayerAreaCheck> goBackWarpTrigger;
    Ref<PlayerAreaCheck> otherWayWarpTrigger;
    /// Beyond the hidden way. A player who gets there has found it, and she stops saying hot and cold.
    Ref<PlayerAreaCheck> secretFoundTrigger;
    std::string goBackDialogKey = "secretPathGoBack";
    std::string goOtherWayDialogKey = "secretPathGoOtherWay";
    std::string secretFoundDialogKey = "secretPathFound";

    /// He has come from beyond the hidden way: no warp is shut, and he may go back as he likes.
    void LetGoHome() { mayGoHome = true; }
    void StartHotCold();

    void InitializeScene() override;
    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    bool EndSceneOnDialogEnd() override { return false; }
    void Frame() override;
    void Disabled() override;
    void AuthoringDefaults() override;

private:
    void SayHotCold(float distance);
    int GetHotColdIndex(float distance) const;
    void StopSearching();
    void GoBack();
    void GoOtherWay();
    void FindSecret();
    bool isSecretFound = false;
    bool mayGoHome = false;
    TimedState saysHint;
};
