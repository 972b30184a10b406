/*
 * Reads the grounds of a land from its file and works out ahead the colour of every tone at each
 * shade. Load hands out one shared Land for each name and has Read fill a new one before it is
 * stored. Grounds keep the order of the file, and a ground's index in that list is the number that
 * Find returns.
 */
#include "engine/graphics/Land.h"

#include <cmath>
#include <map>

#include "engine/data/Register.h"
#include "engine/graphics/Texture.h"

namespace {

Ref<Texture> LoadStencil(const DataNode& node, int size, DataReader& reader) {
    const Ref<Texture> picture = Texture::Load("sprites/grounds/" + node.text + ".png");
    if (picture && picture->width == size && picture->height == size) return picture;
    reader.Report(node, "there is no picture sprites/grounds/" + node.text + ".png of " + std::to_string(size) + " pixels");
    return nullptr;
}

/// Deep in the woods everything has something of the night.
std::array<unsigned char, 4> Shaded(const Color& color, int shade) {
    constexpr Color Night{0.086f, 0.118f, 0.212f};
    // From 0 in daylight to a half at the darkest: shade 2 gives 0.5 * 2 / 4 = 0.25, so a quarter
    // of the mixed colour is night.
    const float night = 0.5f * static_cast<float>(shade) / (Land::Shades - 1);
    const auto byte = [](float value) { return static_cast<unsigned char>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255)); };
    const Color mixed = color * (1 - night) + Night * night;
    // Alpha comes from the unmixed colour, so darkness doesn't change how clear a tone is.
    return {byte(mixed.r), byte(mixed.g), byte(mixed.b), byte(color.a)};
}
}

Ref<Land> Land::Load(const std::string& name) {
    static std::map<std::string, Ref<Land>> loaded;
    if (const auto known = loaded.find(name); known != loaded.end()) return known->second;

    DataReader reader(name);
    DataNode node;
    if (!reader.ReadFile(node)) return nullptr;
    Land* const land = new Land(name);
    land->Read(node, reader);
    return loaded[name] = land;
}

void Land::Read(const DataNode& node, DataReader& reader) {
    for (size_t i = 0; i < node.keys.size(); ++i) {
        const DataNode& written = node.items[i];
        Ground ground{.name = node.keys[i]};
        std::vector<Color> tones;
        for (size_t key = 0; key < written.keys.size(); ++key) {
            const std::string& name = written.keys[key];
            const DataNode& value = written.items[key];
            if (name == "pattern") ground.pattern = LoadStencil(value, PatternSize, reader);
            else if (name == "edge") ground.edge = LoadStencil(value, EdgeSize * 4, reader);
            else if (name == "rate") ReadValue(ground.rate, value, reader);
            else if (name == "tones") ReadValue(tones, value, reader);
            else reader.ReportUnknown(value, "field", name, {"pattern", "edge", "rate", "tones"});
        }
        ground.madeOf = written["pattern"].text;
        // A ground that fails here is left out, and those after it get lower numbers. A missing
        // edge is no reason to leave it out.
        if (!ground.pattern || tones.empty() || tones.size() > Tones) {
            reader.Report(written, "a ground needs a pattern and up to " + std::to_string(Tones) + " tones");
            continue;
        }
        // The last tone fills up the rest, so that each of the 16 has a colour: of two tones the
        // second stands for 1 to 15.
        tones.resize(Tones, tones.back());
        for (int shade = 0; shade < Shades; ++shade) {
            for (size_t tone = 0; tone < Tones; ++tone) ground.colors[static_cast<size_t>(shade)][tone] = Shaded(tones[tone], shade);
        }
        grounds.push_back(std::move(ground));
    }
}

int Land::Find(const std::string& ground) const {
    const auto found = std::find_if(grounds.begin(), grounds.end(), [&](const Ground& each) { return each.name == ground; });
    return found == grounds.end() ? -1 : static_cast<int>(found - grounds.begin());
}
