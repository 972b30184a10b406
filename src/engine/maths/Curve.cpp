/*
 * Evaluates a curve made of cubic Bezier pieces between neighbouring keys. The constructor sorts
 * the keys by time, and At relies on that order to find the piece and to hold the end values
 * outside.
 */
#include "engine/maths/Curve.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float PlainWeight = 1.0f / 3;

float Bezier(float a, float b, float c, float d, float t) {
    const float u = 1 - t;
    return u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
}
}

// Keys of equal time keep their given order. Between the curve's ends, the last of them then sets
// the value at that moment, which makes a jump.
Curve::Curve(std::vector<Key> someKeys) : keys(std::move(someKeys)) {
    std::stable_sort(keys.begin(), keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
}

Curve Curve::Linear(float fromTime, float fromValue, float toTime, float toValue) {
    const float slope = toTime != fromTime ? (toValue - fromValue) / (toTime - fromTime) : 0;
    return Curve({{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}});
}

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    if (time <= keys.front().time) return keys.front().value;
    if (time >= keys.back().time) return keys.back().value;
    // The returns above leave a time strictly between the ends, so `next` has a key before it and
    // is never the end. As a.time <= time < b.time, `span` is above 0.
    const auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& k) { return t < k.time; });
    const Key &a = *(next - 1), &b = *next;
    // An endless slope on either side makes a step.
    if (!std::isfinite(a.outTangent) || !std::isfinite(b.inTangent)) return a.value;

    const float span = b.time - a.time;
    const float goal = (time - a.time) / span;
    float t = goal;
    // With both weights at a third, time runs evenly along the piece and t equals `goal`. Other
    // weights bend it, so t has to be searched for.
    if (a.outWeight != PlainWeight || b.inWeight != PlainWeight) {
        float low = 0, high = 1;
        // Halves the range 24 times, which relies on time growing with t.
        for (int i = 0; i < 24; ++i) {
            t = (low + high) / 2;
            (Bezier(0, a.outWeight, 1 - b.inWeight, 1, t) < goal ? low : high) = t;
        }
    }
    // The inner points lie along the tangents, each as far out as its weight's share of the span.
    return Bezier(a.value, a.value + a.outTangent * span * a.outWeight, b.value - b.inTangent * span * b.inWeight, b.value, t);
}
