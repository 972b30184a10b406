/*
 * Records the kept promise when the player's collider enters; for other objects, or without the
 * promise, nothing changes.
 */
#include "game/companions/joxxi/StudentFoxLibraryNiceChecker.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/save/StoryValues.h"

void StudentFoxLibraryNiceChecker::TriggerEnter(Ref<Collider> other) {
    if (other->object->HasTag("Player") && Story::joxxiLibraryToldWillGoBack) Story::niceToJoxxiInLibrary = true;
}

REGISTER_COMPONENT(StudentFoxLibraryNiceChecker)
