#pragma once

#include "engine/core/Component.h"

class CanvasRect;
class Control;
class ScrollView;

/// Keeps what keys select in view, in the list below it.
class ScrollRectControllerNavigate : public Component {
    COMPONENT(ScrollRectControllerNavigate, Component)
public:
    Ref<ScrollView> scrollRect;
    /// Selected when nothing is.
    Ref<Control> firstItem;
    Ref<CanvasRect> scrollMask;
    Ref<Object> lastSelectedObject;

    void FirstFrame() override;
    void Frame() override;
};
