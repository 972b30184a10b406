/*
 * Picks the key behind the drink's name and article from a story value.
 */
#include "game/interface/items/BunThermos.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

std::string BunThermos::GetBunKey() const { return Story::rodazuKnowsName ? bunNameItemKey : itemNameKey; }

REGISTER_COMPONENT(BunThermos, FIELDS(bunNameItemKey))
