/*
 * Opens a scene once it has risen past the open point, and closes it once its lower end has passed
 * the top of the view. Both wait for the controller, which is set while the blocks are stacked.
 */
#include "game/interface/screens/CreditsVisual.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/interface/screens/CreditsController.h"

void CreditsVisual::Frame() {
    if (!creditsController) return;
    if (openOnce) {
        if (!openPoint) openPoint = creditsController->GetVisualOpenPoint();
        // With an offset of -4 and the open point at 10, it opens above 14.
        if (openPoint->Position().y >= Position().y + openOffset) return;
        openOnce = false;
        for (const Ref<Animator>& each : openAnims) each->CrossFade("Open");
        return;
    }
    if (!destroyOnce || !destroyPoint) return;
    if (controllerDestroyPoint == Vector3()) controllerDestroyPoint = creditsController->GetScreenTopPoint();
    if (destroyPoint->Position().y <= controllerDestroyPoint.y) return;
    // Cleared first, so that Close starts only once.
    destroyOnce = false;
    Close();
}

Routine CreditsVisual::Close() {
    for (const Ref<Animator>& each : openAnims) each->CrossFade("Close", 1);
    co_await Seconds(1);
    object->Destroy();
}

REGISTER_COMPONENT(CreditsVisual, FIELDS(destroyPoint, openOffset, openAnims))
