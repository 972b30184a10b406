#pragma once

#include "engine/core/Component.h"

class CanvasRect;
class Control;
class ScrollView;

/// Scrolls the list below it to whatever the player selects there by keys.
class ScrollRectControllerNavigate : public Component {
    COMPONENT(ScrollRectControllerNavigate, Component)
public:
    Ref<ScrollView> scrollRect;
    /// Selected when nothing else is.
    Ref<Control> firstItem;
    Ref<CanvasRect> scrollMask;
    Ref<Object> lastSelectedObject;

    void FirstFrame() override;
    void Frame() override;
};
