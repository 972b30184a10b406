#pragma once

#include "game/story/country/SwordHeadTownScene.h"

/// He shows the mayor what he is building next.
class SwordHeadTownScene2 : public SwordHeadTownScene {
    COMPONENT(SwordHeadTownScene2, SwordHeadTownScene)
public:
    void PerformCustomAction(const std::string& anAction) override;
};
