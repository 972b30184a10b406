/*
 * Ends the slashing ban, lets Base::SetUp place Alice, then removes the wall if it still stands
 * and disables the player's gear.
 */
#include "game/companions/alice/AliceFlashbackScene2Setup.h"

#include "engine/data/Register.h"
#include "game/core/scene/PlayerGear.h"
#include "game/world/areas/NoSlashArea.h"

void AliceFlashbackScene2Setup::SetUp() {
    if (globalNoSlash) globalNoSlash->object->SetActive(false);
    Base::SetUp();
    if (eastWarpWall) eastWarpWall->Destroy();
    PlayerGear::DisablePlayerGear();
}

REGISTER_COMPONENT(AliceFlashbackScene2Setup, FIELDS(globalNoSlash, eastWarpWall))
