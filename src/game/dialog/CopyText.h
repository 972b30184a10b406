#pragma once

#include <string>

#include "engine/core/Component.h"

class Label;

/// Shows the same words as another text of the interface, as the shadow behind that text does.
class CopyText : public Component {
    COMPONENT(CopyText, Component)
public:
    Ref<Label> textToCopy;
    bool overrideText = false;

    /// Shows other words until ClearOverrideText is called.
    void SetOverrideText(const std::string& aText);
    void ClearOverrideText() { overrideText = false; }

    void Frame() override;

private:
    Ref<Label> myText;
};
