#pragma once

#include "game/world/conditions/DisableContainer.h"

/// Only what is near the view is there. A group stays as long as anything in it is near.
class DisableWithPlayerDisance : public DisableContainer {
    COMPONENT(DisableWithPlayerDisance, DisableContainer)
public:
    /// The range follows from what the screen shows.
    bool useScreenSize = true;
    float disableRange = 20;
    /// Beyond the corners of the screen.
    float screenSizeOffset = 2;
    /// Where the camera was when it last looked.
    Vector2 playerLastPos;
    /// It looks again when the camera has moved so far.
    float playerDistanceDelta = 1;

    void UpdateRadius();
    void ReassesChildren();

    void FirstFrame() override;
    void Frame() override;

private:
    /// What it has switched off itself. All else that is off stays so.
    std::unordered_set<Ref<Object>> farAway;
    /// Whether something there is near.
    bool Reasses(const Object& parent);
    void Show(const Object& parent);
};
