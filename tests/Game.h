#pragma once

#include <string>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/core/Scene.h"
#include "engine/core/Scenes.h"

/// A running game without window and sound, in a data folder of the test's own or the real one.
class Game {
public:
    /// An empty scene.
    Game();
    /// A scene with these objects, written as in a scene file.
    explicit Game(const std::string& objects, Engine::Options options = {});
    ~Game();

    void RunFrames(int count, float seconds = 0.02f);
    void RunSeconds(float seconds);
    /// Everything logged since the start or the last call, marked "Error: " and "Warning: ". Those that nobody has taken by the
    /// game's end fail the test.
    std::string TakeLog();
    /// Whether the engine could start with the options asked for.
    bool IsRunning() const { return isRunning; }
    /// Ends the game; the player's files stay, and Start begins anew with them.
    void Stop();
    void Start();
    /// Adds a file to the test's data folder.
    void Write(const std::string& file, const std::string& content);

private:
    std::string folder;
    std::string log;
    Engine::Options options;
    bool isRunning = false;
};

/// What the environment says about how long or how to play, or the usual.
double Setting(const char* name, double usual);
