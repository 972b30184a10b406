#include "../People.h"
#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"

namespace {

class Peddler : public NPC {
    COMPONENT(Peddler, NPC)
public:
    NextPoint next = "shop";

    NextPoint GetNextPoint(const std::string&) override { return next; }
};
REGISTER_COMPONENT(Peddler)

const std::string Stall = GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Vest, Armor: {itemNameKey: Vest, percentChanceToBlock: 0.5, maxDamageToBlock: 2}}
- {object: Jam, HealthUpItem: {itemNameKey: Jam}}
- object: Stall
  Shop: {shopName: stall}
  children:
  - {object: Vest, ShopItem: {item: /Vest, price: 30}}
  - {object: Late, ShopItem: {item: /Vest, price: 1, requiresPersistentKey: IsLate}}
  - {object: Jam, ShopItem: {item: /Jam, price: 5}}
- {object: Peddler, at: [0, 2], Peddler: {shop: /Stall}}
)",
                                    "systemCameraTargetPrefab: stage/camera-target.template");
}

TEST_CASE("A merchant shows what he has, and has a word for whatever comes of it") {
    Game game(Stall);
    Write("shop.stall.shop = Look\nshop.stall.noThanks = No\nshop.stall.noPurchase.1 = Pity\nshop.stall.noPurchase.2 = Really\n"
          "shop.stall.notEnoughMoney = Poor\nshop.stall.purchased = Deal\nshop.stall.item.Jam.purchased.1 = Sweet\nitem.Jam.name = Jam\n"
          "item.Jam.article = some\nown.1 = You have %a %n.\nown.2 = One is enough.");
    game.RunFrames(3);
    GameController::AddMoney(20);
    NPC& peddler = Find("Peddler");
    peddler.alreadyOwnOneDialogKey = "own";
    peddler.StartDialog();
    CHECK(peddler.GetCharacterString("dialogPoint") == "afterShop");
    CHECK(Heard(game) == "Peddler: Look");
    REQUIRE(Answers() == std::vector{0, 1, 2});

    SUBCASE("bought") {
        Answer(1);
        CHECK(Heard(game) == "Peddler: Sweet");
        CHECK(GameController::GetMoney() == 15);
        CHECK(peddler.GetLastPurchasedItemName() == "Jam");
        game.RunSeconds(1);
        peddler.StartDialog();
        Read(game);
        Answer(1);
        CHECK(Heard(game) == "DialogAnchor: You have some Jam./DialogAnchor: One is enough.");
        CHECK(GameController::GetMoney() == 15);
    }
    SUBCASE("too dear") {
        Answer(0);
        CHECK(Heard(game) == "Peddler: Poor");
        CHECK(GameController::GetMoney() == 20);
    }
    SUBCASE("not wanted") {
        Answer(2);
        CHECK(Heard(game) == "Peddler: Pity/Peddler: Really");
        CHECK(peddler.GetLastPurchasedItemName() == "");
    }
}

TEST_CASE("Who asks for the player's name knows it from then on") {
    Game game(Stall);
    Write("npc.Peddler.dialogPoint.ask = Your name?\nnpc.Peddler.dialogPoint.nice.1 = Nice");
    game.RunFrames(3);
    Peddler& peddler = Find<Peddler>("Peddler");
    int told = 0;
    peddler.next = peddler.AskName("ask", "nice", {&peddler, [&] { ++told; }});
    SUBCASE("asked first") {
        peddler.StartDialog();
        CHECK(Heard(game) == "Peddler: Your name?");
        Answer(0);
        CHECK(Heard(game) == "Peddler: Nice");
        CHECK(SaveManager::PlayerUsedOldName());
        CHECK(SaveManager::HasPlayerSelectedName());
    }
    SUBCASE("known already") {
        SaveManager::SetPlayerSelectedName();
        peddler.StartDialog();
        const std::string filler = DialogManager::GetFormattedDialog(PlayerNameDialog::alreadyAskedFillerKey);
        CHECK(Heard(game) == "Peddler: Your name?/Peddler: " + filler + "/Peddler: Nice");
    }
    CHECK(told == 1);
    CHECK(SaveManager::NpcKnowsPlayerName("Peddler"));
    CHECK(peddler.GetCharacterString("dialogPoint") == "nice");
}
