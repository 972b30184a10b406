/*
 * Checks rules of the code base by reading its sources as text with regular expressions, not by
 * running them. ReadSources hands each test a map from path to content. For overridden engine
 * calls, Calls gathers parents and bodies by class; for values that outlast a game, StatementsOf
 * first joins lines into whole statements. The paths are relative, so the tests need the folder
 * that holds src and tests as working directory. Offences go through FAIL_CHECK, so a test goes on
 * after the first.
 */
#include "Sources.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "engine/platform/Text.h"

// What neither the compiler nor a playing test notices.

namespace {

/// The operation's text from `start` to the brace that ends it; none for a declaration.
std::string BodyAt(const std::string& text, size_t start) {
    // Whichever comes first decides: a semicolon means a declaration, a brace a body.
    const size_t open = text.find_first_of(";{", start);
    if (open == std::string::npos || text[open] == ';') return "";
    int depth = 0;
    for (size_t i = open; i < text.size(); ++i) {
        if (text[i] == '{') ++depth;
        // The closing brace is left out: "{ a(); }" gives "{ a(); ".
        if (text[i] == '}' && --depth == 0) return text.substr(open, i - open);
    }
    return text.substr(open);
}

/// Each up to its semicolon or brace, on one line and without comments. The first line's indentation stays.
std::vector<std::string> StatementsOf(const std::string& text) {
    // The last entry is the statement still being built, empty when the one before has just ended.
    std::vector<std::string> statements{""};
    for (std::string line : Text::Split(text, '\n')) {
        // Without a comment find gives npos, and erasing from there would throw; min makes it
        // erase nothing at the line's end.
        line.erase(std::min(line.find("//"), line.size()));
        const std::string plain = Text::Trim(line);
        if (plain.empty() || plain[0] == '#') continue;
        std::string& last = statements.back();
        // The test of left values tells globals from members by this indentation. Further lines
        // are joined by one space: "int a =" and "    3;" become "int a = 3;".
        last += last.empty() ? line.substr(0, line.find(plain) + plain.size()) : " " + plain;
        if (std::string(";{}:").find(plain.back()) != std::string::npos) statements.emplace_back();
    }
    // Drops what was still being built: the empty entry after the last end, or a rest without an
    // end.
    statements.pop_back();
    return statements;
}

/// Calls that the engine makes to components, by class, each with its body once that has been found.
class Calls {
public:
    // Inside classes the latest COMPONENT of the file tells whose override it is; definitions
    // outside name their class themselves.
    explicit Calls(const std::map<std::string, std::string>& sources) {
        static const std::regex inClass(R"(COMPONENT\((\w+), (\w+)\)|void (\w+)\([^()]*\) override)");
        static const std::regex outside(R"(\nvoid (\w+)::(\w+)\()");
        for (const auto& [file, text] : sources) {
            std::string name;
            for (std::sregex_iterator each(text.begin(), text.end(), inClass), end; each != end; ++each) {
                if ((*each)[1].matched) {
                    name = (*each)[1];
                    parents[name] = (*each)[2];
                } else if (IsMadeByEngine((*each)[3])) {
                    // A declaration has no body but still makes an entry, which shows that the
                    // class has the call. With += the definition adds its body later.
                    bodies[name][(*each)[3]] += BodyAt(text, static_cast<size_t>(each->position()));
                }
            }
        }
        for (const auto& [file, text] : sources) {
            for (std::sregex_iterator each(text.begin(), text.end(), outside), end; each != end; ++each) {
                if (IsMadeByEngine((*each)[2])) bodies[(*each)[1]][(*each)[2]] += BodyAt(text, static_cast<size_t>(each->position()));
            }
        }
    }

    void CheckParentsAreCalled() {
        for (const auto& [name, calls] : bodies) {
            for (const auto& [call, body] : calls) {
                // ParentWith may add empty entries to the map that this loop walks; std::map keeps
                // iterators and references valid then.
                const std::string parent = ParentWith(name, call);
                // The search covers // comments in the body too, so one that mentions Base::Frame(
                // is enough to say that the parent's is left out on purpose.
                if (parent.empty() || body.find("Base::" + call + "(") != std::string::npos) continue;
                FAIL_CHECK(name, "::", call, " replaces that of ", parent, ". Write Base::", call, "(), or a comment that names it and says why not.");
            }
        }
    }

private:
    static bool IsMadeByEngine(const std::string& call) {
        static const std::set<std::string> all{"Created",     "Enabled",      "FirstFrame",  "Disabled",     "Destroyed",    "Frame",       "LateFrame",
                                               "PhysicsStep", "TriggerEnter", "TriggerStay", "TriggerLeave", "ContactBegin", "ContactStay", "ContactEnd"};
        return all.contains(call);
    }
    // The nearest ancestor that has the call itself. The way up ends at Component, or at a class
    // whose parent isn't known.
    std::string ParentWith(const std::string& name, const std::string& call) {
        for (std::string parent = parents[name]; !parent.empty() && parent != "Component"; parent = parents[parent]) {
            if (bodies[parent].contains(call)) return parent;
        }
        return "";
    }

