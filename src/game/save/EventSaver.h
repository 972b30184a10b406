#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

/// A diary of what happens in play, for those who test the game. It is switched off.
///
/// When the player turns away, the lines go to a file and on to those who collect them: by mail (settings MAIL_SERVER,
/// MAIL_ACCOUNT, MAIL_PASSWORD, MAIL_DOMAIN of the sender and MAIL_TO) and to a server (setting EVENT_ADDRESS).
class EventSaver : public Component {
    COMPONENT(EventSaver, Component)
public:
    static RunValue<bool> LOGGING_ENABLED;
    static constexpr size_t MAX_LOG_LINES = 5000;

    bool enableSave = true;
    bool enableMail = false;
    bool enableServerUpload = true;

    static void LogEvent(const std::string& event);
    static std::string GetEventLogString();
    void WriteToFile();

    void Created() override;
    void ApplicationFocus(bool hasFocus) override;
    void ApplicationPause(bool isPaused) override;

private:
    static void LimitFileSize();
    static void SendAsMail();
    void UploadToServer();
    Routine UploadToServerEnumerator();
};
