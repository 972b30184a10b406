#pragma once

#include "engine/core/Component.h"

class NightmareBeast;
class PlayerAreaCheck;

/// Gives the player the achievements of the nightmare woods: for the first beast, for five beasts at once, for a way through without a hit.
class NightmareWoodsAchievementManager : public Component {
    COMPONENT(NightmareWoodsAchievementManager, Component)
public:
    Ref<PlayerAreaCheck> firstBeastArea;
    Ref<NightmareBeast> firstBeast;
    std::vector<Ref<NightmareBeast>> allBeasts;
    /// Names the saved value that tells whether the player was hit on his way through the woods.
    std::string noHitKey = "PlayerHitInNightmareWoods";
    Ref<PlayerAreaCheck> playerNotHitStartArea;
    Ref<PlayerAreaCheck> playerNotHitFinishArea;

    void FirstFrame() override;

private:
    bool playerHit = false;
    bool getBeastAchievementOnce = true;
    Routine checkBeastsCoroutine;

    void OnPlayerKilled();
    Routine OnFirstBeastDestroyed();
    void OnBeastNotice();
    Routine CheckBeasts();
    void SetPlayerHit(bool value);
    void OnPlayerHit() { SetPlayerHit(true); }
    void OnStart() { SetPlayerHit(false); }
    void OnFinish();
};
