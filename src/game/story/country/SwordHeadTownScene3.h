#pragma once

#include "game/story/country/SwordHeadTownScene.h"

class Hittable;
class InsultKid1_Rail;
class RamenChef;

/// The sword head's third scene in town: his small golem has built others, which are everywhere, and the townsfolk talk of them.
class SwordHeadTownScene3 : public SwordHeadTownScene {
    COMPONENT(SwordHeadTownScene3, SwordHeadTownScene)
public:
    /// What the townsfolk say about the golems: each of them gets a copy of this scene.
    Ref<Object> townsfolkScenePrefab;
    std::vector<Ref<NPC>> townsfolk;
    Ref<RamenChef> ramenChef;
    Ref<InsultKid1_Rail> insultKid;
    /// Small golems whose deaths are counted here, as nobody else does it.
    std::vector<Ref<Hittable>> extraTinyGolems;
    int extraGolemDeaths = 0;
    std::vector<Ref<Object>> removeObjects;
    /// The sword head begins anew each time, until he has told it all.
    bool repeatFirstDialog = true;

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

protected:
    void Prepare() override;
};
