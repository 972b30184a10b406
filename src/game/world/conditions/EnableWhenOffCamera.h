#pragma once

#include <array>

#include "game/world/conditions/DisableContainer.h"

/// Waits until an area is out of view, so that nobody sees what changes there.
class OffCameraArea {
public:
    std::array<Vector3, 4> corners;

    /// That of its box, which bars nobody's way, or else of its picture.
    void Init(const Object& object);
    bool IsOutOfView() const;
};

/// What is below it appears once its area is out of view.
class EnableWhenOffCamera : public DisableContainer {
    COMPONENT(EnableWhenOffCamera, DisableContainer)
public:
    bool waitForOffscreen = true;

    void FirstFrame() override;
    void Frame() override;

private:
    OffCameraArea area;
};

/// Goes once its area is out of view.
class DeleteWhenOffCamera : public Component {
    COMPONENT(DeleteWhenOffCamera, Component)
public:
    bool waitForOffscreen = true;

    void FirstFrame() override;
    void Frame() override;

private:
    OffCameraArea area;
};
