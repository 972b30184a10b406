#include "game/dialog/DialogConditions.h"

#include <vector>

#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

static bool IsReached(const std::string& condition) {
    const std::vector<std::string> words = Text::Split(Text::Trim(condition), ' ');
    int least = 1;
    if (words.size() > 1) Text::ParseInt(words[1], least);
    return SaveManager::GetInt(words[0]) >= least;
}

bool DialogConditions::IsTrueNow(const std::string& line) {
    const auto has = [&line](const char* part) { return DialogManager::DialogKeyExists(line + part); };
    const auto isReached = [&line](const char* part) { return IsReached(DialogManager::GetDialogFromKey(line + part)); };
    return (!has(".onlyIf") || isReached(".onlyIf")) && (!has(".unless") || !isReached(".unless"));
}
