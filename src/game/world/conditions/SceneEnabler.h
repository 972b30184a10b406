#pragma once

#include "game/world/conditions/DisableContainer.h"

class Warp;

/// Shows a small set piece while the player is in its area: from a certain visit on, and by default on one visit only.
///
/// The children are written as switched off. The save counts the visits.
class SceneEnabler : public DisableContainer {
    COMPONENT(SceneEnabler, DisableContainer)
public:
    /// The visits before the first that counts. -1: the first does.
    int numberOfTimesInArea = 0;
    /// Only if he came out of this warp.
    Ref<Warp> warpedFrom;
    /// They give way while it is shown.
    std::vector<Ref<DisableContainer>> disableIfScene;
    /// They go for good.
    std::vector<Ref<Object>> destroyIfScene;
    bool setCompletedOnEnable = true;
    bool isSceneEnabled = false;

    void CheckToEnableScene();
    void IncrementTimesInArea();
    int GetTimesInArea() const;
    /// It hasn't been completed.
    bool IsOnlyOnce() const;
    /// It will never be shown again.
    void SetCompleted();
    void EnableScene();
    void DisableScene();

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void AuthoringDefaults() override { childrenEnabled = false; }

private:
    std::string Key(const char* name) const;
};
