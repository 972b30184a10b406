#pragma once

#include "game/characters/npc/NPC.h"

class IdBoss;
class NoSlashArea;

/// Id before a fight, as somebody to talk to. He asks for the fight, and wherever he is met next he remembers how it ended.
class IdNpc : public NPC {
    COMPONENT(IdNpc, NPC)
public:
    // How a fight ended.
    static constexpr int NO_FIGHT = -1;
    static constexpr int LAST_FIGHT_PLAYER_DIED = 0;
    static constexpr int LAST_FIGHT_PLAYER_WON = 1;
    static constexpr int LAST_FIGHT_PLAYER_RAN = 2;
    /// The player has left the game. Saved when a fight begins, until it ends in another way.
    static constexpr int LAST_FIGHT_PLAYER_QUIT = 3;

    // Keys of the numbers that Id remembers.
    static constexpr const char* FIGHT_NUMBER_KEY = "FightNumber";
    static constexpr const char* PLAYER_DEATH_COUNT_KEY = "PlayerDeathCount";
    static constexpr const char* PLAYER_LAST_FIGHT_KEY = "PlayerLastFightEnd";

    /// Names the fight against this Id in the save.
    std::string idFightKey;
    Ref<IdBoss> idBoss;
    Ref<NoSlashArea> noSlashArea;
    bool idFightStarted = false;

    static int GetIdFightResult(const std::string& aFightKey);

    void StartIdFight();
    /// Saves that Id won't be in this place again.
    void DisableIdArea();
    void IncrementFightNumber();
    /// How many fights the player has begun against any Id.
    int GetFightNumber();
    void IncrementPlayerDeathCount();
    int GetPlayerDeathCount();
    void SetPlayerLastFightResult(int playerEndState);
    int GetPlayerLastFightResult() { return GetCharacterInt(PLAYER_LAST_FIGHT_KEY); }
    void OnKilledPlayer();
    void OnPlayerRan();

    std::string GetCharacterName() override { return "Id"; }
    void PerformCustomAction(const std::string& anAction) override;
    /// Each expression is a state of his animator.
    void SetExpression(const std::string& expression) override;
    Ref<SpriteRenderer> GetMainSpriteRenderer() override;
    void OnLoosePlayer() override;
    void FirstFrame() override;
    void Disabled() override;

private:
    static std::string FightKey(const std::string& aFightKey) { return "IdFight." + aFightKey + ".State"; }
    void ListenForResult();
    void LetPlaceSound();
    void CallAfterPlayer();
};
