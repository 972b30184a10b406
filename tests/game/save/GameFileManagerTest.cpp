/*
 * Puts the save files through damage, sudden death, full disks, missing rights and a second
 * running game, and checks what the next run reads. Each case starts from SavedGame, whose two
 * runs leave 2 in the main files and 1 in the backups, so the number that comes back tells which
 * file was used. Progress lies in save.json and the ending in intergame.json, and each falls back
 * on its own. Expect starts and stops the game itself, so the game must be stopped before it is
 * called.
 */
#include "game/save/GameFileManager.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>

#include "Game.h"
#include "engine/core/Life.h"
#include "engine/platform/Files.h"

namespace {

std::string ReadFile(const std::string& name) {
    std::string text;
    CHECK(Files::Read(name, text));
    return text;
}

/// A game that ended with a progress of 2, and of 1 in the run before.
class SavedGame : public Game {
public:
    SavedGame() : Game("- {object: System, GameSystem: {}}") {
        Play(1);
        Stop();
        Start();
        Play(2);
        Stop();
        TakeLog();
    }
    // Changes are only handed on for writing when a frame runs, and WaitForWrites then lets the
    // caller read or damage the files at once.
    void Play(int progress) {
        GameFileManager::SetInt("progress", progress);
        GameFileManager::SetIntergameInt("ending", progress);
        RunFrames(1);
        GameFileManager::WaitForWrites();
    }
    /// What the next run finds.
    void Expect(int progress, int ending) {
        // -1 stands for a missing key: Expect(-1, 2) means that the progress is gone and the
        // ending is still there.
        Start();
        CHECK(GameFileManager::GetInt("progress", -1) == progress);
        CHECK(GameFileManager::GetIntergameInt("ending", -1) == ending);
        Stop();
    }
};

// Changes the first match only, and requires one, so that a damage can't silently leave the text
// whole.
std::string Replaced(std::string text, const std::string& from, const std::string& to) {
    REQUIRE(text.find(from) != std::string::npos);
    return text.replace(text.find(from), from.size(), to);
}

/// Writing fails in the way of a device that is full after some bytes.
class FullDisk {
public:
    // Only the soft limit is lowered, so the destructor may raise it again. SIGXFSZ must be
    // ignored first: by default it ends the process, while ignored it lets the write fail with
    // "File too large".
    explicit FullDisk(rlim_t bytes) {
        getrlimit(RLIMIT_FSIZE, &usual);
        std::signal(SIGXFSZ, SIG_IGN);
        const rlimit small{bytes, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &small);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &usual); }

private:
    rlimit usual;
};

/// Tests may run as the owner of the device, whom no folder refuses.
class Stranger {
public:
    // Changing the effective user works only with the right to do so. Otherwise the folder gets
    // mode 0500, which keeps even its owner from writing.
    Stranger() {
        if (seteuid(65534) != 0) chmod(Files::UserPath("").c_str(), 0500);
    }
    ~Stranger() {
        // The real user was never changed, so getuid still names whom to go back to. That has to
        // happen before the chmod, which needs the owner's rights.
        if (seteuid(getuid()) == 0) chmod(Files::UserPath("").c_str(), 0700);
    }
};
}

