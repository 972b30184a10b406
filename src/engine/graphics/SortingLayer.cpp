/*
 * Keeps the list of layer names from back to front and turns a name into its distance from
 * "Default". Read replaces the shared list, while a layer holds only its distance, so the list has
 * to be read before names are looked up in it.
 */
#include "engine/graphics/SortingLayer.h"

#include <algorithm>
#include <set>

#include "engine/core/Log.h"
#include "engine/data/Register.h"

namespace {
std::vector<std::string> names{"Default"};
int defaultPlace = 0;
}

SortingLayer::SortingLayer(const std::string& name) {
    const auto found = std::find(names.begin(), names.end(), name);
    if (found != names.end()) {
        index = static_cast<int>(found - names.begin()) - defaultPlace;
        return;
    }
    static std::set<std::string> logged;
    if (logged.insert(name).second) Log::Error("There is no sorting layer \"" + name + "\".");
}

SortingLayer SortingLayer::Last() { return names.back(); }

// Undoes the subtraction in the constructor; at() throws if the place lies outside the present
// list.
const std::string& SortingLayer::GetName() const { return names.at(static_cast<size_t>(index + defaultPlace)); }
std::vector<std::string> SortingLayer::Names() { return names; }
bool SortingLayer::Exists(const std::string& name) { return std::find(names.begin(), names.end(), name) != names.end(); }

void SortingLayer::Read(const DataNode& node, DataReader& reader) {
    std::vector<std::string> read;
    if (node.Exists()) ReadValue(read, node, reader);
    auto place = std::find(read.begin(), read.end(), "Default");
    if (place == read.end()) {
        if (node.Exists()) reader.Report(node, "one of the sorting layers must be \"Default\"");
        // Inserting may move the strings, so the place is taken anew from what insert returns.
        place = read.insert(read.begin(), "Default");
    }
    // With Back, Default, Front this is 1, which gives Back the index -1 and Front 1.
    defaultPlace = static_cast<int>(place - read.begin());
    names = std::move(read);
}

void ReadValue(SortingLayer& value, const DataNode& node, DataReader& reader) {
    if (SortingLayer::Exists(node.text)) value = SortingLayer(node.text);
    else reader.ReportUnknown(node, "sorting layer", node.text, SortingLayer::Names());
}
