#pragma once

#include "game/core/entities/Hittable.h"

class NPC;

/// The body of a character who fights beside the player: it is knocked down, never killed.
class HittableNpc : public Hittable {
    COMPONENT(HittableNpc, Hittable)
public:
    int maxHealth = 0;
    Ref<NPC> npc;

    void RescueNpc() { health = maxHealth; }
    Ref<NPC> GetNPC();

    void FirstFrame() override;
    void Kill() override;
};
