/*
 * Checks which messages the log keeps, when they move to the file, and how a report reaches a
 * server. The first case fills and empties the buffer by hand. The last one sends reports to a
 * SmallServer with a fixed answer, whose address and account are passed through environment
 * variables.
 */
#include "game/save/LogSaver.h"

#include <cstdlib>

#include "Game.h"
#include "SmallServer.h"
#include "engine/core/Life.h"
#include "engine/platform/Files.h"

namespace {

const char* const Saver = "- {object: Saver, LogSaver: {}}";

// Drives the upload with up to 5000 frames, a millisecond apart, so that a missing answer fails
// the check instead of hanging the test.
LogSaver::LogSaverUploadResult Send(Game& game, const std::string& message) {
    LogSaver::LogSaverUploadResult result;
    int answers = 0;
    Object::FindAny<LogSaver>()->UploadToServer(message, [&](const LogSaver::LogSaverUploadResult& sent) {
        result = sent;
        ++answers;
    });
    for (int i = 0; i < 5000 && answers == 0; ++i) {
        game.RunFrames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    CHECK(answers == 1);
    return result;
}
}

TEST_CASE("The log is kept without warnings, repeats and noise, and only its end") {
    Game game(Saver);
    LogSaver& saver = *Object::FindAny<LogSaver>();
    saver.logs.clear();
    // Of these four only "news" and the last "trouble" stay. The first "trouble" is dropped for
    // the text about the GC handle.
    Log::Warning("a warning");
    Log::Message("news");
    Log::Write(Log::Kind::Error, "trouble", "Resolve of invalid GC handle");
    Log::Error("trouble");
    game.TakeLog();
    REQUIRE(saver.logs.size() == 2);
    CHECK(saver.logs.back().GetLogString().ends_with(" [Error] trouble  "));
    // An entry equal to the last one is a repeat; another time alone makes it new.
    LogSaver::Logs entry = saver.logs.back();
    CHECK_FALSE(saver.ShouldLogCallback(entry));
    entry.dateTime = "a second later";
    CHECK(saver.ShouldLogCallback(entry));

    // Writes one line more than fits, 0 to MAX_LOG_LINES, so "0" drops out and "1" is the oldest
    // left.
    for (size_t i = 0; i <= LogSaver::MAX_LOG_LINES; ++i) Log::Message(std::to_string(i));
    CHECK(saver.logs.size() == LogSaver::MAX_LOG_LINES);
    CHECK(saver.logs.front().condition == "1");
    // Losing focus moves the lines to the file. The second round adds one line at most, yet the
    // file stays full, so new lines join the old ones and the oldest are cut.
    for (int i = 0; i < 2; ++i) {
        Log::Message("last words");
        Life::TellFocus(false);
    }
    CHECK(saver.logs.empty());
    // With nothing left to write, the file must stay as it is.
    Life::TellFocus(false);
    std::vector<std::string> lines;
    REQUIRE(Files::ReadLines("quillmarshLog.txt", lines));
    CHECK(lines.size() == LogSaver::MAX_LOG_LINES);
    CHECK(lines.back().find("last words") != std::string::npos);
}

TEST_CASE("A report tells how the game started") {
    // GameSystem comes before LogSaver here, and its first messages must be in the report all the
    // same.
    Game game("- {object: System, GameSystem: {}, LogSaver: {}}");
    const std::string report = Object::FindAny<LogSaver>()->GetErrorLogString();
    CHECK(report.find("Could not load main data, loading backup.") != std::string::npos);
    CHECK(report.find("Application Started, Version ") != std::string::npos);
}

TEST_CASE("An error report counts as sent when the server says so") {
    Game game(Saver);
    Log::Message("a step & a stumble");
    CHECK(Send(game, "Help!").message == "No server for error reports is set.");

    setenv("QUILLMARSH_REPORT_ACCOUNT", "quill", 1);
    setenv("QUILLMARSH_REPORT_PASSWORD", "marsh-secret", 1);
    // Only 200 and 204 count as sent. A message comes with a failure and stays empty otherwise.
    struct {
        int answer;
        bool isSent;
    } const servers[] = {{200, true}, {204, true}, {404, false}, {0, false}};
    for (const auto& each : servers) {
        CAPTURE(each.answer);
        SmallServer server = SmallServer::Answering(each.answer);
        setenv("QUILLMARSH_REPORT_ADDRESS", server.Address().c_str(), 1);
        const auto result = Send(game, "Help!");
        CHECK(result.success == each.isSent);
        CHECK(result.message.empty() == each.isSent);
        const std::string& report = server.Received();
        CHECK(report.starts_with("POST /quillmarsh_event_logs/eventSaverUpload.php "));
        // The text travels as a form field, where a bare & would end it, so it has to arrive as
        // %26.
        CHECK(report.find("data=User%20Message%3A%0AHelp%21%0A") != std::string::npos);
        CHECK(report.find("a%20step%20%26%20a%20stumble") != std::string::npos);
        CHECK(report.find("marsh-secret") == std::string::npos);
    }
    CHECK(game.TakeLog().find("marsh-secret") == std::string::npos);
    // The environment outlives the test case, so the variables are removed for those that follow.
    for (const char* name : {"QUILLMARSH_REPORT_ACCOUNT", "QUILLMARSH_REPORT_PASSWORD", "QUILLMARSH_REPORT_ADDRESS"}) unsetenv(name);
}
