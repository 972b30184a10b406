#pragma once

#include "game/world/conditions/DisableContainer.h"

/// Switches off whatever below its object is far from the camera, until that comes near. A group stays while any of it is near.
class DisableWithPlayerDisance : public DisableContainer {
    COMPONENT(DisableWithPlayerDisance, DisableContainer)
public:
    /// `disableRange` follows from what the screen shows.
    bool useScreenSize = true;
    float disableRange = 20;
    /// With `useScreenSize`: how far the range reaches beyond the corners of the screen.
    float screenSizeOffset = 2;
    /// Where the camera was when the container last looked what is near.
    Vector2 playerLastPos;
    /// The container looks again when the camera has moved so far.
    float playerDistanceDelta = 1;

    void UpdateRadius();
    void ReassesChildren();

    void FirstFrame() override;
    void Frame() override;

private:
    /// What the container has switched off itself. All else that is off stays so.
    std::unordered_set<Ref<Object>> farAway;
    /// Looks at everything below `parent`, and tells whether any of it is near.
    bool Reasses(const Object& parent);
    void Show(const Object& parent);
};
