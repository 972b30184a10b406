/*
 * Gives a character an interaction range of 2 by default and switches the no-slash area below him,
 * doing nothing where he has none.
 */
#include "game/characters/npc/NPC.h"

#include "engine/data/Register.h"
#include "game/world/areas/NoSlashArea.h"

void NPC::AuthoringDefaults() {
    Base::AuthoringDefaults();
    interactionRange = 2;
}

void NPC::EnableNoSlashArea(bool enable) {
    if (const Ref<NoSlashArea> area = object->GetBelow<NoSlashArea>(true)) area->object->SetActive(enable);
}

REGISTER_COMPONENT(NPC, OPERATIONS(HittableOnKill, SetPartner, EnableNpcAgency, EnableNoSlashArea))
