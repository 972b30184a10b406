#include "game/interface/settings/UiDropdownScroller.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/ScrollView.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"

void UiDropdownScroller::FirstFrame() {
    scrollRect = object->GetAbove<ScrollView>();
    if (!scrollRect || !scrollRect->content) return;
    // The first child is the pattern of the options.
    const auto last = static_cast<float>(scrollRect->content->object->ChildCount() - 1), place = static_cast<float>(object->SiblingIndex());
    // In the upper half the one above is still seen, in the lower half the one below.
    if (last > 0) scrollPosition = 1 - (last / 2 > place ? place - 1 : place) / last;
}

void UiDropdownScroller::OnSelect() {
    // What a finger has met must not slip away under it.
    if (scrollRect && scrollRect->verticalBar && Input::Touches().empty()) scrollRect->verticalBar->SetValue(scrollPosition);
}

REGISTER_COMPONENT(UiDropdownScroller, OPERATIONS(OnSelect))
