// The player's money and sword.
#include "engine/maths/Maths.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/RandomTools.h"
#include "game/interface/hud/HealthBar.h"
#include "game/interface/hud/MoneyCount.h"
#include "game/interface/items/Armor.h"
#include "game/save/SaveManager.h"
#include "game/world/things/Coin.h"

void PlayerGear::AddMoney(int anAmount) {
    money = SumWithinRange(money, anAmount);
    if (persistMoney) SaveManager::SetMoney(money);
    if (GameController::moneyCount) GameController::moneyCount->UpdateMoney(money);
}

// The caller gets a copy of the list, so sorting or erasing in it leaves GameController::coins as
// it is.
std::vector<Ref<Coin>> PlayerGear::GetCoinObjects() { return GameController::coins; }

bool PlayerGear::SpendMoney(int anAmount) {
    // With 5 in hand a price of 5 passes and leaves 0, while 6 is refused before anything changes.
    if (money < anAmount) return false;
    AddMoney(-anAmount);
    return true;
}

std::vector<Ref<Coin>> PlayerGear::TendCoins(int aCoinValue) {
    std::vector<Ref<Coin>> tended, fitting = GameController::coins;
    while (true) {
        // Filtered anew on each turn, because aCoinValue holds what is left: after a 5 is drawn
        // from 7, only coins up to 2 still fit. Coins worth nothing have to go, since drawing them
        // wouldn't lower the rest and the loop might never end.
        std::erase_if(fitting, [&](const Ref<Coin>& each) { return !each || each->value <= 0 || each->value > aCoinValue; });
        if (fitting.empty()) return tended;
        const Ref<Coin> coin = RandomTools::RandomEntry(fitting);
        tended.push_back(coin);
        aCoinValue -= coin->value;
    }
}

void PlayerGear::DisablePlayerGear() {
    // Set directly and not through AddMoney, which would write the 0 to the save while
    // persistMoney is still on. The saved sum is what EnablePlayerGear later brings back.
    money = 0;
    persistMoney = false;
    if (GameController::moneyCount) GameController::moneyCount->UpdateMoney(money);
    ScenePlayer::player->EquipArmor(nullptr);
    ScenePlayer::player->ForceSetMoneyMagnetRange(0);
    if (GameController::healthBar) GameController::healthBar->UndoPainKillers();
    ScenePlayer::playerControl->ForceSetCanDeflectProjectiles(false);
    ScenePlayer::playerControl->ForceSetSlashDamage(1);
    ScenePlayer::playerControl->ForceSetSlashPrefabIndex(0);
}

void PlayerGear::EnablePlayerGear() {
    persistMoney = true;
    // The saved sum replaces the present one, so whatever was earned or spent while persistMoney
    // was off is forgotten.
    money = SaveManager::GetMoney();
    if (GameController::moneyCount) GameController::moneyCount->UpdateMoney(money);
    ScenePlayer::player->EquipArmor(SaveManager::GetEquippedArmor());
    ScenePlayer::player->RefreshMoneyMagnetRange();
    ScenePlayer::playerControl->RefreshSlashDamage();
    ScenePlayer::playerControl->RefreshCanDeflectProjectiles();
    ScenePlayer::playerControl->RefreshSlashPrefabIndex();
}

bool PlayerGear::IsPlayerHoldingItem() { return ScenePlayer::playerControl && ScenePlayer::playerControl->holdingItem; }
// Without a playerControl the answer is 1, the same figure that DisablePlayerGear forces.
int PlayerGear::GetPlayerSwordDamage() { return ScenePlayer::playerControl ? ScenePlayer::playerControl->attackDamage : 1; }
int PlayerGear::GetPlayerSwordReach() { return ScenePlayer::playerControl ? ScenePlayer::playerControl->GetSwordReach() : 1; }
