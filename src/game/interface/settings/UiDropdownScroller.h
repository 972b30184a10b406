#pragma once

#include "engine/core/Component.h"

class ScrollView;

/// On each option of an open list: scrolls the list to it when keys select it.
class UiDropdownScroller : public Component {
    COMPONENT(UiDropdownScroller, Component)
public:
    Ref<ScrollView> scrollRect;
    float scrollPosition = 1;

    void OnSelect();

    void FirstFrame() override;
};
