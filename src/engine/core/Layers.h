#pragma once

#include <cstdint>
#include <string>
#include <vector>

class DataNode;
class DataReader;

/// The 32 physics layers: their names, and which of them meet. They stand in `data/game.yaml`.
class Layers {
public:
    /// -1 when there is no such layer.
    static int Find(const std::string& name);
    /// Empty for a layer without a name.
    static const std::string& NameOf(int layer);
    static std::vector<std::string> Names();
    static bool Meet(int a, int b) { return matrix[a] >> b & 1; }

    /// {Floor1: [Enemy, Roll], ...}: each layer with those it meets, in either's list.
    static void Read(const DataNode& node, DataReader& reader);

private:
    static uint32_t matrix[32];
};

/// A set of layers, authored as a list of their names.
struct LayerMask {
    uint32_t bits = 0;

    static constexpr LayerMask All() { return {~0u}; }
    static LayerMask Of(std::initializer_list<const char*> names);
    constexpr bool Has(int layer) const { return bits >> layer & 1; }
    constexpr bool operator==(const LayerMask&) const = default;
};

void ReadValue(LayerMask& value, const DataNode& node, DataReader& reader);
