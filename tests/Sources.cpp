/*
 * Reads the regular files below a folder into a map from path to text, blanking lines that hold
 * only a /// comment.
 */
#include "Sources.h"

#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

std::map<std::string, std::string> ReadSources(const std::string& folder) {
    std::map<std::string, std::string> sources;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        std::ostringstream content;
        content << std::ifstream(entry.path()).rdbuf();
        // The line break is put back, so the count of lines stays.
        static const std::regex documentation(R"(\n *///[^\n]*)");
        sources[entry.path().string()] = std::regex_replace(content.str(), documentation, "\n");
    }
    REQUIRE_FALSE(sources.empty());
    return sources;
}
