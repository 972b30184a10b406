/*
 * Gains, uses and picks up items in small scenes written as text, then looks at what became of the
 * player, the inventory, the saved values and the dialog. Each test makes its own Game and runs it
 * a little first, so that the objects of the scene are there. Checks build on what the lines above
 * them left behind, so their order matters; a doctest SUBCASE starts again from the top of its
 * test.
 */
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/interface/items/Item.h"

#include "../../characters/People.h"
#include "engine/data/Register.h"
#include "game/characters/npc/Interactive.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/interface/items/AskToPickupItem.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"

namespace {

// Takes whatever it is offered and remembers its name key, so a test can tell an item given away
// from one the player used on himself.
class TestVisitor : public Interactive {
    COMPONENT(TestVisitor, Interactive)
public:
    std::string got;

    void OnInteract() override {}
    bool CanGiveAnyItem() override { return true; }
    bool CanGiveItem(Ref<Item>) override { return true; }
    void OnGiveItem(Ref<Item> aItem) override { got = aItem->itemNameKey; }
};
REGISTER_COMPONENT(TestVisitor)

Ref<Item> Get(const std::string& name) { return InventoryManager::GetItemFromName(name); }

/// Gains it and uses it by hand; whether it is then gone.
bool IsUsedUp(const std::string& name) {
    // False has two readings: the item did nothing, or it worked and is kept all the same, as the
    // thermos is. A test that must tell them apart needs a further check.
    const Ref<Item> item = Get(name);
    InventoryManager::GainItem(item);
    item->UseItem();
    return !InventoryManager::HasItem(item);
}
}

TEST_CASE("Food heals, drinks make fast, and both are gone") {
    Game game(GameScene());
    game.RunFrames(1);
    // Starting at 1 leaves room for both meals to show: the bagel brings 1 to 3, the pie 3 to 5.
    ScenePlayer::player->SetHealthQuiet(1);
    CHECK(IsUsedUp("Bagel"));
    CHECK(ScenePlayer::player->health == 3);
    CHECK(IsUsedUp("PumpkinPie"));
    CHECK(ScenePlayer::player->health == 5);
    CHECK(IsUsedUp("CupOfCoffee"));
    CHECK(ScenePlayer::playerControl->isSpeedBoosted());
    CHECK(IsUsedUp("PainKillers"));
    CHECK(SaveManager::GetInt("PainKillersActive") == 1);
}

TEST_CASE("A better magnet takes the place of the first") {
    Game game(GameScene());
    game.RunFrames(1);
    InventoryManager::GainItem(Get("MoneyMagnet"));
    CHECK(ScenePlayer::player->GetMoneyMagnetRange() == 5);
    InventoryManager::GainItem(Get("GreatMoneyMagnet"));
    // 11 and not 16: the ranges aren't added up, the better one counts alone.
    CHECK(ScenePlayer::player->GetMoneyMagnetRange() == 11);
    CHECK_FALSE(InventoryManager::HasItem(Get("MoneyMagnet")));
}

TEST_CASE("Gifts go to whoever wants them, and a sandwich is never wasted") {
    Game game(TalkScene("- {object: TestVisitor, at: [0, 1], TestVisitor: {}}"));
    game.RunFrames(3);
    TestVisitor& guest = Find<TestVisitor>("TestVisitor");
    ScenePlayer::player->SetHealthQuiet(1);
    // The verb doesn't hang on the item alone: it is a gift while the guest is there, and food
    // once the guest is switched off.
    CHECK(Get("RivizGroundSandwich")->GetItemVerb() == "item.give.verb");
    CHECK(IsUsedUp("RivizGroundSandwich"));
    CHECK(guest.got == "RivizGroundSandwich");
    CHECK(ScenePlayer::player->health == 1);

    guest.object->SetActive(false);
    CHECK_FALSE(IsUsedUp("BrokenSlingshot"));
    CHECK(Get("RivizGroundSandwich")->GetItemVerb() == "item.food.verb");
    CHECK(IsUsedUp("RivizGroundSandwich"));
    CHECK(ScenePlayer::player->health == 5);
}

