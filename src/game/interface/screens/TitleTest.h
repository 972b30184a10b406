#pragma once

#include <vector>

#include "engine/core/Component.h"

class Sprite;

/// Shows one title picture after another, for whoever draws them. The game doesn't use it.
class TitleTest : public Component {
    COMPONENT(TitleTest, Component)
public:
    /// The image's own picture.
    Ref<Sprite> main;
    std::vector<Ref<Sprite>> alts;
    /// -1 while the image's own picture shows.
    int index = -1;

    void ToggleTitle();
};
