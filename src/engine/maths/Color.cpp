/*
 * Turns texts and hue, saturation and value into colours. Parse tries the fixed names first, in
 * lower case only, then the hexadecimal forms, and writes the result only once the whole text has
 * proved good.
 */
#include "engine/maths/Color.h"

#include <array>
#include <charconv>
#include <cmath>
#include <utility>

bool Color::Parse(std::string_view text, Color& result) {
    static constexpr std::array<std::pair<std::string_view, Color>, 10> names{{{"red", {1, 0, 0}},
                                                                               {"blue", {0, 0, 1}},
                                                                               {"green", {0, 1, 0}},
                                                                               {"purple", {0.5f, 0, 0.5f}},
                                                                               {"magenta", {1, 0, 1}},
                                                                               {"black", {0, 0, 0}},
                                                                               {"white", {1, 1, 1}},
                                                                               {"yellow", {1, 1, 0}},
                                                                               {"grey", {0.5f, 0.5f, 0.5f}},
                                                                               {"clear", {0, 0, 0, 0}}}};
    for (const auto& [name, color] : names) {
        if (text == name) {
            result = color;
            return true;
        }
    }
    // At most eight digits get through, so the number fits the 32 bits of `bits`.
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    unsigned bits = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    // Reading stops at the first character that is no digit, so "#12G456" is caught by `end`
    // falling short of the text's end.
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // Makes room for a full alpha, so both forms are split alike: "#FF8000" becomes FF8000FF,
    // which is 1, 0.502, 0, 1.
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    const auto part = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    result = {part(24), part(16), part(8), part(0)};
    return true;
}

// Hue is a share of the whole circle: 0 is red, 1/3 green, 2/3 blue.
Color Color::FromHsv(float hue, float saturation, float value) {
    const auto channel = [=](float n) {
        // Each channel runs through the same six-part wave, shifted by `n`. For hue 0 at full
        // saturation and value, k is 5, 3 and 1; the subtracted share is 0, 1 and 1, which leaves
        // pure red.
        const float k = std::fmod(n + hue * 6, 6.0f);
        return value - value * saturation * std::fmax(0.0f, std::fmin(std::fmin(k, 4 - k), 1.0f));
    };
    return {channel(5), channel(3), channel(1)};
}
