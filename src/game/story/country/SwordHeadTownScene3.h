#pragma once

#include "game/story/country/SwordHeadTownScene.h"

class Hittable;
class InsultKid1_Rail;
class RamenChef;

/// It is knee-high, there are many of it, and it is all over town.
class SwordHeadTownScene3 : public SwordHeadTownScene {
    COMPONENT(SwordHeadTownScene3, SwordHeadTownScene)
public:
    /// Each of the townsfolk gets a copy of the scene.
    Ref<Object> townsfolkScenePrefab;
    std::vector<Ref<NPC>> townsfolk;
    Ref<RamenChef> ramenChef;
    Ref<InsultKid1_Rail> insultKid;
    /// Whose deaths nobody else counts.
    std::vector<Ref<Hittable>> extraTinyGolems;
    int extraGolemDeaths = 0;
    std::vector<Ref<Object>> removeObjects;
    /// Until he has told it all.
    bool repeatFirstDialog = true;

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

protected:
    void Prepare() override;
};
