/*
 * Collects time-stamped event lines in memory and, when the game loses focus, appends them to a
 * file and passes the same lines on by mail and upload. LogEvent fills the shared eventLog, and
 * WriteToFile empties it at the very end, because the file, the mail and the upload each build
 * their text from it. While LOGGING_ENABLED is false no line is taken in, and a loss of focus
 * writes nothing.
 */
#include "game/save/EventSaver.h"

#include <deque>

#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/HttpPost.h"
#include "engine/platform/Mail.h"

RunValue<bool> EventSaver::LOGGING_ENABLED{false};

namespace {
const std::string EventFile = "quillmarshEvents.txt";
const std::string UploadPath = "/quillmarsh_event_logs/eventSaverUpload.php";

RunValue<std::deque<std::string>> eventLog;

std::string Tester() { return "tester_" + Device::UniqueId(); }
}

void EventSaver::Created() { LogEvent("Application Started"); }

void EventSaver::LogEvent(const std::string& event) {
    if (!LOGGING_ENABLED) return;
    eventLog.push_back(Device::LocalTime() + ": " + event);
    // Drops the oldest line: the 5001st pushes out the first.
    if (eventLog.size() > MAX_LOG_LINES) eventLog.pop_front();
}

std::string EventSaver::GetEventLogString() {
    std::string text;
    for (const std::string& line : eventLog) text += line + "\n";
    return text;
}

void EventSaver::ApplicationFocus(bool hasFocus) {
    if (!hasFocus && LOGGING_ENABLED && enableSave) WriteToFile();
}

// A pause counts as lost focus, and resuming passes true, which does nothing.
void EventSaver::ApplicationPause(bool isPaused) { ApplicationFocus(!isPaused); }

void EventSaver::LimitFileSize() {
    const auto result = Files::KeepLastLines(EventFile, MAX_LOG_LINES);
    if (!result) Log::Message("[Utils Script | LimitFileSize()]: Cannot write in the GPS File Log - Exception: " + result.problem);
}

void EventSaver::WriteToFile() {
    // Trims before appending, so the file can exceed MAX_LOG_LINES until the next write trims it
    // again.
    LimitFileSize();
    if (const auto result = Files::Append(EventFile, GetEventLogString()); !result) {
        // Leaves before the clear, so the lines stay in eventLog for the next attempt.
        return Log::Error("[Utils Script]: Cannot write in the GPS File Log - Exception: " + result.problem);
    }
    if (enableMail) SendAsMail();
    if (enableServerUpload) UploadToServer();
    eventLog.clear();
}

void EventSaver::SendAsMail() {
    const Mail mail{
        .from = Tester() + "@" + Device::Setting("MAIL_DOMAIN"),
        .to = Device::Setting("MAIL_TO"),
        .subject = "Quillmarsh Event Log",
        .text = GetEventLogString(),
    };
    const std::string problem =
        mail.Send({.name = Device::Setting("MAIL_SERVER"), .account = Device::Setting("MAIL_ACCOUNT"), .password = Device::Setting("MAIL_PASSWORD")});
    if (!problem.empty()) Log::Message("Could not mail event log: " + problem);
}

void EventSaver::UploadToServer() { UploadToServerEnumerator(); }

Routine EventSaver::UploadToServerEnumerator() {
    HttpPost post(Device::Setting("EVENT_ADDRESS") + UploadPath, {{"name", Tester()}, {"data", GetEventLogString()}});
    // The lambda holds a reference to post, which lives in this routine until the wait is over.
    co_await Until([&post] { return post.IsDone(); });
    Log::Message(post.HasNoAnswer() ? post.Problem() : post.Code() == 200 ? "Event Log Uploaded." : "Could not upload event log: " + post.Problem());
}

REGISTER_COMPONENT(EventSaver, FIELDS(enableSave, enableMail, enableServerUpload))
