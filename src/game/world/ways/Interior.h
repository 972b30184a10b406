#pragma once

#include "game/world/conditions/DisableContainer.h"

class InteriorEntranceWarp;

/// The inside of a house: it is shown while the player is in its trigger area, and the outside is hidden meanwhile.
class Interior : public DisableContainer {
    COMPONENT(Interior, DisableContainer)
public:
    std::vector<Ref<DisableContainer>> exteriorObjects;
    /// The only way in, where there is one: then walking into the area isn't enough.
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

/// The doorway of an Interior that can't be entered anywhere else. It tells the interior when the player comes in.
class InteriorEntranceWarp : public Component {
    COMPONENT(InteriorEntranceWarp, Component)
public:
    /// The interior whose `entranceWarp` this is sets it by itself.
    Ref<Interior> interior;

    void SetInterior(Ref<Interior> anInterior) { interior = anInterior; }

    void TriggerEnter(Ref<Collider> other) override;
};
