#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "engine/core/Engine.h"
#include "engine/platform/Files.h"

/// A folder of this run's own, so that several can go on at once. It goes with its object.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string pattern = (std::filesystem::temp_directory_path() / "quillmarsh-bench-XXXXXX").string();
        path = mkdtemp(pattern.data());
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;

    std::filesystem::path path;
};

/// A data folder with the given files and nothing else.
class TemporaryData {
public:
    TemporaryData() { Write("game.yaml", "scenes: []\nphysicsLayers: {Default: [Default]}\n"); }
    ~TemporaryData() {
        Engine::Stop();
        Files::SetDataFolder("");
    }
    void Write(const std::string& file, const std::string& content) const {
        std::filesystem::create_directories((folder.path / file).parent_path());
        std::ofstream(folder.path / file) << content;
    }
    void Start(const std::string& scene = "") const { Engine::Start({.dataFolder = folder.path, .userFolder = folder.path / "user", .firstScene = scene}); }

private:
    const TemporaryFolder folder;
};
