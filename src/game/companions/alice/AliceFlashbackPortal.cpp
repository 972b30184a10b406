/*
 * Plays the portal's animation and passes its moments on: StartPortal stores the caller's two
 * listeners, and the operations registered at the end, which the animation calls, raise them.
 */
#include "game/companions/alice/AliceFlashbackPortal.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void AliceFlashbackPortal::StartPortal(const Listener<>& spawnEvent, const Listener<>& endEvent) {
    GetAnim()->CrossFade("Portal1");
    portalSpawnEvent.Add(spawnEvent);
    portalEndEvent.Add(endEvent);
}

Ref<Animator> AliceFlashbackPortal::GetAnim() {
    if (!anim) anim = Get<Animator>();
    return anim;
}

void AliceFlashbackPortal::PortalSpawn() { portalSpawnEvent.RaiseOnce(); }

void AliceFlashbackPortal::PortalClose() {
    Close();
    portalEndEvent.RaiseOnce();
}

REGISTER_COMPONENT(AliceFlashbackPortal, OPERATIONS(PortalOpen, PortalSpawn, PortalClose))
