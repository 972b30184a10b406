/*
 * Opens a list of options over the canvas and takes the player's choice from it. Open copies the
 * template, FillList adds a toggle for each option, and PlaceList then fits the list to the
 * screen, for which it needs the content height that FillList has set. A changed toggle leads to
 * Choose, which closes the list and sets the value. All dropdowns share one record of which is
 * open, so opening one closes the other.
 */
#include "engine/canvas/Dropdown.h"

#include <algorithm>

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Toggle.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"

namespace {
// May still name a dropdown that has closed since; OpenOne checks that.
Ref<Dropdown> openOne;
}

Ref<Dropdown> Dropdown::OpenOne() { return openOne && openOne->IsOpen() ? openOne : nullptr; }

// Limited at each reading too, since the options can change after the value was set: 5 reads as 2
// among three options, and as 0 when there are none.
int Dropdown::Value() const { return std::clamp(value, 0, std::max(0, static_cast<int>(options.size()) - 1)); }

void Dropdown::SetValue(int wanted) {
    const int previous = Value();
    SetValueSilently(wanted);
    // Compares the limited values, so asking for 9 while the last option is already chosen raises
    // nothing.
    if (value != previous) changed.Raise(value);
}

void Dropdown::SetValueSilently(int wanted) {
    value = wanted;
    value = Value();
}

void Dropdown::Arrange() {
    Base::Arrange();
    if (label) label->text = options.empty() ? "" : options[static_cast<size_t>(Value())];
}

void Dropdown::Open() {
    if (IsOpen() || !list || !IsRunning()) return;
    if (const Ref<Dropdown> other = OpenOne()) other->Close();
    openList = Instantiate(list, object);
    openList->SetName("Open List");
    if (const Ref<CanvasRect> rect = openList->Get<CanvasRect>()) rect->isOnTop = true;
    openOne = this;
    FillList();
    openList->SetActive(true);
    PlaceList();
}

void Dropdown::FillList() {
    const Ref<ScrollView> view = openList->GetBelow<ScrollView>(true);
    if (!view || !view->content) return;
    const Ref<Object> content = view->content->object;
    const Ref<Object> pattern = content->Child(0);
    if (!pattern) return;
    pattern->SetActive(false);
    const float height = pattern->Get<CanvasRect>()->Size().y;
    view->content->SetHeight(height * static_cast<float>(options.size()));

    Ref<Control> previous;
    for (size_t i = 0; i < options.size(); ++i) {
        const Ref<Object> option = Instantiate(pattern, content);
        option->SetName(options[i]);
        const Ref<CanvasRect> rect = option->Get<CanvasRect>();
        // Rows go down from the pattern's place: at a height of 20, option 2 lies 40 below it.
        rect->SetAnchored(rect->Anchored() - Vector2(0, height * static_cast<float>(i)));
        if (const Ref<Label> text = option->GetBelow<Label>(true)) text->text = options[i];
        option->SetActive(true);

        const Ref<Toggle> toggle = option->Get<Toggle>();
        if (!toggle) continue;
        const int number = static_cast<int>(i);
        // Set silently and before the listener is added, so that showing the present choice
        // doesn't count as choosing.
        toggle->SetOnSilently(number == Value());
        // Being switched off counts as well: using the option already chosen closes the list, and
        // SetValue then raises nothing.
        toggle->changed.Add(Listener<bool>(this, [this, number](bool) { Choose(number); }));
        // The selection stays in the list while it is open.
        toggle->findsNeighbours = false;
        toggle->up = previous;
        if (previous) previous->down = toggle;
        previous = toggle;
    }
}

void Dropdown::PlaceList() {
    const Ref<CanvasRect> rect = openList->Get<CanvasRect>();
    const Ref<ScrollView> view = openList->GetBelow<ScrollView>();
    if (!rect || !view || !view->content) return;

    // Short lists shrink to their options.
    const Ref<CanvasRect> window = view->content->object->Parent()->Get<CanvasRect>();
    // A window of 110 around a content of 60 leaves 50 unused, so a list of 120 shrinks to 70.
    const float unused = window->Size().y - view->content->Size().y;
    if (unused > 0) rect->SetHeight(rect->Size().y - unused);

    // Without room below it hangs above.
    const Rect own = object->Get<CanvasRect>()->OnScreen(), below = rect->OnScreen();
    const float roomAbove = static_cast<float>(Screen::Height()) - own.y - own.height;
    // `own.y` is the room below in screen pixels. The list turns over only if it sticks out at the
    // bottom and there is more room above.
    if (below.y < 0 && roomAbove > own.y) {
        const Anchors anchors = rect->GetAnchors();
        rect->SetAnchors({{anchors.min.x, 1}, {anchors.max.x, 1}});
        // Mirrors the offset: what hung 2 units under the dropdown now stands 2 above it.
        rect->SetAnchored({rect->Anchored().x, -rect->Anchored().y});
        rect->SetPivot({rect->Pivot().x, 0});
    }

    // Child 0 is the pattern, so each option's child number is one higher than its own.
    const Ref<Object> chosen = view->content->object->Child(Value() + 1);
    if (!chosen) return;
    // The chosen one in the middle, and only whole ones in sight.
    const float row = chosen->Get<CanvasRect>()->Size().y, seen = window->Size().y, excess = view->content->Size().y - seen;
    // With 10 rows of 20 in a window of 100 and option 6 chosen, 6 - 2 = 4 rows lie above. The
    // excess is 100, so the position becomes 1 - 80 / 100 = 0.2, where 1 is the top.
    const int above = std::max(0, Value() - static_cast<int>(seen / row / 2));
    if (excess > 0) view->SetNormalizedPosition({0, 1 - static_cast<float>(above) * row / excess});
    Selection::Select(chosen);
}

void Dropdown::Choose(int option) {
    // Closes first, so that listeners of `changed` find the list already closed.
    Close();
    SetValue(option);
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    const Ref<Object> selected = Selection::Current();
    // Asked before the list is gone. The selection returns to the dropdown only from inside the
    // list; if it has gone elsewhere, it stays there.
    const bool wasInList = selected && IsInList(selected);
    openList->Destroy();
    openList = nullptr;
    if (wasInList) Selection::Select(object);
}

REGISTER_COMPONENT(Dropdown, FIELDS(options, label, list, changed, value), OPERATIONS(SetValue, Open, Close))
