#pragma once

#include "engine/core/Component.h"

/// Makes a sprite as many whole times larger as the screen has room for.
class ScaleToFitScreen : public Component {
    COMPONENT(ScaleToFitScreen, Component)
public:
    /// How much of one more time counts as room for it.
    float widthFudge = 0.5f;
    float heightFudge = 0.4f;

    float GetScaleFactor();

    void FirstFrame() override;

private:
    int scaleFactor = -1;
};
