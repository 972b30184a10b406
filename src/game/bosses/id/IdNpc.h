#pragma once

#include "game/characters/npc/NPC.h"

class IdBoss;
class NoSlashArea;

/// Id as one talks to him. He asks for a fight, and all of him remember how the last one ended.
class IdNpc : public NPC {
    COMPONENT(IdNpc, NPC)
public:
    // How a fight ended.
    static constexpr int NO_FIGHT = -1;
    static constexpr int LAST_FIGHT_PLAYER_DIED = 0;
    static constexpr int LAST_FIGHT_PLAYER_WON = 1;
    static constexpr int LAST_FIGHT_PLAYER_RAN = 2;
    /// Stays when nothing else has happened: the game was left.
    static constexpr int LAST_FIGHT_PLAYER_QUIT = 3;

    // Numbers that he remembers.
    static constexpr const char* FIGHT_NUMBER_KEY = "FightNumber";
    static constexpr const char* PLAYER_DEATH_COUNT_KEY = "PlayerDeathCount";
    static constexpr const char* PLAYER_LAST_FIGHT_KEY = "PlayerLastFightEnd";

    /// The save knows this one's fight by it.
    std::string idFightKey;
    Ref<IdBoss> idBoss;
    Ref<NoSlashArea> noSlashArea;
    bool idFightStarted = false;

    static int GetIdFightResult(const std::string& aFightKey);

    void StartIdFight();
    /// He won't be here again.
    void DisableIdArea();
    void IncrementFightNumber();
    /// Of all of him together.
    int GetFightNumber();
    void IncrementPlayerDeathCount();
    int GetPlayerDeathCount();
    void SetPlayerLastFightResult(int playerEndState);
    int GetPlayerLastFightResult() { return GetCharacterInt(PLAYER_LAST_FIGHT_KEY); }
    void OnKilledPlayer();
    void OnPlayerRan();

    std::string GetCharacterName() override { return "Id"; }
    void PerformCustomAction(const std::string& anAction) override;
    /// He is all face: his animator has a state for each.
    void SetExpression(const std::string& expression) override;
    Ref<SpriteRenderer> GetMainSpriteRenderer() override;
    void OnLoosePlayer() override;
    void FirstFrame() override;
    void Disabled() override;

private:
    static std::string FightKey(const std::string& aFightKey) { return "IdFight." + aFightKey + ".State"; }
    void ListenForResult();
    void LetPlaceSound();
};
