/*
 * Behaves as an ordinary description until canFix is set; then one interaction, and no second,
 * starts the mending in its scene.
 */
#include "game/story/machine/SadMachineBrokenComponent.h"

#include "engine/data/Register.h"
#include "game/story/machine/SadMachineBrokenScene.h"

void SadMachineBrokenComponent::OnInteract() {
    if (!canFix) return Base::OnInteract();
    if (!scene || !std::exchange(doOnce, false)) return;
    canInteract = false;
    InteractionDone();
    scene->FixComponent();
}

REGISTER_COMPONENT(SadMachineBrokenComponent, FIELDS(scene, canFix), OPERATIONS(SetCanFix))
