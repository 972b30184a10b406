#pragma once

#include "game/world/conditions/DisableContainer.h"

/// A room that is only there while the player is in it or next door.
class DisableWhenNotHere : public DisableContainer {
    COMPONENT(DisableWhenNotHere, DisableContainer)
public:
    /// Seconds after he has left.
    float delayToDisable = 1;
    /// He hasn't come in while he touches one of these.
    std::vector<Ref<Collider>> excludeAreas;
    TimedState isAboutToDisable;
    /// Rooms that show and hide together with this one.
    std::vector<Ref<DisableWhenNotHere>> sisterContainers;
    bool playerIsHere = false;

    bool IsPlayerHere() const { return playerIsHere; }
    bool IsPlayerInSisterContainers() const;

    void FirstFrame() override;
    void Enabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    bool withinExcludeAreas(Ref<Collider> collision) const;
    void DisableIfLeft();
};
