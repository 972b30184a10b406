#pragma once

#include "game/characters/npc/NPC.h"

class PlayerAreaCheck;
class RamenBowl;

/// The chef in the town's ramen shop. Whoever buys a bowl eats it on a stool; whoever carries a stool off is shouted after.
class RamenChef : public NPC {
    COMPONENT(RamenChef, NPC)
public:
    Ref<Object> ramenBowlPrefab;
    // Where a bowl comes from, and where it comes to rest.
    Ref<Object> ramenSpawnPoint;
    Ref<Object> ramenSlideToPoint;
    Ref<RamenBowl> ramenBowl;
    /// The player has to sit here to eat.
    Ref<Interactive> ramenStool;
    Ref<PlayerAreaCheck> insideStore;
    /// A bowl stands on the counter.
    bool servedRamen = false;
    /// The player has eaten a bowl on this visit.
    bool ateRamen = false;
    int askSitIndex = 1;
    /// How many stools are out of his shop at present.
    int stolenStools = 0;
    /// How many there were when he last complained about it; -1 if he hasn't since all were back.
    int lastTalkStolenStools = -1;
    float talkForgetRange = 5;
    float originalNoticeRange = 0;
    float originalForgetRange = 0;
    /// What has happened in town, if he has a word on it: "postGame" or "tinyGolems".
    std::string customScene;
    bool canStealStool = true;

    /// For the animation in which he serves a bowl.
    void SpawnBowl();
    /// A stool has left the shop. The result is whether the chef counts it as stolen.
    bool TriggerStoolSteal();
    void TriggerStoolReturn();
    void SetCanStealStool(bool canSteal) { canStealStool = canSteal; }

    std::string GetCharacterName() override { return "RamenChef"; }
    void InitializeVariables() override { SetCharacterInt("AteRamenTalk", 1); }
    NextPoint GetNextPoint(const std::string& point) override;
    /// Whoever sits on his stool looks at him, from whichever side he sat down.
    bool IsPlayerFacingThis() override;
    void OnInteract() override;
    void InteractionDone() override;
    void OnLoosePlayer() override;
    void OnPurchase(int aPurchase, const std::vector<Ref<ShopItem>>& inventory) override;
    void OnNotEnoughMoney(int aPurchase, const std::vector<Ref<ShopItem>>& inventory) override;
    void FirstFrame() override;

private:
    void KeepInSight(float notice, float forget);
    bool IsPlayerOnStool() const;
    NextPoint AskToSit();
    NextPoint TalkAboutMeal();
    void EatRamen();
    void Shout(const std::string& key);
};
