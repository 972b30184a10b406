/*
 * Finds two folders, the game's data and the player's own, and does all file work by names
 * relative to them. Data is only read. In the player's folder each name first goes through Locate,
 * or through Prepare if something is to be written there, and failures come back as a Result with
 * a readable text. Write replaces a file as a whole by way of a temporary one; KeepLastLines
 * builds on it, while Append adds in place. Both folders are looked up at first use and then kept,
 * so a setter has to be called before that.
 */
#include "engine/platform/Files.h"

#include <SDL.h>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <utility>

#include "engine/platform/Device.h"
#include "engine/platform/Text.h"

namespace fs = std::filesystem;

namespace {

std::string dataFolder;

std::string FindDataFolder() {
    std::error_code error;
    // The program's own folder goes first, then the current one, each followed by its parents:
    // from /games/build/bin it tries there, then /games/build, then /games. The root itself isn't
    // tried, as it has no relative path.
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
    // Setting an empty folder makes the next call search again.
    if (dataFolder.empty()) dataFolder = FindDataFolder();
    return dataFolder + "/" + name;
}

bool Files::ReadData(const std::string& name, std::string& content) {
    const fs::path path = DataPath(name);
    std::error_code error;
    // Opening a folder as a stream can succeed on some systems, so anything but a file is turned
    // away first.
    if (!fs::is_regular_file(path, error)) return false;
    std::ifstream file(path, std::ios::binary);
    if (!file) return false;
    const auto size = fs::file_size(path);
    // The content is resized before reading, so after a failure it no longer holds what it did.
    content.resize(size);
    return static_cast<bool>(file.read(content.data(), static_cast<std::streamsize>(size)));
}

bool Files::HasData(const std::string& name) {
    std::error_code error;
    return fs::is_regular_file(DataPath(name), error);
}

std::vector<std::string> Files::ListData(const std::string& folder, const std::string& ending) {
    std::vector<std::string> names;
    std::error_code error;
    const fs::path top = DataPath("");
    for (const auto& entry : fs::recursive_directory_iterator(top / folder, fs::directory_options::follow_directory_symlink, error)) {
        // Names start at the data folder, not at the one listed, so they can be passed to ReadData
        // as they are.
        const std::string name = entry.path().lexically_relative(top).generic_string();
        if (name.ends_with(ending)) names.push_back(name);
    }
    // The file system gives entries in no certain order.
    std::sort(names.begin(), names.end());
    return names;
}

namespace {

std::string userFolder;
/// Open, and locked, while this game has the folder.
int claim = -1;

std::string FindUserFolder() {
    const std::string chosen = Device::Setting("USER_FOLDER");
    if (!chosen.empty()) return chosen;
    char* const usual = SDL_GetPrefPath(nullptr, Text::ToLower(Device::ApplicationName()).c_str());
    const std::string folder = usual ? usual : "user";
    SDL_free(usual);
    return folder;
}

// Reads errno, so it has to follow the failed call before another one changes it.
Files::Result Problem(const std::string& what, const std::string& path) { return {"Can't " + what + " " + path + ": " + std::strerror(errno) + "."}; }

/// The place of a file in the player's folder.
Files::Result Locate(const std::string& name, std::string& path) {
    const fs::path inside(name);
    // Whole parts are compared: "a..b" passes, while "saves/../x" is refused even though it would
    // stay inside. A zero character is refused too, since the system would end the path there.
    const bool leadsOut = inside.is_absolute() || std::find(inside.begin(), inside.end(), "..") != inside.end();
    if (name.empty() || leadsOut || name.find('\0') != std::string::npos) return {"\"" + name + "\" is no name for a file in the player's folder."};
    path = Files::UserPath(name);
    return {};
}

/// The same for one to be written: its folder is made.
Files::Result Prepare(const std::string& name, std::string& path) {
    if (auto result = Locate(name, path); !result) return result;
    std::error_code error;
    // Folders that exist already are no error.
    fs::create_directories(fs::path(path).parent_path(), error);
    if (error) return {"Can't make the folder of " + path + ": " + error.message() + "."};
    return {};
}

/// A file open for writing. What was written counts only once Close has said so.
class Output {
public:
    Output(const std::string& path, int flags) : path(path), file(open(path.c_str(), flags | O_WRONLY | O_CREAT | O_CLOEXEC, 0644)) {}
    ~Output() {
        if (file >= 0) close(file);
    }
    Output(const Output&) = delete;
    Output& operator=(const Output&) = delete;

