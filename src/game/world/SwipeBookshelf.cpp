/*
 * Reads the saved button text, or "[UNSET]" if none was saved.
 */
#include "game/world/SwipeBookshelf.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

std::string SwipeBookshelf::GetRollButtonText() { return SaveManager::GetString(SWIPE_KEY, UNSET_KEY); }

REGISTER_COMPONENT(SwipeBookshelf)
