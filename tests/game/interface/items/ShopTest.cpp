/*
 * Puts shops into a scene, from templates or written out as text, and follows how their offers,
 * the player's money and his achievements change as he buys. Some tests call the shop directly
 * through two small helpers, others go through the dialog of a vending machine, and one walks over
 * all shop templates to see that their words exist. What is on offer depends on what was bought
 * before, so the purchases within a test can't change places.
 */
#include "game/core/scene/PlayerGear.h"
#include "game/interface/items/Shop.h"

#include "../../characters/People.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/ShopItem.h"
#include "game/save/AchievementController.h"

namespace {
std::string Offers(const Ref<Shop>& shop) {
    std::string names;
    // A space follows the last name too, so expected strings end with one. The order is the shop's
    // own, and the comparisons hold it fast as well.
    for (const Ref<ShopItem>& each : shop->GetCurrentInventory()) names += each->object->GetName() + " ";
    return names;
}

Shop::PurchaseResult Buy(const Ref<Shop>& shop, const char* name) { return shop->PurchaseItem(shop->object->Child(name)->Get<ShopItem>()); }
}

TEST_CASE("A shop offers four things, and the better ones after the good ones") {
    Game game(GameScene("- {use: shops/lighthouse-keeper.template}\n- {use: shops/traveling-merchant.template}"));
    game.RunFrames(2);
    PlayerGear::AddMoney(1000);
    // The indices below rely on getting the shops in the order of the scene text.
    const std::vector<Ref<Shop>> shops = Object::FindAll<Shop>();
    CHECK(Offers(shops[0]) == "Whetstone LongHilt StormLantern GreatMoneyMagnet ");
    Buy(shops[0], "Whetstone");
    Buy(shops[0], "StormLantern");
    // The star whetstone takes the place of the plain one at the front, while nothing follows the
    // lantern, so three are left of four.
    CHECK(Offers(shops[0]) == "StarWhetstone LongHilt GreatMoneyMagnet ");
    Buy(shops[0], "StarWhetstone");
    CHECK(PlayerGear::GetPlayerSwordDamage() == 3);
    CHECK(Offers(shops[0]) == "LongHilt GreatMoneyMagnet ");
    Buy(shops[0], "LongHilt");
    // Both blades are bought by now but only one hilt; the last hilt must complete the set.
    CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::GetAllSwordUpgrades));
    Buy(shops[0], "LongestHilt");
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GetAllSwordUpgrades));
    // A tin one would be a step back.
    CHECK(Offers(shops[1]) == "OldFootballPads MoneyMagnet Bagel ");
}

TEST_CASE("A purchase takes the money and gives the item, or neither") {
    Game game(GameScene("- {use: shops/vending-machine.template}"));
    game.RunFrames(2);
    const Ref<Shop> shop = Object::FindAny<Shop>();
    // Brings the purse to exactly 3, whatever it held: with 10 in it, -7 is added. That is too
    // little for the bagel and just enough for the soda.
    PlayerGear::AddMoney(3 - PlayerGear::GetMoney());
    CHECK(Buy(shop, "Bagel") == Shop::PurchaseResult::NotEnoughMoney);
    CHECK(PlayerGear::GetMoney() == 3);
    CHECK(Buy(shop, "Soda") == Shop::PurchaseResult::Puchased);
    CHECK(PlayerGear::GetMoney() == 0);
    // With the price in hand again, only the soda he already has can be the reason for the
    // refusal.
    PlayerGear::AddMoney(3);
    CHECK(Buy(shop, "Soda") == Shop::PurchaseResult::AlreadyOwnOne);
    CHECK(PlayerGear::GetMoney() == 3);
}

TEST_CASE("Goods can wait for a saved value") {
    Game game(GameScene(R"(
- object: Stall
  Shop: {shopName: stall, maxCurrentItems: 1}
  children:
  - {object: Late, ShopItem: {item: items/Soda.template, requiresPersistentKey: IsLate, requiresPersistentValue: 2}}
  - {object: Later, ShopItem: {item: items/Bagel.template, requiresItem: ../Late}}
)"));
    game.RunFrames(2);
    const Ref<Shop> stall = Object::FindAny<Shop>();
    // Later requires Late, but isn't held back while Late itself still waits for its saved value.
    // Once IsLate is 2, Late is offered and Later has to wait for it.
    CHECK(Offers(stall) == "Later ");
    SaveManager::SetInt("IsLate", 2);
    CHECK(Offers(stall) == "Late ");
    // Room for four shows that Later is missing because of what it requires, and not because the
    // single place is taken.
    stall->maxCurrentItems = 4;
    CHECK(Offers(stall) == "Late ");
}

TEST_CASE("Some drinks are something to be proud of") {
    Game game(GameScene("- {use: shops/coffee-shrine.template}\n- {use: shops/vending-machine.template}"));
    game.RunFrames(2);
    PlayerGear::AddMoney(100);
    const std::vector<Ref<Shop>> shops = Object::FindAll<Shop>();
    Buy(shops[0], "CupOfCoffee");
    // No frame runs after the purchase, so the achievement has to be given within it.
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::BuyFromCoffeeShrine));
    Buy(shops[1], "GoblinEnergy");
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::OwnGoblinEnergy));
}

TEST_CASE("Every shop has words for all that can happen in it, and for its goods") {
    Game game(TalkScene(""));
    game.RunFrames(1);
    for (const Ref<Object>& each : Template::LoadFolder("shops")) {
        const Ref<Shop> shop = Instantiate(each)->Get<Shop>();
        game.RunFrames(1);
        CAPTURE(shop->shopName);
        for (const char* moment : {".shop", ".noThanks", ".purchased", ".noPurchase", ".notEnoughMoney", ".shopEmpty"}) {
            CHECK(DialogManager::DialogKeyExists(shop->GetShopDialogKey() + moment));
        }
        // An empty shop would pass the loop below without a single check.
        CHECK(!shop->fullInventory.empty());
        for (const Ref<ShopItem>& good : shop->fullInventory) CHECK(DialogManager::DialogKeyExists(good->GetShopItemDescription()));
    }
}

TEST_CASE("A vending machine greets, then sells") {
    Game game(TalkScene("- {use: props/vending-machine.template, at: [0, 1]}"));
    game.RunFrames(3);
    PlayerGear::AddMoney(10);
    NPC& machine = Find("VendingMachine");
    machine.StartDialog();
    CHECK(Read(game).size() == 2);
    REQUIRE(Answers() == std::vector{0, 1, 2, 3});
    Answer(2);
    CHECK(InventoryManager::HasItem("Bagel"));
}

TEST_CASE("Who walks away from a vending machine buys nothing from it") {
    Game game(TalkScene("- {use: props/vending-machine.template, at: [0, 1.6]}"));
    game.RunFrames(3);
    PlayerGear::AddMoney(10);
    Find("VendingMachine").OnInteract();
    Read(game);
    // There must be answers to lose, or the check at the end would prove nothing.
    REQUIRE_FALSE(Answers().empty());
    ScenePlayer::player->SetPosition(Vector2(0, -5));
    game.RunSeconds(1);
    CHECK(Answers().empty());
}
