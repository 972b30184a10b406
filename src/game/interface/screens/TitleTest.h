#pragma once

#include <vector>

#include "engine/core/Component.h"

class Sprite;

/// Shows one title picture after another, for whoever draws them.
class TitleTest : public Component {
    COMPONENT(TitleTest, Component)
public:
    /// The image's own.
    Ref<Sprite> main;
    std::vector<Ref<Sprite>> alts;
    /// -1 while the own one shows.
    int index = -1;

    void ToggleTitle();
};
