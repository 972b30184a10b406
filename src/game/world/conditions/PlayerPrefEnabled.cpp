/*
 * Reads one number of the save and leaves it to the subclass, through Enable, what the answer
 * switches.
 */
#include "game/world/conditions/PlayerPrefEnabled.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

// Only exactly 1 counts as set; a missing key reads as 0, and 2 counts as unset.
bool PlayerPrefEnabled::ShouldBeEnabled() const { return (SaveManager::GetInt(playerPref, 0) == 1) != isNot; }

REGISTER_COMPONENT(PlayerPrefEnabled, FIELDS(playerPref), type.AddField<&PlayerPrefEnabled::isNot>("not"), OPERATIONS(RecheckPrefs))
