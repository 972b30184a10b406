#pragma once

#include <string>
#include <string_view>

/// Red, green, blue and alpha, 1 for full. Values above 1 are kept: the white flash of a hit is (255, 255, 255).
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    constexpr Color() = default;
    constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}

    /// "#RRGGBB", "#RRGGBBAA" or red, green, blue, purple, magenta, black, white, yellow, grey, clear.
    /// False, with `result` untouched, when the text names no colour.
    static bool Parse(std::string_view text, Color& result);
    static Color FromHsv(float hue, float saturation, float value);
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    constexpr bool operator==(const Color&) const = default;
};

constexpr Color operator+(const Color& a, const Color& b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }
constexpr Color operator-(const Color& a, const Color& b) { return {a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a}; }
constexpr Color operator*(const Color& c, float f) { return {c.r * f, c.g * f, c.b * f, c.a * f}; }
constexpr Color operator*(const Color& a, const Color& b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
