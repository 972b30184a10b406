#pragma once

#include "engine/core/Component.h"

/// Lets figures be seen through a tree or a house: who stands behind it shows as a silhouette, who stands before it
/// doesn't, for its mask reaches only up to its own place in the drawing order.
class SeenThrough : public Component {
    COMPONENT(SeenThrough, Component)
public:
    void FirstFrame() override;
};
