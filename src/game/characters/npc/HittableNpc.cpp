/*
 * Kill refills health to the value it had at the first frame and leaves the rest to the NPC
 * component.
 */
#include "game/characters/npc/HittableNpc.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"

void HittableNpc::FirstFrame() {
    Base::FirstFrame();
    maxHealth = health;
}

void HittableNpc::Kill() {
    health = maxHealth;
    if (GetNPC()) npc->HittableOnKill();
}

Ref<NPC> HittableNpc::GetNPC() {
    if (!npc) npc = Get<NPC>();
    return npc;
}

REGISTER_COMPONENT(HittableNpc)
