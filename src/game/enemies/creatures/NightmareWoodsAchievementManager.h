#pragma once

#include "engine/core/Component.h"

class NightmareBeast;
class PlayerAreaCheck;

/// Watches over the feats that can be done in the nightmare woods.
class NightmareWoodsAchievementManager : public Component {
    COMPONENT(NightmareWoodsAchievementManager, Component)
public:
    Ref<PlayerAreaCheck> firstBeastArea;
    Ref<NightmareBeast> firstBeast;
    std::vector<Ref<NightmareBeast>> allBeasts;
    /// Carries the run without a hit through deaths and scene loads.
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
