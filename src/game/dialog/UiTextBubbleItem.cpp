/*
 * Gives a dialog item its canvas bubble, built from its own prefab or else the manager's shared
 * one.
 */
#include "game/dialog/UiTextBubbleItem.h"

#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

Ref<TextBubble> UiTextBubbleItem::GetNewTextBubble() { return DialogManager::MakeUiTextBubble(GetPrefab()); }
Ref<Object> UiTextBubbleItem::GetPrefab() { return customPrefab ? customPrefab : DialogManager::uiTextBubblePrefab; }