TEST_CASE("A drink that knocks out is kept while it can't work, and comes back when the player gets up") {
    Game game(TalkScene("- {object: Party, PartnerManager: {partners: [{partnerKey: Fox}]}}"));
    game.RunFrames(2);
    SUBCASE("with friends") {
        SaveManager::SetPartners("Fox");
        CHECK_FALSE(IsUsedUp("SleepyCordial"));
        CHECK(Read(game).size() == 1);
    }
    SUBCASE("while something else moves the player") {
        ScenePlayer::EnablePlayerControl(false);
        CHECK_FALSE(IsUsedUp("SleepyCordial"));
    }
    SUBCASE("while words protect him") {
        DialogManager::AddTextDescription("Wait.");
        ScenePlayer::EnablePlayerControl(false);
        CHECK_FALSE(IsUsedUp("ChamomileTea"));
        // Being kept proves little, as the thermos is kept and kills; the empty killer shows that
        // the tea had no effect.
        CHECK(SaveManager::GetKilledBy().empty());
    }
    SUBCASE("alone") {
        // Or it would be lost if the game is left now.
        CHECK_FALSE(IsUsedUp("SleepyCordial"));
        // Unlike in the cases above, the drink has worked although it is still held: control and
        // interactions are both off. Giving control back stands for getting up.
        CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
        CHECK_FALSE(Surroundings::CanTriggerInteractions());
        ScenePlayer::EnablePlayerControl(true);
        CHECK(Surroundings::CanTriggerInteractions());
        CHECK(InventoryManager::HasItem(Get("SleepyCordial")));
    }
}

TEST_CASE("Tea that ends like a death is known as the killer") {
    Game game(GameScene());
    game.RunFrames(2);
    CHECK_FALSE(IsUsedUp("BunThermos"));
    CHECK(ScenePlayer::player->health <= 0);
    CHECK(SaveManager::GetKilledBy() == "ThermosTea");
    SaveManager::SetInt("npc.TutorialBun.KnowsPlayerName", 1);
    CHECK(Get("BunThermos")->GetItemName() == "item.BunThermosNamed.name");
    CHECK(Get("BunThermos")->GetItemDesription() == "item.BunThermos.description");
}

TEST_CASE("A find is held up, and lies there once in a game") {
    Game game(TalkScene(R"(
- {use: finds/find.template, at: [5, 0], PickupItem: {item: items/Bagel.template, pickupPersistKey: Fed, pickupPersistValue: 3}}
- {use: props/sign.template, at: [0, -1], Sign: {dialog: [Beside it.]}})"));
    game.RunSeconds(1);
    // One callback adds 1 and the other 10, so the sum tells who was called and how often: 1 is
    // the immediate one alone, 11 is both once, 2 or 21 would be a repeat.
    int told = 0;
    const Ref<PickupItem> find = Object::FindAny<PickupItem>();
    find->OnCollectImmediate({&*ScenePlayer::player, [&] { ++told; }});
    find->OnCollect({&*ScenePlayer::player, [&] { told += 10; }});
    find->CollectIfAble();
    CHECK(told == 1);
    CHECK(InventoryManager::HasItem("Bagel"));
    CHECK(SaveManager::GetInt("Fed") == 3);
    CHECK(PlayerGear::IsPlayerHoldingItem());
    // Nobody reads a sign with his hands full.
    Address();
    CHECK_FALSE(DialogManager::IsDialogQueued());
    game.RunSeconds(4);
    Read(game);
    game.RunSeconds(3);
    CHECK(told == 11);

    // The same Game goes through the same scene a second time, and the find that was taken must
    // not be in it.
    game.Stop();
    game.Start();
    game.RunFrames(2);
    CHECK_FALSE(Object::FindAny<PickupItem>());
}

TEST_CASE("Some finds are only taken after a question, and not twice") {
    Game game(TalkScene("- {use: finds/find-to-ask-for.template, at: [0, -1], PickupItem: {item: items/Bagel.template, holdUpItem: false}}"));
    game.RunSeconds(1);
    const Ref<PickupItem> find = Object::FindAny<PickupItem>();
    find->CollectIfAble();
    // A Ref turns false once its object is gone, so this shows that the find wasn't simply taken,
    // and guards the lines below.
    REQUIRE(find);
    Address();
    CHECK(Heard(game).ends_with("Will you take a Bagel?"));
    SUBCASE("no") {
        Answer(1);
        Read(game);
        CHECK(find);
        InventoryManager::GainItem(Get("Bagel"));
        game.RunSeconds(1);
        Address();
        CHECK(Read(game).size() == 2);
        CHECK(find);
    }
    SUBCASE("yes") {
        Answer(0);
        CHECK_FALSE(find);
        CHECK(InventoryManager::HasItem("Bagel"));
    }
    SUBCASE("walking away") {
        // Without this the last check for the hint would pass even if it had never been shown.
        REQUIRE(Object::Find("AnswersHint"));
        MovePlayer({10, 0});
        game.RunSeconds(2);
        CHECK_FALSE(DialogManager::IsDialogRunning());
        // Nor is he told any longer how to choose an answer.
        game.RunSeconds(8);
        CHECK_FALSE(Object::Find("AnswersHint"));
        CHECK(find);
    }
}
