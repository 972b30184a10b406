/*
 * Leads the player through a shop talk and through the question for his name. TestPeddler hands
 * out whatever point a test has put into next, so StartDialog opens either the shop or the
 * question. The texts are written first, then the tests alternate between reading what was said
 * and giving an answer. Money, saved name and dialog point show what the answer has changed.
 */
#include "../People.h"
#include "engine/data/Register.h"
#include "game/core/scene/PlayerGear.h"
#include "game/dialog/DialogManager.h"

namespace {

class TestPeddler : public NPC {
    COMPONENT(TestPeddler, NPC)
public:
    // The shop unless a test replaces it before StartDialog.
    NextPoint next = "shop";

    NextPoint GetNextPoint(const std::string&) override { return next; }
};
REGISTER_COMPONENT(TestPeddler)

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
- {object: TestPeddler, at: [0, 2], TestPeddler: {shop: /Stall}}
)",
                                    "systemCameraTargetPrefab: stage/camera-target.template");
}

TEST_CASE("A merchant shows what he has, and has a word for whatever comes of it") {
    Game game(Stall);
    // The jam has a purchase line of its own beside the stall's general one, to show which of them
    // wins.
    Write(
        "shop.stall.shop = Look\nshop.stall.noThanks = No\nshop.stall.noPurchase.1 = Pity\nshop.stall.noPurchase.2 = Really\n"
        "shop.stall.notEnoughMoney = Poor\nshop.stall.purchased = Deal\nshop.stall.item.Jam.purchased.1 = Sweet\nitem.Jam.name = Jam\n"
        "item.Jam.article = some\nown.1 = You have %a %n.\nown.2 = One is enough.");
    game.RunFrames(3);
    // Enough for the jam at 5, too little for the vest at 30.
    PlayerGear::AddMoney(20);
    NPC& peddler = Find("TestPeddler");
    peddler.alreadyOwnOneDialogKey = "own";
    peddler.StartDialog();
    // The point has already moved on while the shop's question is still open.
    CHECK(peddler.GetCharacterString("dialogPoint") == "afterShop");
    CHECK(Heard(game) == "TestPeddler: Look");
    // The stall lists three things, but Late needs a key that isn't set. That leaves the vest as
    // 0, the jam as 1 and the refusal as 2.
    REQUIRE(Answers() == std::vector{0, 1, 2});

    SUBCASE("bought") {
        Answer(1);
        // The jam's own line replaces "Deal", and 20 less 5 leaves 15.
        CHECK(Heard(game) == "TestPeddler: Sweet");
        CHECK(PlayerGear::GetMoney() == 15);
        CHECK(peddler.GetLastPurchasedItemName() == "Jam");
        game.RunSeconds(1);
        peddler.StartDialog();
        Read(game);
        Answer(1);
        // %a and %n become the article and name of the item, "some" and "Jam". What he already
        // owns isn't charged again, so the money stays at 15.
        CHECK(Heard(game) == "DialogAnchor: You have some Jam./DialogAnchor: One is enough.");
        CHECK(PlayerGear::GetMoney() == 15);
    }
    SUBCASE("too dear") {
        Answer(0);
        CHECK(Heard(game) == "TestPeddler: Poor");
        CHECK(PlayerGear::GetMoney() == 20);
    }
    SUBCASE("not wanted") {
        Answer(2);
        CHECK(Heard(game) == "TestPeddler: Pity/TestPeddler: Really");
        CHECK(peddler.GetLastPurchasedItemName() == "");
    }
}

TEST_CASE("Who asks for the player's name knows it from then on") {
    Game game(Stall);
    Write("npc.TestPeddler.dialogPoint.ask = Your name?\nnpc.TestPeddler.dialogPoint.nice.1 = Nice");
    game.RunFrames(3);
    TestPeddler& peddler = Find<TestPeddler>("TestPeddler");
    int told = 0;
    // The question comes from "ask", the talk goes on at "nice", and the callback counts how often
    // that was reached.
    peddler.next = peddler.AskName("ask", "nice", {&peddler, [&] { ++told; }});
    SUBCASE("asked first") {
        // Called by another one in a game that has been wiped
        SaveManager::SetPlayerName("Ada");
        DialogManager::RefreshPlayerName();
        peddler.StartDialog();
        CHECK(Heard(game) == "TestPeddler: Your name?");
        Answer(0);
        CHECK(Heard(game) == "TestPeddler: Nice");
        // "Ada" was stored before the talk, yet after this answer the name is the default one.
        CHECK(DialogManager::GetPlayerName() == DialogManager::GetDialogFromKey("game.defaultPlayerName"));
        CHECK(SaveManager::PlayerUsedOldName());
        CHECK(SaveManager::HasPlayerSelectedName());
    }
    SUBCASE("known already") {
        // The name counts as chosen, but this NPC hasn't heard it yet.
        SaveManager::SetPlayerSelectedName();
        peddler.StartDialog();
        game.RunSeconds(0.5f);
        // Breaking off must neither count as knowing the name nor move the point on to "nice".
        peddler.CancelMyDialogs();
        game.RunSeconds(0.5f);
        REQUIRE_FALSE(SaveManager::NpcKnowsPlayerName("TestPeddler"));
        CHECK(peddler.GetCharacterString("dialogPoint") != "nice");
        // He had walked off in the middle, and is asked again.
        peddler.StartDialog();
        const std::string filler = DialogManager::GetFormattedDialog(PlayerNameDialog::alreadyAskedFillerKey);
        // With a name already chosen there is nothing to answer: a filler line follows the
        // question and the talk runs on to its end.
        CHECK(Heard(game) == "TestPeddler: Your name?/TestPeddler: " + filler + "/TestPeddler: Nice");
    }
    // The talk that was broken off must not have counted, so it is one in both runs.
    CHECK(told == 1);
    CHECK(SaveManager::NpcKnowsPlayerName("TestPeddler"));
    CHECK(peddler.GetCharacterString("dialogPoint") == "nice");
}
