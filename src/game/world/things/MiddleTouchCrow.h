#pragma once

#include "game/world/things/HintCrow.h"

/// A HintCrow for touch screens. Before its hints it tells a player who keeps tapping on the hero himself that there is more room elsewhere.
class MiddleTouchCrow : public HintCrow {
    COMPONENT(MiddleTouchCrow, HintCrow)
public:
    std::vector<std::string> middleTouchHintTexts;
    /// A touch nearer to the hero than this is one in the middle.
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
