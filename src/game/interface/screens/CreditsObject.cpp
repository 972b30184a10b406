/*
 * Makes a block's heights and its three ending switches available as data fields.
 */
#include "game/interface/screens/CreditsObject.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(CreditsObject, FIELDS(height, heightIfRemoved, showInTrueEnd, showInNormalEnd, showInBadEnd))
