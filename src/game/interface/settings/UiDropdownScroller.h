#pragma once

#include "engine/core/Component.h"

class ScrollView;

/// Stands on each option of an open list and scrolls the list to it when the player selects it by keys.
class UiDropdownScroller : public Component {
    COMPONENT(UiDropdownScroller, Component)
public:
    Ref<ScrollView> scrollRect;
    float scrollPosition = 1;

    void OnSelect();

    void FirstFrame() override;
};
