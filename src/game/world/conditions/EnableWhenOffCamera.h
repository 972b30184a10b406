#pragma once

#include <array>

#include "game/world/conditions/DisableContainer.h"

/// Waits until an area is out of view, so that nobody sees what changes there.
class OffCameraArea {
public:
    std::array<Vector3, 4> corners;

    /// Takes the area of the object's BoxCollider, or else that of its picture.
    void Init(const Object& object);
    bool IsOutOfView() const;
    static bool IsOutOfView(const Object& object);
    /// Whether nobody would see the object vanish here and appear at `place`.
    static bool CanMoveUnseen(const Object& object, const Vector3& place);
};

/// Hides everything below its object at the start, and shows it as soon as its area is out of view.
class EnableWhenOffCamera : public DisableContainer {
    COMPONENT(EnableWhenOffCamera, DisableContainer)
public:
    bool waitForOffscreen = true;

    void FirstFrame() override;
    void Frame() override;

private:
    OffCameraArea area;
};

/// Destroys its object as soon as its area is out of view.
class DeleteWhenOffCamera : public Component {
    COMPONENT(DeleteWhenOffCamera, Component)
public:
    bool waitForOffscreen = true;

    void FirstFrame() override;
    void Frame() override;

private:
    OffCameraArea area;
};
