#pragma once

#include "engine/core/Component.h"

class TextTutorial;

/// Tells a player who lies bound on the ground how to get free. Who knows it is up before the hint comes.
class BoundHint : public Component {
    COMPONENT(BoundHint, Component)
public:
    Ref<TextTutorial> tutorialPrefab;

    void Frame() override;
    void Disabled() override;

private:
    Ref<TextTutorial> hint;

    void Hide();
};
