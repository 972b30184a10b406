/*
 * Lays out the canvases on the screen, draws them and finds what lies under a point. Arrange walks
 * down the objects and notes what is shown, in drawing order, with the opacity and clip it has
 * there. Draw goes through that list, and ElementAt and FirstControl search it too, so all three
 * see the state of the last Arrange. Parts marked as on top wait until the rest of their canvas is
 * done.
 */
#include "engine/canvas/Canvas.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/CanvasElement.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasPart.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/RectMask.h"
#include "engine/core/Guarded.h"
#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Screen.h"

namespace {
constexpr float DisabledAlpha = 0.5f;

Rect WholeScreen() { return {0, 0, static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())}; }

Rect Common(const Rect& a, const Rect& b) {
    const float left = std::max(a.x, b.x), bottom = std::max(a.y, b.y);
    const float right = std::min(a.x + a.width, b.x + b.width), top = std::min(a.y + a.height, b.y + b.height);
    // Rectangles that don't meet give a size of 0, not a negative one.
    return {left, bottom, std::max(0.0f, right - left), std::max(0.0f, top - bottom)};
}

/// Also true for a rectangle without size, from which a label may stick out.
bool Touch(const Rect& a, const Rect& b) { return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height; }
}

float Canvas::ScaleFactor() const {
    const float fitting = std::min(Screen::Width() / referenceSize.x, Screen::Height() / referenceSize.y);
    // Enlarges by whole steps only: 640 by 360 on a screen of 1600 by 900 would fit 2.5 times and
    // gets 2. On a smaller screen the fraction stays.
    return fitting >= 1 ? std::floor(fitting) : fitting;
}

void Canvas::Created() {
    if (!object->Get<CanvasRect>()) object->Add<CanvasRect>();
    FitScreen();
}

void Canvas::Enabled() { FitScreen(); }

void Canvas::FitScreen() {
    const float factor = ScaleFactor();
    const Rect screen = WholeScreen();
    if (object->Scale() != Vector3(factor, factor, 1)) object->SetScale({factor, factor, 1});
    if (Vector2(object->Position()) != screen.Center()) object->SetPosition(screen.Center());
    // Divided by the scale, so that the canvas fills the screen even where the factor was rounded
    // down: 1600 by 900 at 2 gives 800 by 450.
    object->Get<CanvasRect>()->SetSize(screen.Size() / factor);
}

std::vector<Ref<Canvas>> Canvas::All() {
    std::vector<Ref<Canvas>> canvases = Object::FindAll<Canvas>();
    std::erase_if(canvases, [](const Ref<Canvas>& each) { return !each->IsRunning(); });
    // Canvases of equal order keep the order in which they were found.
    std::stable_sort(canvases.begin(), canvases.end(), [](const auto& a, const auto& b) { return a->order < b->order; });
    return canvases;
}

void Canvas::ArrangeAll() {
    for (const Ref<Canvas>& canvas : All()) canvas->Arrange();
}

void Canvas::DrawAll(Painter& painter) {
    for (const Ref<Canvas>& canvas : All()) canvas->Draw(painter);
}

void Canvas::Arrange() {
    FitScreen();
    shown.clear();
    onTop.clear();
    Arrange(object, {1, WholeScreen()});
    // Goes by index and holds its own reference, because the call may add further parts to this
    // list and move its memory. Masks above such a part don't clip it, but the opacity around it
    // still counts.
    for (size_t i = 0; i < onTop.size(); ++i) Arrange(Ref(onTop[i].first), {onTop[i].second, WholeScreen()});
}

