#pragma once

#include <string>
#include <vector>

class DataNode;
class DataReader;

/// A layer of the picture: everything on it is drawn over everything on the layers before it. The names stand in
/// `data/game.yaml`, from back to front; "Default" is among them.
class SortingLayer {
public:
    SortingLayer() = default;
    /// An unknown name is logged once and gives the default layer.
    SortingLayer(const char* name) : SortingLayer(std::string(name)) {}
    SortingLayer(const std::string& name);
    /// The one in front of all others.
    static SortingLayer Last();

    const std::string& GetName() const;
    /// Its place from back to front; 0 for "Default", less for what lies behind it.
    int Index() const { return index; }
    bool operator==(const SortingLayer&) const = default;

    static std::vector<std::string> Names();
    static bool Exists(const std::string& name);
    static void Read(const DataNode& node, DataReader& reader);

private:
    int index = 0;
};

void ReadValue(SortingLayer& value, const DataNode& node, DataReader& reader);
