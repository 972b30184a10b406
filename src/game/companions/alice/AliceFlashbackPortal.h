#pragma once

#include "engine/core/Event.h"
#include "game/world/scenery/MagicPortal.h"

class Animator;

/// The portal that Alice saw open. It tells the scene that asked for it when something comes out, and when it is over.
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