    Files::Result Write(std::string_view content) const {
        // The constructor can't report a failed open, so it shows here.
        if (file < 0) return Problem("open", path);
        while (!content.empty()) {
            // The system may take less than it was given: of 10 bytes it may write 4, and the next
            // round goes on with the other 6. An interrupted call has written nothing and is
            // repeated.
            const ssize_t written = write(file, content.data(), content.size());
            if (written < 0 && errno == EINTR) continue;
            if (written <= 0) return Problem("write", path);
            content.remove_prefix(static_cast<size_t>(written));
        }
        return {};
    }
    /// Waits until the device holds it.
    Files::Result Flush() const { return fsync(file) == 0 ? Files::Result() : Problem("write", path); }
    // The number is given up even if closing fails; otherwise the destructor would close it again,
    // when it may already belong to another file.
    Files::Result Close() { return close(std::exchange(file, -1)) == 0 ? Files::Result() : Problem("write", path); }

private:
    const std::string path;
    int file;
};

// Called before each step of Write, with the step's name. Append doesn't announce its steps.
void Step(const char* name) {
    if (Files::beforeWriteStep) Files::beforeWriteStep(name);
}

Files::Result WriteAnew(const std::string& path, const std::string& content) {
    Step("open");
    Output output(path, O_TRUNC);
    Step("write");
    if (auto result = output.Write(content); !result) return result;
    Step("flush");
    // The flush has to succeed before Write renames the file: otherwise the new name could reach
    // the device ahead of the content.
    if (auto result = output.Flush(); !result) return result;
    return output.Close();
}
}

std::function<void(const char*)> Files::beforeWriteStep;

void Files::SetUserFolder(std::string folder) { userFolder = std::move(folder); }

std::string Files::UserPath(const std::string& name) {
    if (userFolder.empty()) userFolder = FindUserFolder();
    return (fs::path(userFolder) / name).string();
}

bool Files::ClaimUserFolder() {
    // A lock belongs to one opening of the folder, so a claim still held by this very program
    // would refuse the new one.
    LeaveUserFolder();
    std::error_code error;
    fs::create_directories(UserPath(""), error);
    claim = open(UserPath("").c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Some file systems can't lock: there the player has to see to it himself.
    return claim < 0 || flock(claim, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

void Files::LeaveUserFolder() {
    // Closing also lets go of the lock.
    if (claim >= 0) close(std::exchange(claim, -1));
}

bool Files::Exists(const std::string& name) {
    std::string path;
    std::error_code error;
    // A name that Locate refuses counts as not there.
    return Locate(name, path) && fs::exists(path, error);
}

Files::Result Files::Read(const std::string& name, std::string& content) {
    std::string path;
    if (auto result = Locate(name, path); !result) return result;
    std::FILE* const file = std::fopen(path.c_str(), "rb");
    if (!file) return Problem("read", path);

    std::string text;
    char part[65536];
    while (const size_t count = std::fread(part, 1, sizeof part, file)) text.append(part, count);
    Result result = std::ferror(file) ? Problem("read", path) : Result();
    std::fclose(file);
    // The caller's content is replaced only when all has been read, so it survives a failure.
    if (result) content = std::move(text);
    return result;
}

Files::Result Files::ReadLines(const std::string& name, std::vector<std::string>& lines) {
    std::string content;
    if (auto result = Read(name, content); !result) return result;
    lines.clear();
    std::istringstream text(content);
    // A newline at the end starts no further line: "a\nb\n" gives two.
    for (std::string line; std::getline(text, line);) lines.push_back(line);
    return {};
}

Files::Result Files::Write(const std::string& name, const std::string& content) {
    std::string path;
    if (auto result = Prepare(name, path); !result) return result;
    // It lies beside the file, so the rename stays within one file system and swaps old for new in
    // one step. Until then the old content is untouched.
    const std::string temporary = path + ".new";
    Result result = WriteAnew(temporary, content);
    Step("rename");
    if (result && rename(temporary.c_str(), path.c_str()) != 0) result = Problem("replace", path);
    if (!result) {
        unlink(temporary.c_str());
        return result;
    }
    Step("flush folder");
    // The content is safe on the device by now; this makes its new name safe too, where the system can do that.
    const int folder = open(fs::path(path).parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder >= 0) {
        fsync(folder);
        close(folder);
    }
    return {};
}

Files::Result Files::Append(const std::string& name, const std::string& content) {
    std::string path;
    if (auto result = Prepare(name, path); !result) return result;
    // Nothing is flushed here: unlike with Write, success doesn't mean that the device holds it.
    Output output(path, O_APPEND);
    if (auto result = output.Write(content); !result) return result;
    return output.Close();
}

Files::Result Files::KeepLastLines(const std::string& name, size_t count) {
    std::vector<std::string> lines;
    if (auto result = ReadLines(name, lines); !result) return result;
    // This also keeps the subtraction below from wrapping around. Of 5 lines with a count of 3,
    // the loop begins at index 2.
    if (lines.size() <= count) return {};
    std::string kept;
    for (size_t i = lines.size() - count; i < lines.size(); ++i) kept += lines[i] + "\n";
    return Write(name, kept);
}

Files::Result Files::Rename(const std::string& name, const std::string& newName) {
    std::string path, newPath;
    if (auto result = Locate(name, path); !result) return result;
    if (auto result = Prepare(newName, newPath); !result) return result;
    // A file that already has the new name is replaced.
    return rename(path.c_str(), newPath.c_str()) == 0 ? Result() : Problem("rename", path);
}

Files::Result Files::Remove(const std::string& name) {
    std::string path;
    if (auto result = Locate(name, path); !result) return result;
    // A file that isn't there counts as removed, so removing twice is no error.
    return unlink(path.c_str()) == 0 || errno == ENOENT ? Result() : Problem("remove", path);
}
