/*
 * Asks the house dialogue first, which allows its axe line only until it has been said. Otherwise
 * the listener is registered before the description is added, so that the end of that text reaches
 * InteractionDone().
 */
#include "game/companions/rodazu/TutorialBunAxeDialog.h"

#include "engine/data/Register.h"
#include "game/companions/rodazu/TutorialBunHouseDialog.h"
#include "game/dialog/DialogManager.h"

// Without Base::OnInteract(): it reads the text of another field.
void TutorialBunAxeDialog::OnInteract() {
    if (tutorialBun && tutorialBun->object->IsActiveInScene() && tutorialBun->CanTalkAboutAxe()) {
        tutorialBun->TalkAboutAxe();
        return;
    }
    DialogManager::AddDialogOverListener({this, &TutorialBunAxeDialog::InteractionDone});
    DialogManager::AddTextDescription(descriptionText);
}

REGISTER_COMPONENT(TutorialBunAxeDialog, FIELDS(tutorialBun, descriptionText))