void Canvas::Arrange(const Ref<Object>& part, Surroundings around) {
    const Ref<CanvasRect> rect = part->Get<CanvasRect>();
    if (rect) rect->Settle();
    const Ref<CanvasPart> arranging = part->Get<CanvasPart>();
    // Comes before the children are visited, so they find what their parent has arranged.
    if (arranging && arranging->IsRunning()) Guarded(*arranging, "Arrange", [&] { arranging->Arrange(); });
    // Stands before the element is noted, so a group fades its own object as well. Opacities
    // multiply: 0.5 within 0.5 is 0.25.
    if (const Ref<CanvasGroup> group = part->Get<CanvasGroup>(); group && group->IsEnabled()) around.alpha *= group->alpha;
    const Ref<CanvasElement> element = part->Get<CanvasElement>();
    // What is fully transparent is left out, and so ElementAt doesn't find it either.
    if (rect && element && element->IsRunning() && around.alpha > 0) {
        if (Touch(around.clip, rect->OnScreen())) shown.push_back({element, around.alpha, around.clip});
    }
    // This and the mask below come after the element is noted, so they affect the children but not
    // the object itself.
    if (const Ref<Control> control = arranging.As<Control>(); control && !control->interactable) around.alpha *= DisabledAlpha;
    if (const Ref<RectMask> mask = part->Get<RectMask>(); rect && mask && mask->IsEnabled()) around.clip = Common(around.clip, rect->OnScreen());

    for (const Ref<Object>& child : part->Children()) {
        if (!child || !child->IsActive()) continue;
        const Ref<CanvasRect> childRect = child->Get<CanvasRect>();
        if (childRect && childRect->isOnTop) {
            onTop.emplace_back(child, around.alpha);
        } else {
            Arrange(child, around);
        }
    }
}

void Canvas::Draw(Painter& painter) const {
    const Rect screen = WholeScreen();
    Rect clip = screen;
    for (const Shown& each : shown) {
        // An element may have stopped or gone since the last Arrange.
        if (!each.element || !each.element->IsRunning()) continue;
        if (each.clip != clip) {
            // The old clip goes before the new one comes, so at most one is pushed at a time. The
            // whole screen stands for none, and neighbours with the same clip share it.
            if (clip != screen) painter.PopClip();
            if (each.clip != screen) painter.PushClip(each.clip);
            clip = each.clip;
        }
        const Color& tint = each.element->stateTint;
        Guarded(*each.element, "Draw", [&] { each.element->Draw(painter, tint.WithAlpha(tint.a * each.alpha)); });
    }
    if (clip != screen) painter.PopClip();
}

Ref<CanvasElement> Canvas::ElementAt(Vector2 screenPoint) {
    const std::vector<Ref<Canvas>> canvases = All();
    // Backwards through canvases and elements: what was drawn last lies on top and is hit first.
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        const std::vector<Shown>& shown = (*canvas)->shown;
        for (auto each = shown.rbegin(); each != shown.rend(); ++each) {
            if (!each->element || !each->element->IsRunning() || !each->element->catchesPointer || !each->clip.Contains(screenPoint)) continue;
            if (each->element->object->Get<CanvasRect>()->Contains(screenPoint)) return each->element;
        }
    }
    return nullptr;
}

Ref<Control> Canvas::FirstControl() {
    const std::vector<Ref<Canvas>> canvases = All();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        // Takes the topmost canvas first, but goes forwards within it, so the control drawn
        // earliest is chosen.
        for (const Shown& each : (*canvas)->shown) {
            const Ref<Control> control = each.element ? each.element->object->GetAbove<Control>() : nullptr;
            if (control && control->IsRunning() && control->interactable && control->findsNeighbours) return control;
        }
    }
    return nullptr;
}

void CanvasElement::Created() {
    // Without a rectangle, Arrange would not show the element.
    if (!object->Get<CanvasRect>()) object->Add<CanvasRect>();
}

REGISTER_COMPONENT(Canvas, ORDER(-1000), FIELDS(referenceSize, order))
REGISTER_COMPONENT(CanvasPart)
REGISTER_COMPONENT(CanvasElement, FIELDS(color, material, catchesPointer))
REGISTER_COMPONENT(CanvasGroup, FIELDS(alpha))
REGISTER_COMPONENT(RectMask)
