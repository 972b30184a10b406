#pragma once

#include "game/story/country/SwordHeadTownScene.h"

class DirectionalIndicator;

/// His last golem cuts wheat. All the wheat.
class SwordHeadTownScene4 : public SwordHeadTownScene {
    COMPONENT(SwordHeadTownScene4, SwordHeadTownScene)
public:
    bool repeatFirstDialog = true;
    /// He and Joxxi, who don't stand in the field once there is a fence around it.
    Ref<Object> characterMover;
    Ref<Object> outsideWheatPosition;
    Ref<DirectionalIndicator> wheatCutIndicatorPrefab;
    Ref<Object> wheatCutterGolem;
    /// Outside it nobody needs to know where the golem is.
    Ref<PlayerAreaCheck> indicatorArea;

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;
    void Disabled() override;

protected:
    void Prepare() override;

private:
    void ShowGolem();
    void HideGolem();
};
