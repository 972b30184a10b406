#pragma once

#include <functional>
#include <string>
#include <vector>

/// The files the game comes with, and those it writes for its player.
class Files {
public:
    // What the game runs on: read only, named from the data folder with "/" between folders.
    static bool ReadData(const std::string& name, std::string& content);
    static bool HasData(const std::string& name);
    /// Names of all files in a folder and below that end so, sorted.
    static std::vector<std::string> ListData(const std::string& folder, const std::string& ending);
    static std::string DataPath(const std::string& name);
    /// Where the game's data lies; found beside the program or above it unless it is set.
    static void SetDataFolder(std::string folder);

    /// True when all went well; otherwise `problem` says what didn't, for the log.
    struct [[nodiscard]] Result {
        std::string problem;
        explicit operator bool() const { return problem.empty(); }
    };

    // What the game writes: saves, settings, logs. Named from the player's folder in the same way; a name that would lead
    // out of it is refused. Missing folders are made.
    static bool Exists(const std::string& name);
    static Result Read(const std::string& name, std::string& content);
    /// Without the line breaks.
    static Result ReadLines(const std::string& name, std::vector<std::string>& lines);
    /// Replaces the whole file. Whatever happens meanwhile, the file holds either the old content or the new.
    static Result Write(const std::string& name, const std::string& content);
    static Result Append(const std::string& name, const std::string& content);
    /// Shortens a file of lines to its last ones.
    static Result KeepLastLines(const std::string& name, size_t count);
    /// Takes the place of a file that has the new name.
    static Result Rename(const std::string& name, const std::string& newName);
    /// Fine when there is none.
    static Result Remove(const std::string& name);
    static std::string UserPath(const std::string& name);
    /// Empty: the folder named by the setting USER_FOLDER, else where players' files usually lie on this device.
    static void SetUserFolder(std::string folder);
    /// Two games with one folder would each write over what the other has saved. False when another one has it; it is free
    /// again after LeaveUserFolder, or when the program ends in whatever way.
    static bool ClaimUserFolder();
    static void LeaveUserFolder();

    /// Tests look in here before each step of a Write, and may end the program there.
    static std::function<void(const char* step)> beforeWriteStep;
};
