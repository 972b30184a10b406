#pragma once

#include <string>

/// Starts the machinery and runs the game frame by frame.
class Engine {
public:
    struct Options {
        /// Without a window the game runs as fast as it is told to: that is how tests play it.
        bool window = false;
        bool sound = false;
        int width = 1280;
        int height = 720;
        /// Empty: found beside the program.
        std::string dataFolder;
        /// Where saves and settings go. Empty: the player's usual folder for such files.
        std::string userFolder;
        /// Empty: the first one of the game's list.
        std::string firstScene;
    };

    /// False when the game can't run here; the log says why and what to do.
    static bool Start(const Options& options);
    /// Runs until the player or the game ends it.
    static void Run();
    /// One frame that lasts so many seconds.
    static void RunFrame(float seconds);
    static void Stop();

    /// Ends the game after this frame.
    static void Quit();
    static bool IsQuitting();

private:
    static void RunPhysicsStep();
    static bool ReadSettings();
};
