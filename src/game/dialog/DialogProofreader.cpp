/*
 * Proofreads dialog files made of "key = text" lines and reports each finding to a DataReader
 * named after the file. Read looks at one file by itself: keys that stand twice, tags without an
 * end, and the parts of keys that belong to a character's dialog points. Compare sets a
 * translation beside its original: TextsOf turns both into maps of readable texts, and then
 * lacking keys, differing codes and surplus keys are reported. The word lists at the top decide
 * which parts are known and which of them are read by the player. The texts themselves stay
 * unchanged.
 */
#include "game/dialog/DialogProofreader.h"

#include <algorithm>
#include <map>
#include <regex>
#include <unordered_set>

#include "engine/data/DataReader.h"
#include "engine/data/TextFile.h"
#include "engine/platform/Text.h"

namespace {

/// What may follow a character's line, or a point as a whole. The classes of `characters` say what each does.
const std::vector<std::string> Parts{"allowTextSkip",
                                     "alwaysShowTextBubbles",
                                     "anim",
                                     "animstate",
                                     "canInteract",
                                     "clearSubject",
                                     "continue",
                                     "customAction",
                                     "descriptionText",
                                     "destroyProp",
                                     "didntTalk",
                                     "disableMovement",
                                     "disablePartner",
                                     "dropProp",
                                     "duration",
                                     "enableMovement",
                                     "enablePartner",
                                     "endScreenText",
                                     "everyoneLookat",
                                     "expr",
                                     "face",
                                     "facePlayerOnNotice",
                                     "fadeMusic",
                                     "friendFollowup",
                                     "lookAtSubjectOff",
                                     "lookAtSubjectOn",
                                     "lookat",
                                     "looseDialog",
                                     "midTalk",
                                     "muteMusic",
                                     "nameQuestion",
                                     "notalk",
                                     "noticeDialog",
                                     "onlyIf",
                                     "option1",
                                     "optionText",
                                     "partner",
                                     "path",
                                     "pause",
                                     "price",
                                     "pullOutSadMachine",
                                     "putAwaySadMachine",
                                     "question",
                                     "repeatIfInterrupted",
                                     "resetShowTextBubbles",
                                     "resetSpeed",
                                     "response",
                                     "sadMachineFace",
                                     "save",
                                     "screenDarken",
                                     "screenText",
                                     "screenUndarken",
                                     "shake",
                                     "slowFadeMusic",
                                     "speed",
                                     "stopMusic",
                                     "subject",
                                     "switchSubject",
                                     "unless",
                                     "unmuteMusic",
                                     "useNoticeEffect",
                                     "waitForPath"};

/// Those of them that are said themselves; all others are orders to whoever speaks.
const std::vector<std::string> Spoken{"didntTalk",    "friendFollowup", "looseDialog", "midTalk",  "nameQuestion", "notalk",
                                      "noticeDialog", "option1",        "optionText",  "question", "response"};

/// Points whose lines have names of their own: who or what they are about.
const std::vector<std::string> Collections{"hotCold", "insult", "KilledByDialog"};

/// Where a character can be told to look.
const std::vector<std::string> Directions{"up", "down", "left", "right", "player"};

// Compares letter for letter, so "Face" isn't found where the list has "face".
bool Holds(const std::vector<std::string>& list, const std::string& word) { return std::find(list.begin(), list.end(), word) != list.end(); }

// Digits only, without sign or point. An empty part is no number; without that test it would pass,
// as nothing in it breaks the rule.
bool IsNumber(const std::string& part) { return !part.empty() && part.find_first_not_of("0123456789") == std::string::npos; }

bool IsKnown(std::string part) {
    // An answer's prefix is cut off and the rest is judged: "option2" becomes "2", a number, and
    // "optionresponse" becomes "response", which is in Parts. A bare "option" leaves nothing and
    // is unknown. "optionText" is a part of its own and must stay whole, for "Text" isn't in the
    // list.
    if (part.starts_with("option") && part != "optionText") part.erase(0, 6);
    return IsNumber(part) || Holds(Parts, part);
}

/// Whether nobody reads it.
bool IsOrder(const std::string& key) {
    // The last part decides: "npc.Miller.dialogPoint.greeting.face" gives "face", an order, while
    // the same key ending in "1" gives a line to be read. Only keys of "npc." and "shop." can be
    // orders.
    const std::string part = key.substr(key.rfind('.') + 1);
    return (key.starts_with("npc.") || key.starts_with("shop.")) && Holds(Parts, part) && !Holds(Spoken, part);
}

/// The articles of things, and how small Joxxi writes herself, are as each language needs them.
bool IsGrammar(const std::string& key) {
    // Only the ending is compared in lower case, so "item.Rope.Article" counts as well; the start
    // of the key must match exactly.
    return (key.starts_with("item.") && Text::ToLower(key).ends_with("article")) || key == "npc.StudentFox.prePlaygroundI";
}

// A text with its place in the file, so that Compare can still point to the line after the texts
// have been sorted by key.
struct Line {
    DataNode place;
    std::string text;
};

/// What can be read, by its keys.
std::map<std::string, Line> TextsOf(const TextFile& file) {
    std::map<std::string, Line> texts;
    DataNode place;
    for (const std::string& line : Text::Split(file.text, '\n')) {
        // Counted before anything is skipped, or comments and blank lines would shift the places
        // of all lines after them.
        ++place.line;
        const size_t end = line.find('=');
        const std::string key = Text::Trim(line.substr(0, end));
        if (end == std::string::npos || key.starts_with("//") || IsOrder(key)) continue;
        // The text ends before "//". For "a = Hi // note" the "=" is at 2 and "//" at 7, which
        // leaves 4 characters, " Hi ", trimmed to "Hi". Without "//" the length becomes huge and
        // substr stops at the end of the line. As emplace keeps what is there, the first of two
        // equal keys counts, just as in DialogMap::Add.
        texts.emplace(key, Line{place, Text::Trim(line.substr(end + 1, line.find("//", end) - end - 1))});
    }
    return texts;
}

/// What the game fills in or reads as markup, in any order.
std::vector<std::string> CodesOf(const std::string& text) {
    // Matches tags in angle brackets, names in square brackets, "%" with one small letter, and a
    // backslash followed by "n" as written in the file, not a real line break.
    static const std::regex code(R"(<[^>]*>|\[[^\]]*\]|%[a-z]|\\n)");
    std::vector<std::string> codes;
    for (std::sregex_iterator each(text.begin(), text.end(), code), end; each != end; ++each) {
        // Not every language says "I", nor puts an article before a thing. Each breaks its lines elsewhere, and stresses words in
        // its own way: Japanese letters aren't slanted.
        if (!Holds({"[ji]", "%a", "\\n", "<i>", "</i>", "<font.bold>", "</font>"}, each->str())) codes.push_back(each->str());
    }
    // Sorting lets a translation move its codes about. Repeated ones stay, so a text with "%n"
    // twice differs from one that has it once.
    std::sort(codes.begin(), codes.end());
    return codes;
}

/// Whether each tag has its end, those within others first.
bool ClosesItsTags(const std::string& text) {
    // The name of a tag ends at its first point, so "<font.bold>" is noted as "font" and fits
    // "</font>".
    static const std::regex tag("<(/?)([^.>]*)[^>]*>");
    std::vector<std::string> open;
    for (std::sregex_iterator each(text.begin(), text.end(), tag), end; each != end; ++each) {
        if ((*each)[1].length() == 0) {
            open.push_back((*each)[2]);
        } else {
            // An end must fit the tag opened last: in "<i><b>x</i></b>" the "</i>" meets "b" and
            // fails. Looking for an empty list first matters, since back() needs an element.
            if (open.empty() || open.back() != (*each)[2]) return false;
            open.pop_back();
        }
    }
    // Whatever is left here was opened and never ended.
    return open.empty();
}
}

