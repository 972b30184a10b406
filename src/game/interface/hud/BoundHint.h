#pragma once

#include "engine/core/Component.h"

class TextTutorial;

/// Tells a player who lies bound on the ground how to get free. The hint comes after a moment, so that those who know how
/// never see it.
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