    std::map<std::string, std::string> parents;
    std::map<std::string, std::map<std::string, std::string>> bodies;
};
}

TEST_CASE("Components that replace a call of their parent mean it") { Calls(ReadSources("src")).CheckParentsAreCalled(); }

TEST_CASE("The headers of a room know only the rooms before it") {
    // The place in this list is the rank: a header of world, 3, may include one of dialog, 0, but
    // not one of bosses, 5.
    static const std::vector<std::string> rooms{"dialog", "characters", "enemies", "world", "interface", "bosses", "companions", "story"};
    // -1: those that everyone knows.
    const auto place = [](const std::string& room) {
        const auto found = std::find(rooms.begin(), rooms.end(), room);
        return found == rooms.end() ? -1 : found - rooms.begin();
    };
    static const std::regex include(R"-(#include "game/(\w+)/([\w/]+\.h)")-");
    for (const auto& [file, text] : ReadSources("src/game")) {
        if (!file.ends_with(".h")) continue;
        // Parts count from 0: "src/game/world/Door.h" gives "world".
        const std::string room = std::next(std::filesystem::path(file).begin(), 2)->string();
        for (std::sregex_iterator each(text.begin(), text.end(), include), end; each != end; ++each) {
            // A header outside the listed rooms ranks -1, so it may include none of theirs, while
            // they may include it.
            if (place((*each)[1]) > place(room))
                FAIL_CHECK(file, " includes ", (*each)[2].str(), " of a later room. Name its class only, or move what both need.");
        }
    }
}

TEST_CASE("No value of one game is left for the next") {
    // Group 1 is the type's first word after static and the like, group 2 the name. "static int
    // count = 0;" gives int and count; "const int most = 3;" gives const, which is harmless.
    static const std::regex value(R"((?:(?:static|inline|thread_local) )*([\w:]+)[\w:<>,*& ]*[ >*&](\w+)(?:\[[^=]*\])?(?: = .*|\{.*)?;)");
    // Constants, what begins anew by itself, what is gone with its game, and statements that only look like values.
    static const std::set<std::string> harmless{"const", "constexpr", "RunValue", "SceneValue", "Ref",    "Routine", "TimeHold",
                                                "class", "enum",      "friend",   "namespace",  "return", "struct",  "using"};
    static const std::regex list(R"((?:Start|Scene)Values \w+\(([^;]*)\);)"), word(R"(\w+)");
    const auto sources = ReadSources("src/game");
    std::set<std::string> listed;
    // Lists are gathered before any value is judged, as a value and the list that names it may
    // stand in different files.
    for (const auto& [file, text] : sources) {
        for (std::sregex_iterator each(text.begin(), text.end(), list), end; each != end; ++each) {
            const std::string names = (*each)[1];
            for (std::sregex_iterator one(names.begin(), names.end(), word); one != end; ++one) listed.insert(one->str());
        }
    }
    for (const auto& [file, text] : sources) {
        for (const std::string& statement : StatementsOf(text)) {
            // Members and what a call keeps to itself are indented, and don't stay.
            const bool stays = statement[0] != ' ' || statement.find(" static ") != std::string::npos || statement.find(" thread_local ") != std::string::npos;
            // Trimmed only now: stays needs the indentation, while the pattern has to match from
            // the first character.
            const std::string plain = Text::Trim(statement);
            std::smatch found;
            if (!stays || !std::regex_match(plain, found, value) || harmless.contains(found[1]) || listed.contains(found[2])) continue;
            FAIL_CHECK(file, ": a game leaves this as it is: ", plain, " Make it a RunValue, a SceneValue or a constant.");
        }
    }
}

TEST_CASE("Parts of lines that sources ask for are those that texts may have") {
    static const std::regex asked(R"-((?:HasPart|GetPart|AddEffect)\([^,]+, "\.(\w+)")-");
    const auto sources = ReadSources("src/game");
    // at throws if there is no such path, so moving the proofreader fails this test instead of
    // emptying it.
    const std::string& known = sources.at("src/game/dialog/DialogProofreader.cpp");
    for (const auto& [file, text] : sources) {
        for (std::sregex_iterator each(text.begin(), text.end(), asked), end; each != end; ++each) {
            // With its quotes, "face" isn't found inside "surface".
            if (known.find("\"" + (*each)[1].str() + "\"") == std::string::npos)
                FAIL_CHECK(file, " asks for .", (*each)[1].str(), ", which the proofreader of the texts doesn't know.");
        }
    }
}

TEST_CASE("Components of tests leave the game's names alone") {
    // COMPONENT has to begin its line, so the pattern further up in this file isn't taken for a
    // class.
    static const std::regex component(R"(\n *COMPONENT\((?!Test)(\w+), )");
    for (const auto& [file, text] : ReadSources("tests")) {
        std::smatch found;
        if (std::regex_search(text, found, component))
            FAIL_CHECK(file, ": call ", found[1].str(), " Test", found[1].str(), ", or the game can't have a class of that name.");
    }
}
