/*
 * Turns one property's entry in a clip into values over time and gives them out for a moment. Read
 * collects and sorts the keys, then fills either `curves`, one for each number, or `times` and
 * `values` side by side for what can only switch. Whether `curves` is empty tells the two kinds
 * apart afterwards. The property has to be filled in before Read, which goes by its count and
 * field kind.
 */
#include "engine/animation/Track.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "engine/platform/Text.h"

namespace {

enum class Way { linear, smooth, steps };

/// The slope at a key between two straight pieces: none where the value turns, so that it never swings past a key.
float SmoothSlope(float before, float after) { return before * after > 0 ? 2 * before * after / (before + after) : 0; }

// Times must ascend strictly, since slopes divide by their differences. Slopes of 2 before and 6
// after a key become 3 for both sides when smooth, while linear keeps each. Outside the first and
// last key the slope counts as 0, so a smooth curve starts and ends flat.
Curve MakeCurve(const std::vector<float>& times, const std::vector<Numbers>& numbers, size_t part, Way way) {
    const auto slope = [&](size_t i) { return i + 1 < times.size() ? (numbers[i + 1][part] - numbers[i][part]) / (times[i + 1] - times[i]) : 0; };
    std::vector<Curve::Key> keys;
    for (size_t i = 0; i < times.size(); ++i) {
        const float after = slope(i), before = i > 0 ? slope(i - 1) : 0;
        Curve::Key key{times[i], numbers[i][part], before, after};
        if (way == Way::smooth) key.inTangent = key.outTangent = SmoothSlope(before, after);
        if (way == Way::steps) key.inTangent = key.outTangent = Infinity;
        keys.push_back(key);
    }
    return Curve(std::move(keys));
}
}

// Also the key by which the player reports a missing target once. The kind isn't in it, so
// position and rotation of the same missing object share one message.
std::string Property::Describe() const {
    std::string text = path.empty() ? "its own object" : '"' + path + '"';
    if (type) text += " with " + type->GetName().Text();
    return field.IsEmpty() ? text : text + " with a field \"" + field.Text() + '"';
}

// Places count from the track's first number, not from the value's; the player adds `first` when
// it writes.
Numbers Track::NumbersAt(float time) const {
    Numbers numbers{};
    for (size_t i = 0; i < curves.size(); ++i) numbers[i] = curves[i].At(time);
    return numbers;
}

// Needs at least one value. The last one whose time has come holds, and before the first time the
// first one. With a mark at 0.5, the time 0.499995 already gives the new value.
const void* Track::ValueAt(float time) const {
    // A moment reached by adding up frames may lie a hair before its mark.
    const auto next = std::upper_bound(times.begin(), times.end(), time + 1e-5f);
    return values[next == times.begin() ? 0 : static_cast<size_t>(next - times.begin()) - 1];
}

float Track::Length() const { return curves.empty() ? times.empty() ? 0 : times.back() : curves[0].Length(); }

void Track::Read(const DataNode& node, DataReader& reader) {
    int way = static_cast<int>(Way::linear);
    std::vector<std::pair<float, const DataNode*>> keys;
    // A bare value is a single key at time 0, so it holds for the whole clip.
    if (!node.IsMap()) keys.push_back({0, &node});
    for (size_t i = 0; i < node.keys.size(); ++i) {
        float time = 0;
        if (node.keys[i] == "blend") {
            ReadEnum(way, EnumNames<Way>(), node.items[i], reader);
        } else if (Text::ParseFloat(node.keys[i], time) && time >= 0) {
            keys.push_back({time, &node.items[i]});
        } else {
            reader.Report(node.items[i], "expected a time, not \"" + node.keys[i] + '"');
        }
    }
    // Keys may be written in any order. The sort is stable and the first of the pair is erased, so
    // the one written later counts.
    std::stable_sort(keys.begin(), keys.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    const auto twice = std::adjacent_find(keys.begin(), keys.end(), [](const auto& a, const auto& b) { return a.first == b.first; });
    if (twice != keys.end()) {
        reader.Report(*twice->second, "a time stands here twice");
        keys.erase(twice);
    }

    std::vector<Numbers> numbers;
    for (const auto& [time, value] : keys) {
        times.push_back(time);
        if (property.count > 0) {
            ReadNumbers(*value, reader, numbers.emplace_back());
        } else {
            void* const read = property.fieldKind->make();
            property.fieldKind->read(read, *value, reader);
            values.push_back(read);
        }
    }
    if (property.count == 0) return;
    // The count is read only now, because ReadNumbers may have lowered it to 2. One key with two
    // numbers is enough to make the whole track leave z alone.
    for (int i = 0; i < property.count; ++i) curves.push_back(MakeCurve(times, numbers, static_cast<size_t>(i), static_cast<Way>(way)));
}

void Track::ReadNumbers(const DataNode& node, DataReader& reader, Numbers& numbers) {
    if (property.count == 1) {
        ReadValue(numbers[0], node, reader);
    } else if (node.IsText() && (property.kind == Property::Kind::Rotation || property.kind == Property::Kind::Scale)) {
        // One number turns about z, or sizes all sides.
        ReadValue(numbers[2], node, reader);
        // The numbers start at 0, so `rotation: 10` becomes (0, 0, 10), while `scale: 2` becomes
        // (2, 2, 2).
        if (property.kind == Property::Kind::Scale) numbers = {numbers[2], numbers[2], numbers[2]};
    } else {
        // Vectors, colours and rectangles are nothing but their numbers.
        property.fieldKind->read(numbers.data(), node, reader);
        // Two numbers leave the third one alone.
        if (*property.fieldKind->type == typeid(Vector3) && node.items.size() == 2) property.count = 2;
    }
}
