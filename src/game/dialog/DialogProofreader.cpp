#include "game/dialog/DialogProofreader.h"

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
                                     "noticeDialog",
                                     "optionText",
                                     "partner",
                                     "path",
                                     "pause",
                                     "price",
                                     "pullOutSadMachine",
                                     "putAwaySadMachine",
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
                                     "unmuteMusic",
                                     "useNoticeEffect",
                                     "waitForPath"};

bool IsNumber(const std::string& part) { return !part.empty() && part.find_first_not_of("0123456789") == std::string::npos; }

bool IsKnown(std::string part) {
    if (part.starts_with("option") && part != "optionText") part.erase(0, 6);
    return IsNumber(part) || std::find(Parts.begin(), Parts.end(), part) != Parts.end();
}
}

void DialogProofreader::Read(const TextFile& texts) {
    DataReader reader(texts.GetName() + ".txt");
    std::unordered_set<std::string> keys;
    DataNode place;
    for (const std::string& line : Text::Split(texts.text, '\n')) {
        ++place.line;
        const std::string key = Text::Trim(line.substr(0, line.find('=')));
        if (key.empty() || key.starts_with("//") || line.find('=') == std::string::npos) continue;
        if (!keys.insert(key).second) reader.Report(place, "\"" + key + "\" stands here twice; the first one counts");

        // npc, his name, dialogPoint, the point, and then its parts.
        const std::vector<std::string> names = Text::Split(key, '.');
        if (names.size() < 5 || names[0] != "npc" || names[2] != "dialogPoint") continue;
        // A point may have points of its own, with names that only its character knows.
        for (size_t i = 5; i < names.size(); ++i) {
            if (IsNumber(names[i - 1]) && !IsKnown(names[i])) reader.ReportUnknown(place, "part of a line", names[i], Parts);
        }
    }
}
