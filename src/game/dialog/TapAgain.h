#pragma once

#include "engine/core/Component.h"

class TextTutorial;

/// On the arrow beside a touched answer: tells whoever hesitates that the next touch chooses it.
class TapAgain : public Component {
    COMPONENT(TapAgain, Component)
public:
    Ref<TextTutorial> tutorialPrefab;

    void Enabled() override;
    void Disabled() override;

private:
    Ref<TextTutorial> hint;
};
