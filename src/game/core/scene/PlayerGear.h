#pragma once

#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/StartValues.h"

class Coin;
class Object;

/// The player's money and sword. A topic of GameController.
class PlayerGear {
public:
    static inline RunValue<int> money{0};
    /// Whether the save follows the money. Not in a flashback, which the player may leave by quitting.
    static inline SceneValue<bool> persistMoney{true};

    static int GetMoney() { return money; }
    static void AddMoney(int anAmount);
    /// False, and nothing is taken, when the player hasn't got that much.
    static bool SpendMoney(int anAmount);
    static std::vector<Ref<Coin>> GetCoinObjects();
    /// Coins that are worth so much together, as far as there are small enough ones.
    static std::vector<Ref<Coin>> TendCoins(int aCoinValue);
    /// Takes money, armour and the better sword from the player for a flashback. EnablePlayerGear gives all of it back.
    static void DisablePlayerGear();
    static void EnablePlayerGear();
    static bool IsPlayerHoldingItem();
    static int GetPlayerSwordDamage();
    static int GetPlayerSwordReach();
};