TEST_CASE("A damaged save gives way to its backup and is kept aside") {
    SavedGame game;
    const std::string save = ReadFile("save.json"), intergame = ReadFile("intergame.json");

    // The contents fail at different depths: no JSON, JSON of the wrong shape, and the right shape
    // with a value that doesn't fit. 99999999999 exceeds 2147483647, the most a 32-bit int holds,
    // and 200000 nested lists would exhaust the stack of a parser that recurses without a limit.
    struct {
        const char* what;
        std::string content;
    } const damages[] = {
        {"empty", ""},
        {"no JSON", "progress = 2"},
        {"no maps", "{}"},
        {"no record", "[1, 2]"},
        {"a map missing", Replaced(save, "\"floatMap\"", "\"flotMap\"")},
        {"a list missing", Replaced(save, "\"valueData\"", "\"values\"")},
        {"a text for a number", Replaced(save, "\"valueData\":[", "\"valueData\":[\"2\",")},
        {"a fraction for a whole number", Replaced(save, "\"valueData\":[", "\"valueData\":[2.5,")},
        {"a number too large", Replaced(save, "\"valueData\":[", "\"valueData\":[99999999999,")},
        {"a list in lists", Replaced(save, "\"valueData\":[", "\"valueData\":[" + std::string(200000, '[') + std::string(200000, ']') + ",")},
        {"zeros", std::string(save.size(), '\0')},
    };
    // All rounds share one backup and expect 1 from it, so a damaged file must never take its
    // place.
    for (const auto& damage : damages) {
        CAPTURE(damage.what);
        REQUIRE(Files::Write("save.json", damage.content));
        REQUIRE(Files::Write("intergame.json", damage.content));
        game.Expect(1, 1);
        const std::string log = game.TakeLog();
        CHECK(log.find("Could not load main data, loading backup.") != std::string::npos);
        CHECK(log.find("Could not load intergame data!") != std::string::npos);
        CHECK(ReadFile("save_damaged.json") == damage.content);
        CHECK(ReadFile("intergame_damaged.json") == damage.content);
    }
    // Cuts the save after 0, 97, 194 and so on bytes, like a write that stopped halfway. The other
    // text is cut at least one byte short of its end, so that it is damaged even when it is the
    // shorter one.
    for (size_t length = 0; length < save.size(); length += 97) {
        CAPTURE(length);
        REQUIRE(Files::Write("save.json", save.substr(0, length)));
        REQUIRE(Files::Write("intergame.json", intergame.substr(0, std::min(length, intergame.size() - 1))));
        game.Expect(1, 1);
        // An empty file has to fall back too, but no message about damage is asked for it.
        CHECK((length == 0 || game.TakeLog().find("save.json is damaged") != std::string::npos));
    }
}

TEST_CASE("With save and backup gone the game begins anew, and nothing is thrown away") {
    SavedGame game;
    for (const char* file : {"save.json", "save_bak.json"}) REQUIRE(Files::Write(file, "broken"));
    // The intergame file was left alone, so its 2 survives while the progress is missing.
    game.Expect(-1, 2);
    CHECK(game.TakeLog().find("save_bak.json is damaged") != std::string::npos);
    CHECK(ReadFile("save_damaged.json") == "broken");
    CHECK(ReadFile("save_bak_damaged.json") == "broken");
}

TEST_CASE("A program killed at any step of a save leaves the old save or the new one") {
    SavedGame game;
    for (const std::string step : {"open", "write", "flush", "rename", "flush folder"}) {
        CAPTURE(step);
        // The child gets a copy of the stopped game and sets the hook there, so the parent's own
        // writes aren't interrupted. _exit skips destructors, as a kill would, and code 7 proves
        // that the step was reached: a completed save ends with 0.
        const pid_t child = fork();
        if (child == 0) {
            game.Start();
            Files::beforeWriteStep = [&](const char* now) {
                if (now == step) _exit(7);
            };
            GameFileManager::SetInt("progress", 3);
            GameFileManager::Save();
            _exit(0);
        }
        int status = 0;
        waitpid(child, &status, 0);
        REQUIRE(WEXITSTATUS(status) == 7);
        // Until the rename the old file is in place and 2 is read; at "flush folder" the new one
        // has replaced it. That step must stay last in the list, as it leaves a 3 behind.
        game.Expect(step == "flush folder" ? 3 : 2, 2);
        CHECK(game.TakeLog().find("loading backup") == std::string::npos);
    }
}

