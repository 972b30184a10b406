#pragma once

#include "game/world/conditions/DisableContainer.h"

/// A room that is only there while the player is in its trigger area, or in that of one of its `sisterContainers`.
class DisableWhenNotHere : public DisableContainer {
    COMPONENT(DisableWhenNotHere, DisableContainer)
public:
    /// Seconds from the player's leaving until the room goes.
    float delayToDisable = 1;
    /// While the player touches one of these, he doesn't count as having come in.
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
