#include "game/save/SteamManager.h"

#include "engine/core/StartValues.h"

static const StartValues startValues(SteamManager::onKeyboardSubmit, SteamManager::onKeyboardCancel);
