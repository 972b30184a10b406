#pragma once

#include "game/world/things/HintCrow.h"

/// First tells those who keep tapping on the hero himself that there is more room elsewhere.
class MiddleTouchCrow : public HintCrow {
    COMPONENT(MiddleTouchCrow, HintCrow)
public:
    std::vector<std::string> middleTouchHintTexts;
    /// So near to him is the middle.
    float middleThreshold = 3;
    int middleTouches = 0;
    int totalTouches = 0;
    bool hasNaggedAboutMiddleTouches = false;

    bool touchedMiddleTooMuch() const { return totalTouches / 2 < middleTouches; }

    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    void EndNagging();
};
