/*
 * Keeps two descriptions of a rectangle's place in line: its offset from the anchors and the local
 * position of its object. Settle compares the object's position with the one it last wrote. If
 * they differ, the object was moved and the offset is worked out anew; otherwise the offset holds
 * and the object is put where it says. Setters for anchors, pivot and size run through Change,
 * which settles this rectangle and the ones below before and after the change. Anchors can also be
 * read from data here.
 */
#include "engine/canvas/CanvasRect.h"

#include <cmath>

#include "engine/data/Register.h"

namespace {
Vector2 Scaled(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
}

// Four numbers are left, bottom, right and top, so [0, 0, 1, 0.5] covers the lower half of the
// parent. Any other list is read as one point, and both corners get it. An unknown name is
// reported and leaves the value as it was.
void ReadValue(Anchors& value, const DataNode& node, DataReader& reader) {
    if (node.IsList() && node.items.size() == 4) {
        float numbers[4] = {};
        for (size_t i = 0; i < 4; ++i) ReadValue(numbers[i], node.items[i], reader);
        value = {{numbers[0], numbers[1]}, {numbers[2], numbers[3]}};
        return;
    }
    if (node.IsList()) {
        ReadValue(value.min, node, reader);
        value.max = value.min;
        return;
    }
    static const std::pair<const char*, Anchors> known[] = {
        {"center", {{0.5f, 0.5f}, {0.5f, 0.5f}}},
        {"top", {{0.5f, 1}, {0.5f, 1}}},
        {"bottom", {{0.5f, 0}, {0.5f, 0}}},
        {"left", {{0, 0.5f}, {0, 0.5f}}},
        {"right", {{1, 0.5f}, {1, 0.5f}}},
        {"topLeft", {{0, 1}, {0, 1}}},
        {"topRight", {{1, 1}, {1, 1}}},
        {"bottomLeft", {{0, 0}, {0, 0}}},
        {"bottomRight", {{1, 0}, {1, 0}}},
        {"fill", {{0, 0}, {1, 1}}},
        {"fillTop", {{0, 1}, {1, 1}}},
        {"fillBottom", {{0, 0}, {1, 0}}},
        {"fillLeft", {{0, 0}, {0, 1}}},
        {"fillRight", {{1, 0}, {1, 1}}},
        {"fillWidth", {{0, 0.5f}, {1, 0.5f}}},
        {"fillHeight", {{0.5f, 0}, {0.5f, 1}}},
    };
    std::vector<std::string> names;
    for (const auto& [name, anchors] : known) {
        if (node.text == name) {
            value = anchors;
            return;
        }
        names.push_back(name);
    }
    reader.ReportUnknown(node, "anchors", node.text, names);
}

const CanvasRect* CanvasRect::ParentRect() const {
    const Ref<Object> parent = object->Parent();
    if (!parent) return nullptr;
    const Ref<CanvasRect> rect = parent->Get<CanvasRect>();
    return rect ? &*rect : nullptr;
}

// The parent's pivot is taken off because local positions count from there. In a parent of 200 by
// 100 with its pivot in the middle, the anchors `top` give (0, 50).
Vector2 CanvasRect::Reference() const {
    const CanvasRect* const parent = ParentRect();
    if (!parent) return {};
    const Vector2 part = anchors.min + Scaled(anchors.max - anchors.min, pivot);
    return Scaled(part - parent->pivot, parent->Size());
}

void CanvasRect::Settle() const {
    const Vector3 local = object->LocalPosition();
    const Ref<Object> parent = object->Parent();
    const Vector2 reference = Reference();
    // What comes into a canvas from outside takes the place there that it was authored for.
    const auto isIntoAnother = [&] { return isSettled && parent != settledIn && settledIn && settledIn->Get<CanvasRect>(); };
    const bool isMoved = Vector2(local) != placed || isIntoAnother();
    // When only the parent's size has changed, the object still lies at the old `placed`, so this
    // is skipped and the object follows its anchors.
    if (isMoved) anchored = Vector2(local) - reference;
    placed = reference + anchored;
    settledIn = parent;
    isSettled = true;
    if (Vector2(local) != placed) object->SetLocalPosition(Vector3(placed, local.z));
}

// Goes deeper only through children that stretch: one of fixed size keeps it, so nothing below it
// has to move.
void CanvasRect::SettleBelow() const {
    for (const Ref<Object>& child : object->Children()) {
        const Ref<CanvasRect> rect = child->Get<CanvasRect>();
        if (!rect) continue;
        rect->Settle();
        if (rect->anchors.min != rect->anchors.max) rect->SettleBelow();
    }
}

template <class Action>
void CanvasRect::Change(Action action) {
    // Objects that code has moved since the last look get their anchored places while the old size still holds.
    Settle();
    SettleBelow();
    action();
    // Every place now matches its offset, so this pass moves objects instead of reading their
    // positions back.
    Settle();
    SettleBelow();
}

void CanvasRect::SetAnchors(const Anchors& value) {
    if (anchors == value) return;
    Change([&] { anchors = value; });
}

void CanvasRect::SetPivot(Vector2 value) {
    if (pivot == value) return;
    Change([&] { pivot = value; });
}

Vector2 CanvasRect::Anchored() const {
    Settle();
    return anchored;
}

void CanvasRect::SetAnchored(Vector2 value) {
    // Takes in a move by hand first. Otherwise the Settle below would still see that move and
    // overwrite the new value.
    Settle();
    anchored = value;
    Settle();
}

// With `fill` in a parent of 200 by 100, a stored size of (-20, -10) gives 180 by 90.
Vector2 CanvasRect::Size() const {
    if (anchors.min == anchors.max) return size;
    const CanvasRect* const parent = ParentRect();
    return parent ? Scaled(parent->Size(), anchors.max - anchors.min) + size : size;
}

void CanvasRect::SetSize(Vector2 value) {
    const Vector2 change = value - Size();
    if (change.x == 0 && change.y == 0) return;
    // Adds the difference, as the stored size may be relative: if 200 - 20 = 180 is to become 150,
    // -20 becomes -50.
    Change([&] { size += change; });
}

Rect CanvasRect::Inner() const {
    const Vector2 full = Size();
    return {-pivot.x * full.x, -pivot.y * full.y, full.x, full.y};
}

Rect CanvasRect::OnScreen() const {
    Settle();
    const Rect inner = Inner();
    const Matrix& pose = object->World();
    const Vector2 center = pose.Point(Vector3(inner.Center()));
    // Half the extent of the turned rectangle: 100 by 20 turned by 90 degrees gives a half width
    // of 10 and a half height of 50.
    const float halfWidth = (std::abs(pose.right.x) * inner.width + std::abs(pose.up.x) * inner.height) / 2;
    const float halfHeight = (std::abs(pose.right.y) * inner.width + std::abs(pose.up.y) * inner.height) / 2;
    return {center.x - halfWidth, center.y - halfHeight, halfWidth * 2, halfHeight * 2};
}

bool CanvasRect::Contains(Vector2 screenPoint) const {
    Settle();
    return Inner().Contains(object->ToLocal(Vector3(screenPoint, object->Position().z)));
}

REGISTER_COMPONENT(CanvasRect, ORDER(-900), FIELDS(isOnTop, anchors, pivot, size, anchored, placed))
