/*
 * Switches what moves the pupil on or off, looking it up when it is first needed, and registers
 * both kinds of eye.
 */
#include "game/bosses/final/AbyssalTorsoEye.h"

#include "engine/data/Register.h"
#include "game/world/looks/LookAtAlong3DSurface.h"

void AbyssalTorsoEye::EnableLook(bool enable) {
    if (!lookAtAlong3DSurface) lookAtAlong3DSurface = Get<LookAtAlong3DSurface>();
    if (lookAtAlong3DSurface) lookAtAlong3DSurface->scriptEnabled = enable;
}

REGISTER_COMPONENT(AbyssalTorsoEye, FIELDS(spikePoint))
REGISTER_COMPONENT(AbyssalLegEye, FIELDS(rotateContainer))
