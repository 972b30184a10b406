/*
 * Each frame gives its own label the text of textToCopy, until SetOverrideText writes other words
 * and stops the copying.
 */
#include "game/dialog/CopyText.h"

#include "engine/canvas/Label.h"
#include "engine/data/Register.h"

void CopyText::Frame() {
    if (!myText) myText = Get<Label>();
    if (!overrideText && textToCopy) myText->text = textToCopy->text;
}

void CopyText::SetOverrideText(const std::string& aText) {
    overrideText = true;
    if (!myText) myText = Get<Label>();
    myText->text = aText;
}

REGISTER_COMPONENT(CopyText, FIELDS(textToCopy))
