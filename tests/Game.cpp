/*
 * Runs the engine for a test in a temporary folder of links to the real data, so that a test can
 * add or replace files without changing the real ones. The constructor links, writes the scene,
 * listens to the log and starts. The destructor undoes this and fails the test on errors and
 * warnings that TakeLog hasn't fetched.
 */
#include "Game.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/maths/Random.h"
#include "engine/platform/Files.h"

namespace fs = std::filesystem;

namespace {
std::string MakeFolder() {
    std::string pattern = (fs::temp_directory_path() / "quillmarsh-test-XXXXXX").string();
    // mkdtemp writes the folder's final name over the six X, so it needs a string of its own that
    // can be changed.
    return mkdtemp(pattern.data());
}
}

Game::Game() : Game(" []") {}

Game::Game(const std::string& objects, Engine::Options someOptions) : folder(MakeFolder()), options(std::move(someOptions)) {
    const std::string realData = Files::DataPath("");
    for (const auto& entry : fs::directory_iterator(realData)) {
        fs::create_symlink(fs::absolute(entry.path()), fs::path(folder) / entry.path().filename());
    }
    // The same chances for each test, whichever ran before.
    Random::Shared() = Random();
    Write("scenes/Test.scene", "objects:\n" + objects + "\n");
    Log::SetQuiet(true);
    Log::Written().Clear();
    Log::Written().Add(Listener<const Log::Entry&>([this](const Log::Entry& entry) {
        log += (entry.kind == Log::Kind::Message   ? ""
                : entry.kind == Log::Kind::Warning ? "Warning: "
                                                   : "Error: ") +
               entry.message + (entry.trace.empty() ? "" : " In " + entry.trace + ".") + "\n";
    }));
    options.dataFolder = folder;
    options.userFolder = folder + "/user";
    options.firstScene = "Test";
    Start();
}

// The options are kept, so a later start finds the same data and the same player's files.
void Game::Start() { isRunning = Engine::Start(options); }

void Game::Stop() { Engine::Stop(); }

Game::~Game() {
    // Stopped first, so that complaints made while ending still reach the log. Then the listener
    // goes, as it holds this object's address.
    Engine::Stop();
    Log::Written().Clear();
    std::istringstream left(log);
    for (std::string line; std::getline(left, line);) {
        if (line.starts_with("Error: ") || line.starts_with("Warning: ")) FAIL_CHECK("nobody expected this: ", line);
    }
    Log::SetQuiet(false);
    // The next game links whatever DataPath gives, which must not be this folder.
    Files::SetDataFolder("");
    fs::remove_all(folder);
}

void Game::RunFrames(int count, float seconds) {
    for (int i = 0; i < count; ++i) Engine::RunFrame(seconds);
}

// Rounded to whole frames of 0.02 seconds: 0.5 seconds are 25 frames.
void Game::RunSeconds(float seconds) { RunFrames(static_cast<int>(seconds / 0.02f + 0.5f)); }

std::string Game::TakeLog() { return std::exchange(log, ""); }

void Game::Write(const std::string& file, const std::string& content) {
    const fs::path path = folder / fs::path(file);
    // Folders of the real data on the way become the test's own, with links to the same files.
    fs::path parent = folder;
    for (const fs::path& part : fs::path(file).parent_path()) {
        parent /= part;
        if (!fs::is_symlink(parent)) continue;
        const fs::path real = fs::read_symlink(parent);
        // Removes only the link, not the folder behind it. For "scenes/Test.scene" the folder
        // "scenes" becomes a real one full of links, and a folder further down is then such a link
        // itself, to be opened up in the next round.
        fs::remove(parent);
        fs::create_directory(parent);
        for (const auto& entry : fs::directory_iterator(real)) fs::create_symlink(entry.path(), parent / entry.path().filename());
    }
    fs::create_directories(path.parent_path());
    // Never through a link into the real data.
    fs::remove(path);
    std::ofstream(path) << content;
}

double Setting(const char* name, double usual) {
    const char* const value = std::getenv(name);
    // Text that is no number gives 0, not the usual value.
    return value ? std::atof(value) : usual;
}
