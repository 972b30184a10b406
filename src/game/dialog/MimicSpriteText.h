#pragma once

#include <string>

#include "engine/core/Component.h"

class SpriteText;

/// Shows the text of the parent object a second time once that has been typed: behind it, as a shadow, unless told otherwise.
class MimicSpriteText : public Component {
    COMPONENT(MimicSpriteText, Component)
public:
    Ref<SpriteText> myText;
    Ref<SpriteText> parentText;
    int sortingOrderDifference = -1;
    std::string currentText;

    void FirstFrame() override;
    void Frame() override;
};