TEST_CASE("Nobody plays the same save twice at once") {
    SavedGame game;
    // flock belongs to the opened folder and not to the process, so this second descriptor can
    // play the other game. Closing it drops the lock.
    const int other = open(Files::UserPath("").c_str(), O_RDONLY | O_DIRECTORY);
    REQUIRE(flock(other, LOCK_EX | LOCK_NB) == 0);
    game.Start();
    CHECK_FALSE(game.IsRunning());
    CHECK(game.TakeLog().find("already runs") != std::string::npos);
    game.Stop();

    close(other);
    game.Start();
    CHECK(game.IsRunning());
}

TEST_CASE("A save that can't be written stays due and is tried again after a while") {
    SavedGame game;
    game.Start();
    const std::string before = ReadFile("save.json");
    game.TakeLog();
    // The reason must be logged by one frame after Play. Then two seconds have to stay silent, so
    // the failure may not be repeated in every frame.
    const auto playWithout = [&](const std::string& reason) {
        game.Play(3);
        game.RunFrames(1);
        CHECK(game.TakeLog().find(reason) != std::string::npos);
        game.RunSeconds(2);
        CHECK(game.TakeLog() == "");
    };
    SUBCASE("a full disk") {
        FullDisk full(100);
        playWithout("File too large");
    }
    SUBCASE("no right to write") {
        Stranger stranger;
        playWithout("Permission denied");
    }
    // The limit ended with its block, but the old file must still be whole. The 3 has to follow
    // within four seconds without any new change.
    CHECK((ReadFile("save.json") == before));
    game.RunSeconds(4);
    GameFileManager::WaitForWrites();
    CHECK(game.TakeLog() == "");
    CHECK((ReadFile("save.json") != before));
    game.Stop();
    game.Expect(3, 3);
}

TEST_CASE("What still can't be written when the player leaves is tried once more") {
    SavedGame game;
    game.Start();
    {
        FullDisk full(100);
        game.Play(3);
        game.RunFrames(1, 6);
        GameFileManager::WaitForWrites();
    }
    // Writing works again from here, and no frame runs in between, so the 3 must come from the
    // attempt made while stopping.
    game.Stop();
    CHECK(game.TakeLog().find("File too large") != std::string::npos);
    game.Expect(3, 3);
}

TEST_CASE("The save is written once for all changes of a frame, and never without one") {
    SavedGame game;
    game.Start();
    game.RunFrames(1);
    GameFileManager::WaitForWrites();
    std::atomic<int> writes = 0;
    // "open" comes once for each file written, so ten keys set in one frame must count as 1.
    Files::beforeWriteStep = [&](const std::string& step) { writes += step == "open"; };

    for (int i = 0; i < 10; ++i) GameFileManager::SetInt("key" + std::to_string(i), i);
    CHECK(writes == 0);
    game.RunFrames(1);
    GameFileManager::WaitForWrites();
    CHECK(writes == 1);
    // key3 already holds 3, so this changes nothing and must not cause a write.
    GameFileManager::SetInt("key3", 3);
    game.RunFrames(10);
    GameFileManager::WaitForWrites();
    CHECK(writes == 1);

    GameFileManager::SetFloat("fraction", 0.1f);
    GameFileManager::SetString("key3", "as text: \"ä\"\n");
    // A pause has to write on the spot: neither a frame nor WaitForWrites comes before the count.
    Life::TellPause(true);
    CHECK(writes == 2);
    // The float must be stored as 0.1, the shortest text that reads back the same, and not as
    // 0.100000001.
    CHECK(ReadFile("save.json").find(",0.1]") != std::string::npos);
    Files::beforeWriteStep = nullptr;

    // JSON has no number for NaN, so the value is refused and the 0.1 written before stays.
    GameFileManager::SetFloat("fraction", std::numeric_limits<float>::quiet_NaN());
    game.Stop();
    CHECK(game.TakeLog().find("no finite number") != std::string::npos);
    game.Start();
    CHECK(GameFileManager::GetFloat("fraction") == 0.1f);
    CHECK(GameFileManager::GetInt("key3") == 3);
    CHECK(GameFileManager::GetString("key3") == "as text: \"ä\"\n");

    GameFileManager::DeleteAll();
    game.Stop();
    game.Expect(-1, 2);
}
