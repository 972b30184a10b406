#pragma once

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

/// On a room's TileMap: while the player is in the room, the camera shows nothing beyond its walls, and holds still if the
/// room is smaller than the view.
class RoomView : public Component {
    COMPONENT(RoomView, Component)
public:
    /// How far from the player a room holds the view now.
    static inline SceneValue<Vector2> heldFromPlayer;

    void Frame() override;
    void Disabled() override { LetGo(); }

private:
    bool isHolding = false;
    void LetGo();
};
