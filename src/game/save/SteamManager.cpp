/*
 * Defines the storage for the two static keyboard events of SteamManager.
 */
#include "game/save/SteamManager.h"

#include "engine/core/StartValues.h"

RunValue<Event<const std::string&>> SteamManager::onKeyboardSubmit;
RunValue<Event<>> SteamManager::onKeyboardCancel;
