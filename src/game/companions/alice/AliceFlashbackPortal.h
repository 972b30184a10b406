#pragma once

#include "engine/core/Event.h"
#include "game/world/scenery/MagicPortal.h"

class Animator;

/// The portal over the meadow in Alice's memory, from which a blob and a vending machine fall. It tells the scene that opened it when something comes out, and
/// when it has closed.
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
