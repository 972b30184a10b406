/*
 * Takes her out of the library by story state; her substitute is switched on before the base's
 * FirstFrame, and only if the same test says she goes.
 */
#include "game/companions/joxxi/StudentFoxLibrarySceneEnabler.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

bool StudentFoxLibrarySceneEnabler::ShouldDespawn() {
    return !Story::joxxiCliffBookScene || Story::joxxiLibraryScene > JoxxiLibrary::Unknown || Story::joxxiMachine > JoxxiMachine::Unknown;
}

void StudentFoxLibrarySceneEnabler::FirstFrame() {
    if (ShouldDespawn() && noSceneObject) noSceneObject->SetActive(true);
    Base::FirstFrame();
}

REGISTER_COMPONENT(StudentFoxLibrarySceneEnabler, FIELDS(noSceneObject))
