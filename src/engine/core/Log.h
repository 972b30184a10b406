#pragma once

#include <string>

#include "engine/core/Event.h"

/// The engine's log. It goes to whoever listens, and all but plain messages to the standard error stream as well.
class Log {
public:
    enum class Kind { Error, Assert, Warning, Message, Exception };

    struct Entry {
        Kind kind;
        std::string message;
        /// Where it came from, as far as that is known.
        std::string trace;
    };

    static void Message(const std::string& text) { Write(Kind::Message, text); }
    static void Warning(const std::string& text) { Write(Kind::Warning, text); }
    static void Error(const std::string& text) { Write(Kind::Error, text); }
    static void Write(Kind kind, const std::string& text, const std::string& trace = "");

    /// Raised on the main thread for each entry; a listener may log itself.
    static Event<const Entry&>& Written();
    /// Tests that expect errors keep them off the terminal.
    static void SetQuiet(bool quiet);
};
