#pragma once

#include "game/story/country/SwordHeadTownScene.h"

class DirectionalIndicator;

/// The sword head's last scene, at the wheat field: he shows Joxxi and the player his last golem, which cuts all the wheat.
class SwordHeadTownScene4 : public SwordHeadTownScene {
    COMPONENT(SwordHeadTownScene4, SwordHeadTownScene)
public:
    bool repeatFirstDialog = true;
    /// Holds the sword head and Joxxi, who don't stand in the field once there is a fence around it.
    Ref<Object> characterMover;
    Ref<Object> outsideWheatPosition;
    Ref<DirectionalIndicator> wheatCutIndicatorPrefab;
    Ref<Object> wheatCutterGolem;
    /// While the player is in this area, a sign at the screen's edge shows him where the golem is.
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
