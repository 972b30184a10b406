#pragma once

#include "engine/core/Component.h"

class Entity;
class SpriteRenderer;

/// The outline that shows through a tree or a house where a figure stands behind it. It follows the figure from floor
/// to floor, as only things on the same floor let it through. Who lies in the ground, as a turret under its tile, or
/// jumps high above it has none.
class Silhouette : public Component {
    COMPONENT(Silhouette, Component)
public:
    static constexpr int OffTheGround = -1;
    Ref<Entity> figure;
    Ref<SpriteRenderer> picture;
    int floor = 0;

    /// The sorting layer on which figures of a floor are seen through things.
    static const char* LayerOf(int floor) { return floor > 0 ? "Foreground 2" : "Foreground"; }

    void FirstFrame() override;
    void Frame() override;
};
