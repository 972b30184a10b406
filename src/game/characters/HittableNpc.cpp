/*
 * Keeps a character from dying: Kill puts back the health he had on his first frame.
 */
#include "game/characters/HittableNpc.h"

#include "engine/data/Register.h"
#include "game/characters/NPC.h"

void HittableNpc::FirstFrame() {
    Base::FirstFrame();
    maxHealth = health;
}

void HittableNpc::Kill() { health = maxHealth; }

Ref<NPC> HittableNpc::GetNPC() {
    if (!npc) npc = Get<NPC>();
    return npc;
}

REGISTER_COMPONENT(HittableNpc)