void DialogProofreader::Read(const TextFile& texts) {
    DataReader reader(texts.GetName() + ".txt");
    std::unordered_set<std::string> keys;
    DataNode place;
    for (const std::string& line : Text::Split(texts.text, '\n')) {
        ++place.line;
        const size_t end = line.find('=');
        const std::string key = Text::Trim(line.substr(0, end));
        if (key.empty() || key.starts_with("//") || end == std::string::npos) continue;
        // The line is still checked further after this, so one line can bring several reports.
        if (!keys.insert(key).second) reader.Report(place, "\"" + key + "\" stands here twice; the first one counts");
        if (!ClosesItsTags(line.substr(end + 1))) reader.Report(place, "\"" + key + "\" has a tag without its end");

        // npc, his name, dialogPoint, the point, and then its parts.
        const std::vector<std::string> names = Text::Split(key, '.');
        // Shorter keys have no parts after the point's name. The size is tested first, which makes
        // the reads of names[0] and names[2] valid.
        if (names.size() < 5 || names[0] != "npc" || names[2] != "dialogPoint") continue;
        // In "npc.Miller.dialogPoint.greeting.1.face" the parts begin at 4, with "1". In
        // "npc.Miller.dialogPoint.insult.Rob.1" entry 4 is a name of its own, which Parts can't
        // know, so checking begins at 5.
        for (size_t i = Holds(Collections, names[3]) ? 5 : 4; i < names.size(); ++i) {
            if (!IsKnown(names[i])) reader.ReportUnknown(place, "part of a line", names[i], Parts);
        }
        if (names.back() != "face") continue;
        const std::string direction = Text::Trim(line.substr(end + 1, line.find("//", end) - end - 1));
        // Letter case doesn't matter here, unlike in the parts of keys, but the report shows the
        // word as it was written.
        if (!Holds(Directions, Text::ToLower(direction))) reader.ReportUnknown(place, "direction", direction, Directions);
    }
}

void DialogProofreader::Compare(const TextFile& translation, const TextFile& original) {
    DataReader reader(translation.GetName() + ".txt");
    // Orders are left out of both maps, so a translation may lack them or carry them without a
    // report. The maps are sorted, so reports come in the order of the keys, not of the lines.
    const std::map<std::string, Line> ours = TextsOf(translation), theirs = TextsOf(original);
    for (const auto& [key, line] : theirs) {
        const auto found = ours.find(key);
        if (found == ours.end()) {
            // There is no line in the translation to point to, hence the empty place. An original
            // without text needs no translation.
            if (!IsGrammar(key) && !line.text.empty()) reader.Report({}, "\"" + key + "\" isn't translated: " + line.text);
        } else if (!IsGrammar(key) && CodesOf(found->second.text) != CodesOf(line.text)) {
            reader.Report(found->second.place, "\"" + key + "\" has other codes than: " + line.text);
        }
    }
    for (const auto& [key, line] : ours) {
        // The other direction: keys that only the translation has, for instance because they are
        // misspelt. Such a misspelling usually brings two reports, this one and that of the key it
        // should have been.
        if (!theirs.contains(key) && !IsGrammar(key)) reader.Report(line.place, "\"" + key + "\" is no text of " + original.GetName());
    }
}
