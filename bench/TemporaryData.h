#pragma once

#include <filesystem>
#include <fstream>

#include "engine/core/Engine.h"
#include "engine/platform/Files.h"

/// A data folder with the given files and nothing else.
class TemporaryData {
public:
    TemporaryData() : folder(std::filesystem::temp_directory_path() / "quillmarsh-bench") {
        Write("game.yaml", "scenes: []\nphysicsLayers: {Default: [Default]}\n");
    }
    ~TemporaryData() {
        Engine::Stop();
        Files::SetDataFolder("");
        std::filesystem::remove_all(folder);
    }
    void Write(const std::string& file, const std::string& content) const {
        std::filesystem::create_directories((folder / file).parent_path());
        std::ofstream(folder / file) << content;
    }
    void Start(const std::string& scene = "") const {
        Engine::Start({.dataFolder = folder, .userFolder = folder / "user", .firstScene = scene});
    }

private:
    const std::filesystem::path folder;
};
