/*
 * Reads and writes story values as integers through GameFileManager, outside the StoryValue
 * template.
 */
#include "game/save/StoryValues.h"

#include "game/save/GameFileManager.h"

int LoadStoryValue(const char* key, int missing) { return GameFileManager::GetInt(key, missing); }
void StoreStoryValue(const char* key, int value) { GameFileManager::SetInt(key, value); }
