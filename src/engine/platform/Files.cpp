#include "engine/platform/Files.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace {

std::string dataFolder;

std::string FindDataFolder() {
    namespace fs = std::filesystem;
    std::error_code error;
    for (fs::path start : {fs::read_symlink("/proc/self/exe", error).parent_path(), fs::current_path(error)}) {
        for (; start.has_relative_path(); start = start.parent_path()) {
            if (fs::exists(start / "data" / "game.yaml", error)) return (start / "data").string();
        }
    }
    return "data";
}
}

void Files::SetDataFolder(std::string folder) { dataFolder = std::move(folder); }

std::string Files::DataPath(const std::string& name) {
    if (dataFolder.empty()) dataFolder = FindDataFolder();
    return dataFolder + "/" + name;
}

bool Files::ReadData(const std::string& name, std::string& content) {
    std::ifstream file(DataPath(name), std::ios::binary);
    if (!file) return false;
    content.assign(std::istreambuf_iterator<char>(file), {});
    return !file.bad();
}

std::vector<std::string> Files::ListData(const std::string& folder, const std::string& ending) {
    namespace fs = std::filesystem;
    std::vector<std::string> names;
    std::error_code error;
    const fs::path top = DataPath("");
    for (const auto& entry : fs::recursive_directory_iterator(top / folder, fs::directory_options::follow_directory_symlink, error)) {
        const std::string name = entry.path().lexically_relative(top).generic_string();
        if (name.ends_with(ending)) names.push_back(name);
    }
    std::sort(names.begin(), names.end());
    return names;
}
