#include "game/dialog/ButtonNames.h"

#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"

std::string ButtonName(const std::string& englishName) {
    const std::string key = "key." + Text::ToLower(Text::Replace(englishName, " ", ""));
    return DialogManager::DialogKeyExists(key) ? Text::Trim(DialogManager::GetDialogFromKey(key)) : englishName;
}
