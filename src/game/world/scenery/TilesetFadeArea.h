#pragma once

#include "engine/maths/Color.h"
#include "game/world/areas/WhilePlayerHere.h"

class TileMap;

/// Fades out a roof or treetops while the player is below them, in its trigger area.
class TilesetFadeArea : public WhilePlayerHere {
    COMPONENT(TilesetFadeArea, WhilePlayerHere)
public:
    Ref<TileMap> tilemapToFade;
    /// The part of the way that it fades in a second.
    float FADE_SPEED = 8;
    /// -1 fades out, 1 back; 0 rests.
    int fadeDirection = 0;
    Color originalTilemapColor;

    void FirstFrame() override;
    void Frame() override;

protected:
    void Affect(bool isHere) override { fadeDirection = isHere ? -1 : 1; }
};
