#pragma once

#include "engine/core/Event.h"
#include "game/world/scenery/MagicPortal.h"

class Animator;

/// Drops a blob and a vending machine on the meadow in Alice's memory. Tells the scene that opened it of each, and when it closes.
class AliceFlashbackPortal : public MagicPortal {
    COMPONENT(AliceFlashbackPortal, MagicPortal)
public:
    Ref<Animator> anim;
    // Each is told once.
    Event<> portalSpawnEvent;
    Event<> portalEndEvent;

    void StartPortal(const Listener<>& spawnEvent, const Listener<>& endEvent);
    Ref<Animator> GetAnim();

    // For its animation.
    void PortalOpen() { Open(); }
    void PortalSpawn();
    void PortalClose();
};
