#pragma once

#include <vector>

/// A value over time through keys, with a tangent and a weight on either side of each.
class Curve {
public:
    struct Key {
        float time = 0;
        float value = 0;
        float inTangent = 0;
        float outTangent = 0;
        float inWeight = 1.0f / 3;
        float outWeight = 1.0f / 3;

        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    /// Keys may come in any order.
    explicit Curve(std::vector<Key> keys);
    static Curve Linear(float fromTime, float fromValue, float toTime, float toValue);

    /// The value at a time; the first and last keys' values hold outside.
    float At(float time) const;
    const std::vector<Key>& Keys() const { return keys; }
    float Length() const { return keys.empty() ? 0 : keys.back().time; }

    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> keys;
};
