#pragma once

#include "engine/core/Component.h"

class Entity;

/// The outline that shows through a tree or a house where a figure stands behind it. It follows the figure from floor
/// to floor, as only things on the same floor let it through.
class Silhouette : public Component {
    COMPONENT(Silhouette, Component)
public:
    Ref<Entity> figure;
    int floor = 0;

    /// The sorting layer on which figures of a floor are seen through things.
    static const char* LayerOf(int floor) { return floor > 0 ? "Foreground 2" : "Foreground"; }

    void FirstFrame() override;
    void Frame() override;
};
