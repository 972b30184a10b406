#include "game/save/SteamManager.h"

#include "engine/core/StartValues.h"

Event<const std::string&> SteamManager::onKeyboardSubmit;
Event<> SteamManager::onKeyboardCancel;

static const StartValues startValues(SteamManager::onKeyboardSubmit, SteamManager::onKeyboardCancel);
