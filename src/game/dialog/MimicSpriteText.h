#pragma once

#include <string>

#include "engine/core/Component.h"

class SpriteText;

/// Repeats the text of the parent object once it has been typed, behind it unless told otherwise.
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
