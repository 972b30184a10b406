#pragma once

#include "game/world/conditions/DisableContainer.h"

class InteriorEntranceWarp;

/// The inside of a house: it is there while the player is in its area, and the outside isn't.
class Interior : public DisableContainer {
    COMPONENT(Interior, DisableContainer)
public:
    std::vector<Ref<DisableContainer>> exteriorObjects;
    /// The only way in, where there is one.
    Ref<InteriorEntranceWarp> entranceWarp;
    bool enteredThroughWarp = false;

    void EnterInterior();
    void EnterInteriorThroughWarp();
    void ExitInterior();
    bool UseingEntranceWarp() const { return static_cast<bool>(entranceWarp); }

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};

/// The doorway of an interior that can't be entered anywhere else.
class InteriorEntranceWarp : public Component {
    COMPONENT(InteriorEntranceWarp, Component)
public:
    /// Tells it by itself.
    Ref<Interior> interior;

    void SetInterior(Ref<Interior> anInterior) { interior = anInterior; }

    void TriggerEnter(Ref<Collider> other) override;
};
