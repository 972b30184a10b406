/*
 * Queues text, picture and text in reading order, leaving out what is unset. The use succeeds even
 * if all three are unset. Moving is made to end the dialog only after everything is queued.
 */
#include "game/interface/items/DocumentItem.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"

bool DocumentItem::PerformItemAction() {
    if (!preDocumentDescriptionText.empty()) DialogManager::AddTextDescriptionSequence(preDocumentDescriptionText);
    if (document) DialogManager::AddVisual(document);
    if (!postDocumentDescriptionText.empty()) DialogManager::AddTextDescriptionSequence(postDocumentDescriptionText);
    GameController::EndDialogIfPlayerMoves();
    return true;
}

REGISTER_COMPONENT(DocumentItem, FIELDS(preDocumentDescriptionText, document, postDocumentDescriptionText))
