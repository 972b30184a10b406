/*
 * Shows a picture as an entry of the dialog. Run closes the bubble on screen, builds the visual at
 * the description anchor and makes it the current bubble before Init fills it.
 */
#include "game/dialog/VisualItem.h"

#include "engine/core/Instantiate.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/DialogVisual.h"

void VisualItem::Run() {
    DialogManager::CloseCurrentTextBubble();
    const Ref<Object> anchor = DialogManager::GetDescriptionTextAnchorObject();
    dialogVisual = Instantiate(GetPrefab(), Vector3(Vector2(anchor->Position())), {}, anchor)->Get<DialogVisual>();
    DialogManager::currentTextBubble = dialogVisual;
    dialogVisual->Init(visual);
}

Ref<Object> VisualItem::GetPrefab() { return DialogManager::visualPrefab; }

void VisualItem::Close() {
    if (dialogVisual) dialogVisual->Close();
}
