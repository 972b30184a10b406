#pragma once

#include <string>
#include <vector>

/// The files the game comes with, and those it writes for its player.
class Files {
public:
    // What the game runs on: read only, named from the data folder with "/" between folders.
    static bool ReadData(const std::string& name, std::string& content);
    /// Names of all files in a folder and below that end so, sorted.
    static std::vector<std::string> ListData(const std::string& folder, const std::string& ending);
    static std::string DataPath(const std::string& name);
    /// Where the game's data lies; found beside the program or above it unless it is set.
    static void SetDataFolder(std::string folder);
};
