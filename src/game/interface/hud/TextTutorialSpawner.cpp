/*
 * Entering the area brings a hint and leaving it fades the hint out, as long as the save doesn't
 * list the hint's name as shown. playerInside survives a switch-off, so Enabled can bring the hint
 * back without a new TriggerEnter.
 */
#include "game/interface/hud/TextTutorialSpawner.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/interface/hud/TextTutorial.h"
#include "game/save/SaveManager.h"

void TextTutorialSpawner::Created() { FindName(); }

// The player may learn what the hint tells before this object was ever active.
void TextTutorialSpawner::FindName() {
    if (tutorialPrefab) tutorialName = tutorialPrefab->object->GetName();
}

void TextTutorialSpawner::Enabled() {
    if (playerInside) ShowTutorial();
}

// An area that is switched off isn't told when the player leaves.
void TextTutorialSpawner::Disabled() { EndTutorial(false); }

void TextTutorialSpawner::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    playerInside = true;
    ShowTutorial();
}

void TextTutorialSpawner::ShowTutorial() {
    // Asked at each entry, so a hint learnt elsewhere under the same name stays away here, too.
    if (!tutorialPrefab || !SaveManager::HasNotShownTutorial(tutorialName)) return;
    // A hint that is still fading out is taken up again; a second copy would lie on top of it.
    if (tutorialObject) {
        tutorialObject->FadeBackIn();
    } else {
        tutorialObject = Instantiate(tutorialPrefab);
    }
}

void TextTutorialSpawner::TriggerLeave(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    playerInside = false;
    EndTutorial(permenantEndTutorialOnLeave);
}

void TextTutorialSpawner::EndTutorial(bool isPermenant) {
    if (tutorialObject) tutorialObject->FadeOut();
    if (!isPermenant) return;
    FindName();
    SaveManager::SetShownTutorial(tutorialName);
    object->Destroy();
}

REGISTER_COMPONENT(TextTutorialSpawner, FIELDS(tutorialPrefab, permenantEndTutorialOnLeave), OPERATIONS(EndTutorial))
