#pragma once

#include "game/story/country/SwordHeadTownScene.h"

/// The sword head's second scene in town: he asks Joxxi, the mayor, for a permit for one small golem.
class SwordHeadTownScene2 : public SwordHeadTownScene {
    COMPONENT(SwordHeadTownScene2, SwordHeadTownScene)
public:
    void PerformCustomAction(const std::string& anAction) override;
};
