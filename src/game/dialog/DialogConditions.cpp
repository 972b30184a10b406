/*
 * Looks up a line's conditions among the dialog texts and compares them with numbers in the save.
 */
#include "game/dialog/DialogConditions.h"

#include <algorithm>
#include <vector>

#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

// "JoxxiShowMachine1 5" needs a saved 5 or more; without a number, 1 is enough.
static bool IsReached(const std::string& condition) {
    const std::vector<std::string> words = Text::Split(Text::Trim(condition), ' ');
    int least = 1;
    if (words.size() > 1) Text::ParseInt(words[1], least);
    return SaveManager::GetInt(words[0]) >= least;
}

static std::vector<std::string> ConditionsOf(const std::string& key) {
    // No such key means no conditions, and an empty list passes both tests.
    if (!DialogManager::DialogKeyExists(key)) return {};
    return Text::Split(DialogManager::GetDialogFromKey(key), ',');
}

bool DialogConditions::IsTrueNow(const std::string& line) {
    return std::ranges::all_of(ConditionsOf(line + ".onlyIf"), IsReached) && std::ranges::none_of(ConditionsOf(line + ".unless"), IsReached);
}
