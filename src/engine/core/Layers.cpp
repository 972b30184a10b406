/*
 * Holds the names of the 32 physics layers and, for each layer, a row of bits for those it meets.
 * A layer's number is its place in the name table, so the order of the keys in the data decides
 * it. Masks are built by looking names up, so Read has to come first: a name that isn't found adds
 * no bit.
 */
#include "engine/core/Layers.h"

#include <algorithm>
#include <array>

#include "engine/data/DataReader.h"

namespace {
std::array<std::string, 32> names{"Default"};
}

uint32_t Layers::matrix[32] = {1};

int Layers::Find(const std::string& name) {
    // Unnamed places hold empty texts, so an empty name would otherwise match the first of them.
    const auto found = name.empty() ? names.end() : std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

const std::string& Layers::NameOf(int layer) { return names.at(static_cast<size_t>(layer)); }

std::vector<std::string> Layers::Names() {
    std::vector<std::string> result(names.begin(), names.end());
    std::erase(result, "");
    return result;
}

void Layers::Read(const DataNode& node, DataReader& reader) {
    // Reset before the checks: a rejected node leaves Default alone, meeting nothing.
    names = {"Default"};
    std::fill(std::begin(matrix), std::end(matrix), 0);
    if (node.keys.empty() || node.keys.front() != "Default") return reader.Report(node, "the first of the physics layers must be \"Default\"");
    if (node.keys.size() > names.size()) return reader.Report(node, "there can be 32 physics layers at most");
    std::copy(node.keys.begin(), node.keys.end(), names.begin());
    for (size_t i = 0; i < node.items.size(); ++i) {
        for (const DataNode& other : node.items[i].items) {
            const int layer = Find(other.text);
            if (layer < 0) {
                reader.ReportUnknown(other, "physics layer", other.text, Names());
                continue;
            }
            // Set both ways, so that Meet(a, b) equals Meet(b, a): if layer 0 lists layer 3, row 0
            // gets bit 3 and row 3 gets bit 0.
            matrix[i] |= 1u << layer;
            matrix[layer] |= 1u << i;
        }
    }
}

LayerMask LayerMask::Of(std::initializer_list<const char*> someNames) {
    LayerMask mask;
    for (const char* name : someNames) {
        if (const int layer = Layers::Find(name); layer >= 0) mask.bits |= 1u << layer;
    }
    return mask;
}

void ReadValue(LayerMask& value, const DataNode& node, DataReader& reader) {
    value = {};
    if (node.text == "all") value = LayerMask::All();
    for (const DataNode& item : node.items) {
        const int layer = Layers::Find(item.text);
        if (layer < 0) reader.ReportUnknown(item, "physics layer", item.text, Layers::Names());
        else value.bits |= 1u << layer;
    }
}
