/*
 * Only registers the component; all it does comes from AliceFlashbackSetup.
 */
#include "game/companions/alice/AliceFlashbackScene3Setup.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(AliceFlashbackScene3Setup)
