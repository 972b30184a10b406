#pragma once

#include "engine/core/Component.h"

class Entity;

/// A figure as it is seen through what it stands behind, which has to stand on the same floor.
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
