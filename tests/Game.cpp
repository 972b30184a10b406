#include "Game.h"

#include <filesystem>
#include <fstream>

#include "engine/platform/Files.h"

namespace fs = std::filesystem;

namespace {
std::string MakeFolder() {
    std::string pattern = (fs::temp_directory_path() / "quillmarsh-test-XXXXXX").string();
    return mkdtemp(pattern.data());
}
}

Game::Game() : Game(" []") {}

Game::Game(const std::string& objects) : folder(MakeFolder()) {
    const std::string realData = Files::DataPath("");
    for (const auto& entry : fs::directory_iterator(realData)) {
        if (entry.path().filename() != "scenes") fs::create_symlink(fs::absolute(entry.path()), fs::path(folder) / entry.path().filename());
    }
    Write("scenes/Test.scene", "objects:\n" + objects + "\n");
    Log::SetQuiet(true);
    Log::Written().Clear();
    Log::Written().Add(Listener<const Log::Entry&>([this](const Log::Entry& entry) {
        log += (entry.kind == Log::Kind::Message ? "" : entry.kind == Log::Kind::Warning ? "Warning: " : "Error: ") + entry.message + "\n";
    }));
    Engine::Start({.dataFolder = folder, .userFolder = folder + "/user", .firstScene = "Test"});
}

Game::~Game() {
    Engine::Stop();
    Log::Written().Clear();
    Log::SetQuiet(false);
    Files::SetDataFolder("");
    fs::remove_all(folder);
}

void Game::RunFrames(int count, float seconds) {
    for (int i = 0; i < count; ++i) Engine::RunFrame(seconds);
}

void Game::RunSeconds(float seconds) { RunFrames(static_cast<int>(seconds / 0.02f + 0.5f)); }

std::string Game::TakeLog() { return std::exchange(log, ""); }

void Game::Write(const std::string& file, const std::string& content) {
    fs::create_directories((folder / fs::path(file)).parent_path());
    std::ofstream(folder / fs::path(file)) << content;
}
