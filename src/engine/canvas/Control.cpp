/*
 * Shows a control's state on its face and finds the control that the selection goes to next.
 * Arrange picks one state and hands its tint and sprite to the element, which uses them when it is
 * drawn. Neighbour follows the links that were set, and where they lead to nothing usable, it
 * searches the same canvas by the places on the screen.
 */
#include "engine/canvas/Control.h"

#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasElement.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Selection.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"

bool Control::IsSelected() const { return Selection::Current() == object; }

void Control::Arrange() {
    const Ref<CanvasElement> shown = face ? face : object->Get<CanvasElement>();
    if (!shown) return;
    const auto show = [&](const Color& tint, const Ref<Sprite>& sprite) {
        shown->stateTint = tint;
        // A face that isn't an Image, such as a label, takes only the tint.
        if (const Ref<Image> image = shown.As<Image>()) image->stateSprite = sprite;
    };
    // The first state that holds wins, so a disabled control never looks pressed. The highlight
    // shows only while nothing is selected. The normal state passes no sprite, which takes away
    // the one of the state before.
    if (!interactable) show(tints.disabled, sprites.disabled);
    else if (isPressed) show(tints.pressed, sprites.pressed);
    else if (IsSelected()) show(tints.selected, sprites.selected);
    else if (isHighlighted && !Selection::Current()) show(tints.highlighted, sprites.highlighted);
    else show(tints.normal, nullptr);
}

Ref<Control> Control::Neighbour(Vector2 direction) const {
    Ref<Control> next = SetNeighbour(direction);
    // Skips disabled controls. They may name each other in a ring, so this gives up after 100.
    for (int steps = 0; next && !next->interactable; ++steps) next = steps < 100 ? next->SetNeighbour(direction) : nullptr;
    // A linked control that isn't running isn't passed over along the links; the search takes its
    // place.
    if (next && next->IsRunning()) return next;
    return findsNeighbours ? NearestNeighbour(direction) : nullptr;
}

// The longer axis decides, and a tie counts as vertical: (1, 1) goes up.
Ref<Control> Control::SetNeighbour(Vector2 direction) const {
    if (std::abs(direction.x) > std::abs(direction.y)) return direction.x > 0 ? right : left;
    return direction.y > 0 ? up : down;
}

// Gives each candidate a distance and keeps the smallest; of equal ones the first found stays. The
// own object must have a CanvasRect.
Ref<Control> Control::NearestNeighbour(Vector2 direction) const {
    const bool isSideways = std::abs(direction.x) > std::abs(direction.y);
    const float sign = (isSideways ? direction.x : direction.y) > 0 ? 1.0f : -1.0f;
    const Rect own = object->Get<CanvasRect>()->OnScreen();
    const Ref<Canvas> canvas = object->GetAbove<Canvas>();

    Ref<Control> nearest;
    float shortest = Infinity;
    for (const Ref<Control>& each : Object::FindAll<Control>()) {
        const Ref<CanvasRect> rect = each->object->Get<CanvasRect>();
        if (each == const_cast<Control*>(this) || !rect || !each->findsNeighbours || !each->interactable || !each->IsRunning()) continue;
        // Only controls of the same canvas: another menu may lie over or under this one.
        if (each->object->GetAbove<Canvas>() != canvas) continue;
        const Rect other = rect->OnScreen();
        const Vector2 way = other.Center() - own.Center();
        const float ahead = (isSideways ? way.x : way.y) * sign;
        // What lies that way has its middle beyond this one's edge.
        if (ahead < (isSideways ? own.width : own.height) / 2) continue;
        // A control straight ahead wins over a nearer one that lies aside: each unit aside counts like four ahead.
        const float aside = isSideways ? std::abs(way.y) - (own.height + other.height) / 2 : std::abs(way.x) - (own.width + other.width) / 2;
        const float gap = ahead - (isSideways ? own.width + other.width : own.height + other.height) / 2;
        // Going right between controls of 100 by 20, one whose middle is 150 ahead scores 50 + 0 +
        // 1.5 = 51.5. One 120 ahead and 40 up scores 20 + 4 * 20 + 1.3, about 101, and loses. The
        // small last part decides between controls whose gaps are alike.
        const float distance = std::max(gap, 0.0f) + 4 * std::max(aside, 0.0f) + 0.01f * way.Length();
        if (distance >= shortest) continue;
        shortest = distance;
        nearest = each;
    }
    return nearest;
}

REGISTER_RECORD(ControlTints, FIELDS(normal, highlighted, pressed, selected, disabled))
REGISTER_RECORD(ControlSprites, FIELDS(highlighted, pressed, selected, disabled))
REGISTER_COMPONENT(Control, FIELDS(interactable, face, tints, sprites, up, down, left, right, findsNeighbours, selected, deselected, highlighted))
