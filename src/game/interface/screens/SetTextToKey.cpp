/*
 * Looks up a key once, at the start, and writes the formatted text into the label; without a label
 * it does nothing.
 */
#include "game/interface/screens/SetTextToKey.h"

#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"

void SetTextToKey::FirstFrame() {
    const Ref<Label> text = Get<Label>();
    if (!text) return;
    const std::string found = DialogManager::GetDialogFromKey(dialogKey);
    // A lookup that gives back the key itself counts as having no text.
    const bool isMissing = Text::Trim(found) == Text::Trim(dialogKey);
    // Texts hold a line break as a backslash and an n, which become a real one here.
    text->text = blankIfNoKey && isMissing ? "" : Text::Replace(DialogManager::FormatDialog(found), "\\n", "\n");
}

REGISTER_COMPONENT(SetTextToKey, FIELDS(dialogKey, blankIfNoKey))
