// What the player owns.
#include "engine/maths/Maths.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/interface/hud/HealthBar.h"
#include "game/interface/hud/MoneyCount.h"
#include "game/interface/items/Armor.h"
#include "game/save/RandomTools.h"
#include "game/save/SaveManager.h"
#include "game/world/things/Coin.h"

// Also takes negative amounts, which is how SpendMoney pays. While persistMoney is off, the sum
// changes for the moment only and the save keeps the old one.
void GameController::AddMoney(int anAmount) {
    money = SumWithinRange(money, anAmount);
    if (persistMoney) SaveManager::SetMoney(money);
    if (moneyCount) moneyCount->UpdateMoney(money);
}

bool GameController::SpendMoney(int anAmount) {
    // With 5 in hand a price of 5 is paid and leaves 0. A price of 6 changes nothing.
    if (money < anAmount) return false;
    AddMoney(-anAmount);
    return true;
}

// Pays a sum in randomly chosen coins. A drawn coin stays in the list and may come again: 7 from
// coins of 5 and 1 can become 5, 1, 1. A rest smaller than the smallest coin is dropped.
std::vector<Ref<Coin>> GameController::TendCoins(int aCoinValue) {
    std::vector<Ref<Coin>> tended, fitting = coins;
    while (true) {
        // Coins worth nothing or less must go, because they would never use up the sum and the
        // loop wouldn't end.
        std::erase_if(fitting, [&](const Ref<Coin>& each) { return !each || each->value <= 0 || each->value > aCoinValue; });
        if (fitting.empty()) return tended;
        const Ref<Coin> coin = RandomTools::RandomEntry(fitting);
        tended.push_back(coin);
        aCoinValue -= coin->value;
    }
}

void GameController::DisablePlayerGear() {
    // Set directly and not through AddMoney, which would write the zero to the save while
    // persistMoney is still on.
    money = 0;
    persistMoney = false;
    player->EquipArmor(nullptr);
    player->ForceSetMoneyMagnetRange(0);
    if (healthBar) healthBar->UndoPainKillers();
    playerControl->ForceSetCanDeflectProjectiles(false);
    playerControl->ForceSetSlashDamage(1);
    playerControl->ForceSetSlashPrefabIndex(0);
}

void GameController::EnablePlayerGear() {
    persistMoney = true;
    // The saved sum replaces the present one, so what was earned or spent without gear is
    // forgotten.
    money = SaveManager::GetMoney();
    player->EquipArmor(SaveManager::GetEquippedArmor());
    player->RefreshMoneyMagnetRange();
    playerControl->RefreshSlashDamage();
    playerControl->RefreshCanDeflectProjectiles();
    playerControl->RefreshSlashPrefabIndex();
}

bool GameController::IsPlayerHoldingItem() { return playerControl && playerControl->holdingItem; }
int GameController::GetPlayerSwordDamage() { return playerControl ? playerControl->attackDamage : 1; }
int GameController::GetPlayerSwordReach() { return playerControl ? playerControl->GetSwordReach() : 1; }
