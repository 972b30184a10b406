#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

class TileMap;

/// Fades out a roof or treetops while the player is below them, in its trigger area.
class TilesetFadeArea : public Component {
    COMPONENT(TilesetFadeArea, Component)
public:
    Ref<TileMap> tilemapToFade;
    /// The part of the way that it fades in a second.
    float FADE_SPEED = 8;
    /// -1 fades out, 1 back; 0 rests.
    int fadeDirection = 0;
    Color originalTilemapColor;

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
