/*
 * Gathers two sets of names, those that something saves and those that a condition asks for, and
 * reports what is asked for but never saved. The constructor of SavedValues fills both from the
 * scenes, the templates, the English lines and the quoted strings in the game's sources.
 * CheckConditions compares them only afterwards, because the place that saves a value may be read
 * later than the condition on it.
 */
#include <set>

#include "Game.h"
#include "Sources.h"
#include "engine/data/DataReader.h"
#include "engine/platform/Files.h"
#include "engine/platform/Text.h"

// A condition on a misspelt value is never true, and nothing else would tell.

namespace {

/// The names of saved values in the data, with where they stand.
class SavedValues {
public:
    SavedValues() {
        for (const char* ending : {".scene", ".template"}) {
            for (const std::string& file : Files::ListData("", ending)) {
                DataReader& reader = *readers.emplace_back(std::make_unique<DataReader>(file));
                if (reader.ReadFile(*contents.emplace_back(std::make_unique<DataNode>()))) Collect(*contents.back(), "", reader);
            }
        }
        CollectLines("dialog/english.txt");
        for (const auto& [file, text] : ReadSources("src/game")) {
            for (size_t start = text.find('"'); start != std::string::npos; start = text.find('"', start + 1)) {
                const size_t end = text.find('"', start + 1);
                if (end == std::string::npos) break;
                written.insert(text.substr(start + 1, end - start - 1));
                // From the closing quote the search goes on behind it, so that the text between
                // two strings isn't taken for a string.
                start = end;
            }
        }
    }

    void CheckConditions() {
        for (const auto& [node, reader] : asked) {
            if (!IsWritten(node->text)) reader->Report(*node, "nobody ever saves \"" + node->text + "\"");
        }
    }

private:
    /// Lines that are said only while something is true.
    void CollectLines(const std::string& file) {
        DataReader& reader = *readers.emplace_back(std::make_unique<DataReader>(file));
        std::string texts;
        Files::ReadData(file, texts);
        int number = 0;
        for (const std::string& line : Text::Split(texts, '\n')) {
            ++number;
            const size_t end = line.find(" = ");
            const std::string key = line.substr(0, end);
            if (!key.ends_with(".onlyIf") && !key.ends_with(".unless")) continue;
            // Several conditions are parted by commas, and only the first word of each is the
            // name: "met 1, seen" asks for "met" and "seen".
            for (const std::string& condition : Text::Split(line.substr(end + 3), ',')) {
                DataNode& value = *contents.emplace_back(std::make_unique<DataNode>());
                // This node is made by hand rather than read, so it needs the line counted here
                // for a report.
                value.line = number;
                value.text = Text::Split(Text::Trim(condition), ' ')[0];
                Add(value, false, reader);
            }
        }
    }

    // The name is the key under which the node stands. It decides whether a key and value found
    // together save something or ask for it.
    void Collect(const DataNode& node, const std::string& name, DataReader& reader) {
        const bool isSetter = name.starts_with("set") || name.starts_with("Set") || name.starts_with("loop");
        // A condition and what it is compared with.
        if (node["key"].IsText() && node["value"].IsText()) Add(node["key"], isSetter, reader);
        for (size_t i = 0; i < node.keys.size(); ++i) {
            const std::string& key = node.keys[i];
            if (key == "pickupPersistKey") Add(node.items[i], true, reader);
            else if (key == "playerPref") Add(node.items[i], name.starts_with("PlayerPrefTrigger"), reader);
            else if (key.ends_with("ersistentKey") || key.ends_with("IfKey")) Add(node.items[i], false, reader);
        }
        // Items of a list have no keys and pass on the list's name, so that entries under
        // "setValues" count as setters, too.
        for (size_t i = 0; i < node.items.size(); ++i) Collect(node.items[i], node.IsMap() ? node.keys[i] : name, reader);
    }

    void Add(const DataNode& key, bool isSetter, DataReader& reader) {
        if (isSetter) written.insert(key.text);
        else asked.emplace_back(&key, &reader);
    }

    /// What belongs to a character or an object is put together from its name and what the code calls it.
    bool IsWritten(const std::string& key) const {
        // An empty key asks for nothing, and what holds ".said." passes without a search.
        if (key.empty() || written.contains(key) || key.find(".said.") != std::string::npos) return true;
        const size_t last = key.rfind('.');
        // For "npc.Fox.met" it is enough that "met", ".met", "npc.Fox." or "npc.Fox" is written
        // somewhere.
        return last != std::string::npos && (written.contains(key.substr(last + 1)) || written.contains(key.substr(last)) ||
                                             written.contains(key.substr(0, last + 1)) || written.contains(key.substr(0, last)));
    }

    std::vector<std::unique_ptr<DataReader>> readers;
    std::vector<std::unique_ptr<DataNode>> contents;
    std::set<std::string> written;
    // Points into contents and readers. These hold their elements by unique_ptr, so the addresses
    // stay good while the vectors grow.
    std::vector<std::pair<const DataNode*, DataReader*>> asked;
};
}

// The game must be there before SavedValues, whose constructor lists the files of the data folder
// that the game sets up.
TEST_CASE("Conditions in the data ask for values that somebody saves") {
    Game game;
    SavedValues().CheckConditions();
}
