#pragma once

#include "game/world/conditions/DisableContainer.h"

class Warp;

/// Shows a small set piece while the player is in its area: from a certain visit on, and by default on one visit only.
///
/// The children are written as switched off. The save counts the visits.
class SceneEnabler : public DisableContainer {
    COMPONENT(SceneEnabler, DisableContainer)
public:
    /// The set piece is shown from the visit after so many on: 0 means the second one, -1 the first.
    int numberOfTimesInArea = 0;
    /// If set, it is shown only to a player who came out of this warp.
    Ref<Warp> warpedFrom;
    /// Containers that are off while the set piece is shown.
    std::vector<Ref<DisableContainer>> disableIfScene;
    /// Objects that are destroyed when it is shown.
    std::vector<Ref<Object>> destroyIfScene;
    bool setCompletedOnEnable = true;
    bool isSceneEnabled = false;

    void CheckToEnableScene();
    void IncrementTimesInArea();
    int GetTimesInArea() const;
    /// Whether the set piece may still be shown: it hasn't been completed.
    bool IsOnlyOnce() const;
    /// The set piece will never be shown again.
    void SetCompleted();
    void EnableScene();
    void DisableScene();

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void AuthoringDefaults() override { childrenEnabled = false; }

private:
    std::string Key(const char* name) const;
};
