/*
 * Listens to the engine's log, keeps the entries worth reporting in memory and moves them to a
 * file when the game loses focus. LogCallback filters each entry through ShouldLogCallback before
 * it joins `logs`; WriteToFile empties that list once the file has taken it. An error report joins
 * the player's message, the settings, the file's text and whatever is still in memory, and posts
 * them in a routine that ends by calling back.
 */
#include "game/save/LogSaver.h"

#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/HttpPost.h"
#include "engine/platform/Text.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/GameFileManager.h"

RunValue<bool> LogSaver::LOGGING_ENABLED{true};

namespace {

const std::string LogFile = "quillmarshLog.txt";
const std::string UploadPath = "/quillmarsh_event_logs/eventSaverUpload.php";

constexpr const char* IGNORE_LOG_CONTAINS[] = {
    "Sprite outline generation failed", "Animator:Set", "Look rotation viewing vector is zero", "GameController:FlashAndFadeScreenUpdate ()",
    "Resolve of invalid GC handle",
};

const char* NameOf(Log::Kind kind) {
    switch (kind) {
        case Log::Kind::Error: return "Error";
        case Log::Kind::Assert: return "Assert";
        case Log::Kind::Warning: return "Warning";
        case Log::Kind::Message: return "Log";
        case Log::Kind::Exception: return "Exception";
    }
    return "";
}

template <class List>
std::string Join(const List& entries) {
    std::string text;
    for (const LogSaver::Logs& entry : entries) text += entry.GetLogString() + "\n";
    return text;
}
}

std::string LogSaver::Logs::GetLogString() const { return dateTime + " [" + NameOf(type) + "] " + condition + " " + stackTrace + " "; }

std::string LogSaver::GetLogFilePath() { return Files::UserPath(LogFile); }

void LogSaver::Created() {
    // Listening starts before the save is loaded and logged on the next line, so that those
    // messages are kept too.
    Register();
    if (LOGGING_ENABLED) GameFileManager::LogSaveFile();
}

void LogSaver::Enabled() { Register(); }

void LogSaver::Disabled() {
    Log::Written().Remove(this, &LogSaver::LogCallback);
    logCallbackEnabled = false;
}

void LogSaver::Register() {
    // Created and Enabled both come here. The exchange lets only the first add the listener, since
    // a second one would record everything twice; Disabled resets the flag.
    if (!std::exchange(logCallbackEnabled, true)) Log::Written().Add(this, &LogSaver::LogCallback);
}

void LogSaver::LogCallback(const Log::Entry& entry) {
    if (entry.kind == Log::Kind::Warning) return;
    Logs log{entry.message, entry.trace, entry.kind, Device::LocalTime()};
    if (!ShouldLogCallback(log)) return;
    logs.push_back(std::move(log));
    // Counts entries, whereas the file is trimmed by lines, of which one entry can fill several if
    // its message or trace has line breaks.
    if (logs.size() > MAX_LOG_LINES) logs.pop_front();
}

// Changes lastLog, so asking twice about the same entry gives false the second time. The compared
// text includes the time, so a repeat is dropped only if it directly follows its like and bears
// the same time.
bool LogSaver::ShouldLogCallback(const Logs& entry) {
    if (!LOGGING_ENABLED) return false;
    std::string text = entry.GetLogString();
    if (text == lastLog) return false;
    // Noise is remembered as well, so the same message before and after a noisy one is kept both
    // times.
    lastLog = std::move(text);
    return std::none_of(std::begin(IGNORE_LOG_CONTAINS), std::end(IGNORE_LOG_CONTAINS),
                        [this](const char* noise) { return lastLog.find(noise) != std::string::npos; });
}

void LogSaver::WriteToFile() {
    // Problems with the log's own file would only be logged, so they stay quiet; what wasn't written waits for the next time.
    (void)Files::KeepLastLines(LogFile, MAX_LOG_LINES);
    if (Files::Append(LogFile, Join(logs))) logs.clear();
}

void LogSaver::ApplicationFocus(bool hasFocus) {
    if (!hasFocus && enableSave && LOGGING_ENABLED) WriteToFile();
}

void LogSaver::ApplicationPause(bool isPaused) { ApplicationFocus(!isPaused); }

// Writing first moves the entries into the file, so they don't appear twice: after a success
// `logs` is empty, and after a failure its entries follow the file's older text. With enableSave
// off, only memory is used.
std::string LogSaver::GetErrorLogString() {
    std::string text;
    if (enableSave) {
        WriteToFile();
        (void)Files::Read(LogFile, text);
    }
    // What the file couldn't take is still here.
    return text + Join(logs);
}

void LogSaver::UploadToServer(const std::string& message, Callback callback) { UploadToServerEnumerator(message, std::move(callback)); }

// Takes its arguments by value, because it goes on after the caller has returned.
Routine LogSaver::UploadToServerEnumerator(std::string message, Callback callback) {
    LogSaverUploadResult result;
    const std::string address = Device::Setting("REPORT_ADDRESS");
    if (address.empty()) {
        result.message = "No server for error reports is set.";
        Log::Message("Could not upload event log: " + result.message);
    } else {
        const std::string name = "v" + Device::ApplicationVersion() + "_tester_" + Device::UniqueId();
        const std::string data =
            "User Message:\n" + message + "\n----------" + SettingsUiController::GetSettingsTextDump() + "----------\n\n" + GetErrorLogString();
        HttpPost post(address + UploadPath, {{"name", name}, {"data", data}}, Device::Setting("REPORT_ACCOUNT"), Device::Setting("REPORT_PASSWORD"));
        co_await Until([&post] { return post.IsDone(); });

        // Whole-number division accepts any code from 200 to 299: 204 / 100 is 2, while 302 / 100
        // is 3 and counts as a failure.
        result = {post.Code() / 100 == 2, post.Problem()};
        Log::Message(post.HasNoAnswer() ? post.Problem() : "Event Log Uploaded: " + Text::From(result.success));
    }
    // Both branches end here, so the caller also hears when no address is set. An empty callback
    // is allowed.
    if (callback) callback(result);
}

// First of all, so that it hears how the others start and what became of the save.
REGISTER_COMPONENT(LogSaver, FIELDS(enableSave), ORDER(-200))
