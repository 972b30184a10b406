/*
 * Destroys the hint crow on being enabled if BigSwordCrow reports all places found; an unset crow
 * is passed over.
 */
#include "game/story/country/NightmareEntranceCrowEnabler.h"

#include "engine/data/Register.h"
#include "game/story/country/BigSwordCrow.h"
#include "game/world/things/HintCrow.h"

void NightmareEntranceCrowEnabler::Enabled() {
    if (hintCrow && BigSwordCrow::AllPlacesFound()) hintCrow->DestroyCrow();
}

REGISTER_COMPONENT(NightmareEntranceCrowEnabler, FIELDS(hintCrow))
