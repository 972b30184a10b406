#pragma once

#include <deque>

#include "engine/core/Component.h"
#include "engine/core/Log.h"
#include "engine/core/StartValues.h"

/// Keeps the log and sends it, with a message from the player, as an error report.
///
/// The server's address, account and password are the settings REPORT_ADDRESS, REPORT_ACCOUNT and REPORT_PASSWORD (see
/// Device::Setting). Without an address each report fails and says so.
class LogSaver : public Component {
    COMPONENT(LogSaver, Component)
public:
    struct Logs {
        std::string condition;
        std::string stackTrace;
        Log::Kind type = Log::Kind::Message;
        std::string dateTime;

        std::string GetLogString() const;
    };
    struct LogSaverUploadResult {
        bool success = false;
        std::string message;
    };
    using Callback = std::function<void(const LogSaverUploadResult&)>;

    static constexpr size_t MAX_LOG_LINES = 3000;
    static RunValue<bool> LOGGING_ENABLED;

    /// Whether the log goes to its file, too.
    bool enableSave = true;
    std::deque<Logs> logs;

    /// `callback` is called once, with the outcome.
    void UploadToServer(const std::string& message, Callback callback);
    void WriteToFile();
    /// The part of the log that an error report holds.
    std::string GetErrorLogString();
    static std::string GetLogFilePath();
    /// Whether an entry is kept: repeats, and what is known to be mere noise, aren't.
    bool ShouldLogCallback(const Logs& entry);

    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void ApplicationFocus(bool hasFocus) override;
    void ApplicationPause(bool isPaused) override;

private:
    bool logCallbackEnabled = false;
    std::string lastLog;

    void Register();
    void LogCallback(const Log::Entry& entry);
    Routine UploadToServerEnumerator(std::string message, Callback callback);
};
