#include "game/companions/joxxi/StudentFoxLibraryBoundsController.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

void StudentFoxLibraryBoundsController::FirstFrame() {
    const bool isLost = Story::playerDiedInLibraryEscort && Story::joxxiLibraryScene > JoxxiLibrary::Joined;
    if (Story::joxxiMachine == JoxxiMachine::Broken || isLost) return object->Destroy();
    // She may join him only later: after he has quit below, she is with him again.
    if (Story::joxxiLibraryScene == JoxxiLibrary::FoundBook) SwitchToFoundBookBounds();
}

void StudentFoxLibraryBoundsController::SwitchToFoundBookBounds() {
    if (normalBounds) normalBounds->Destroy();
    foundBookBounds->SetActive(true);
}

REGISTER_COMPONENT(StudentFoxLibraryBoundsController, FIELDS(normalBounds, foundBookBounds))
