#include "engine/core/Log.h"

#include <cstdio>
#include <exception>

#include "engine/core/TypeName.h"

namespace {
bool isQuiet = false;

const char* NameOf(Log::Kind kind) {
    switch (kind) {
        case Log::Kind::Error: return "Error: ";
        case Log::Kind::Assert: return "Assert: ";
        case Log::Kind::Warning: return "Warning: ";
        case Log::Kind::Exception: return "Exception: ";
        case Log::Kind::Message: break;
    }
    return "";
}
}

void Log::Write(Kind kind, const std::string& text, const std::string& trace) {
    // Warnings and errors also go to the terminal, plain messages only to the listeners.
    if (!isQuiet && kind != Kind::Message) std::fprintf(stderr, "%s%s%s%s\n", NameOf(kind), text.c_str(), trace.empty() ? "" : "\n  in ", trace.c_str());

    // A listener that logs on every entry must not bring the game down.
    static int depth = 0;
    if (depth == 8) return;
    ++depth;
    Written().Raise({kind, text, trace});
    --depth;
}

Event<const Log::Entry&>& Log::Written() {
    static auto& event = *new Event<const Entry&>;
    return event;
}

void Log::SetQuiet(bool quiet) { isQuiet = quiet; }

void ReportException(const std::string& place) {
    try {
        throw;
    } catch (const std::exception& problem) {
        Log::Write(Log::Kind::Exception, TypeName(typeid(problem)) + ": " + problem.what(), place);
    } catch (...) {
        Log::Write(Log::Kind::Exception, "something unknown was thrown", place);
    }
}
