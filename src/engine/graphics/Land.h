#pragma once

#include <array>
#include <vector>

#include "engine/core/Asset.h"

class Texture;

/// What the ground of a country looks like, from `data/**/*.land`: its grounds, each lying over those named before it.
///
///     grass: {pattern: grass, tones: ['#1f3b40', '#2f584d']}
///     water: {pattern: water, edge: wet, rate: 3, tones: [...]}
///
/// Pattern and edge are pictures of `data/sprites/grounds`, whose greys pick the tones; `tools/art/grounds.py` draws them and
/// tells how they are read. With a rate, the tones 8 to 11 change places in turn so many times a second, and 12 to 15 do.
class Land : public Asset {
public:
    static Ref<Land> Load(const std::string& name);

    static constexpr int Tones = 16;
    /// How dark it can be, from 0 for daylight.
    static constexpr int Shades = 5;
    /// Both are squares, in pixels. A tile has 16.
    static constexpr int PatternSize = 256, EdgeSize = 64;

    struct Ground {
        std::string name;
        /// Its pattern's name, like "cobbles".
        std::string madeOf;
        /// Of their pixels red picks the tone. Alpha tells what belongs to the ground: 255 all of it, 0 nothing,
        /// between them the ground below is toned.
        Ref<Texture> pattern, edge;
        float rate = 0;
        std::array<std::array<std::array<unsigned char, 4>, Tones>, Shades> colors{};
    };

    std::vector<Ground> grounds;
    /// Its number, or -1.
    int Find(const std::string& ground) const;

private:
    explicit Land(std::string name) : Asset(std::move(name)) {}
    void Read(const class DataNode& node, class DataReader& reader);
};
