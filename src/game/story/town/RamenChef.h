#pragma once

#include "game/characters/npc/NPC.h"

class PlayerAreaCheck;
class RamenBowl;

/// One dish, few words, and he counts his stools. Who buys a bowl eats it sitting.
class RamenChef : public NPC {
    COMPONENT(RamenChef, NPC)
public:
    Ref<Object> ramenBowlPrefab;
    // Children of his: where a bowl comes from, and where it comes to rest.
    Ref<Object> ramenSpawnPoint;
    Ref<Object> ramenSlideToPoint;
    Ref<RamenBowl> ramenBowl;
    /// Where one sits to eat.
    Ref<Interactive> ramenStool;
    Ref<PlayerAreaCheck> insideStore;
    /// A bowl stands on the counter.
    bool servedRamen = false;
    /// One has been eaten on this visit.
    bool ateRamen = false;
    int askSitIndex = 1;
    /// Out of his shop at present.
    int stolenStools = 0;
    int lastTalkStolenStools = -1;
    float talkForgetRange = 5;
    float originalNoticeRange = 0;
    float originalForgetRange = 0;
    /// Something has happened in town that he has a word on: "postGame" or "tinyGolems".
    std::string customScene;
    bool canStealStool = true;

    /// His animation serves it.
    void SpawnBowl();
    /// Whether he counts it as stolen.
    bool TriggerStoolSteal();
    void TriggerStoolReturn();
    void SetCanStealStool(bool canSteal) { canStealStool = canSteal; }

    std::string GetCharacterName() override { return "RamenChef"; }
    void InitializeVariables() override { SetCharacterInt("AteRamenTalk", 1); }
    NextPoint GetNextPoint(const std::string& point) override;
    void OnInteract() override;
    void InteractionDone() override;
    void OnLoosePlayer() override;
    void OnNotEnoughMoney(int aPurchase, const std::vector<Ref<ShopItem>>& inventory) override;
    void FirstFrame() override;

private:
    void KeepInSight(float notice, float forget);
    NextPoint AskToSit();
    NextPoint TalkAboutMeal();
    void EatRamen();
    void Shout(const std::string& key);
};
