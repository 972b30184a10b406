#pragma once

#include <string>

class DataNode;
class DataReader;

/// Starts the machinery and runs the game frame by frame.
class Engine {
public:
    struct Options {
        /// Without a window the game runs as fast as it is told to: that is how tests play it.
        bool window = false;
        /// Without a window: makes real pictures all the same, for Screen::SavePicture.
        bool pictures = false;
        bool sound = false;
        /// 0: as the game's data says.
        int width = 0;
        int height = 0;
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
    static bool ReadSettings(const Options& options);
    static bool OpenScreen(const Options& options, const DataNode& settings, DataReader& reader);
};
