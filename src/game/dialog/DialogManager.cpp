#include "game/dialog/DialogManager.h"

#include "engine/core/StartValues.h"
#include "game/save/SaveManager.h"

Ref<Component> DialogManager::currentBubble;
static const StartValues startValues(DialogManager::currentBubble);

std::string DialogManager::GetPlayerName() { return SaveManager::GetPlayerName(); }
