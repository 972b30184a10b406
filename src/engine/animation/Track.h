#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/Name.h"
#include "engine/maths/Curve.h"

class ComponentType;
class DataNode;
class DataReader;
struct FieldKind;

/// What a clip changes: a part of an object's pose, a flag, or a field of a component.
struct Property {
    enum class Kind { Position, Rotation, Scale, Active, Enabled, Field };

    /// Of the object, from the animator's own one; empty for that one itself.
    std::string path;
    Kind kind = Kind::Field;
    /// None: the first component that has such a field.
    const ComponentType* type = nullptr;
    /// Which one of several of that class.
    int number = 1;
    Name field;
    const FieldKind* fieldKind = nullptr;
    /// Which of a value's numbers; none for values that only step.
    int first = 0;
    int count = 0;

    bool operator==(const Property&) const = default;
    std::string Describe() const;
};

using Numbers = std::array<float, 4>;

/// One property over the time of a clip.
class Track {
public:
    Property property;
    /// For each of the property's numbers.
    std::vector<Curve> curves;
    /// For properties without numbers: values of the field's type, each from its time on.
    std::vector<float> times;
    std::vector<const void*> values;

    Numbers NumbersAt(float time) const;
    const void* ValueAt(float time) const;
    float Length() const;

    /// Reads what stands under a property's name: one value, or values by their times.
    void Read(const DataNode& node, DataReader& reader);

private:
    void ReadNumbers(const DataNode& node, DataReader& reader, Numbers& numbers);
};
