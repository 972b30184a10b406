#pragma once

#include <string>

#include "engine/core/Component.h"

class Label;

/// Shows the same as another text of the interface, as a shadow does.
class CopyText : public Component {
    COMPONENT(CopyText, Component)
public:
    Ref<Label> textToCopy;
    bool overrideText = false;

    /// Something else, until it is cleared.
    void SetOverrideText(const std::string& aText);
    void ClearOverrideText() { overrideText = false; }

    void Frame() override;

private:
    Ref<Label> myText;
};
