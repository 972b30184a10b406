/*
 * A small scene with the machine is led to its question about soda. Each subcase is a run of its
 * own that starts again from that open question and answers it differently.
 */
#include "game/core/scene/PlayerGear.h"
#include "game/story/merchants/HealthyVendingMachine.h"

#include "game/interface/items/InventoryManager.h"
#include "game/story/Visit.h"

TEST_CASE("The healthy machine says once what it thinks of soda, and sells either") {
    Game game(TalkScene("- {use: stage/inventory.template}\n- {use: props/healthy-vending-machine.template, at: [0, 1]}"));
    HealthyVendingMachine& machine = Find<HealthyVendingMachine>("HealthyVendingMachine");
    // Adding the difference gives exactly 9, whatever he had before.
    PlayerGear::AddMoney(9 - PlayerGear::GetMoney());
    // Soda, and no money is taken yet.
    CHECK(Visit(game, machine, {0}) == "sodaBad");
    CHECK(PlayerGear::GetMoney() == 9);
    SUBCASE("tea after all") {
        Answer(1);
        Read(game);
        CHECK(machine.GetCharacterString("dialogPoint") == "switchedToTea");
        CHECK(InventoryManager::HasItem("HerbalTea"));
        // The tea has taken 5 of the 9.
        CHECK(PlayerGear::GetMoney() == 4);
    }
    SUBCASE("soda") {
        Answer(0);
        Read(game);
        CHECK(machine.GetCharacterString("dialogPoint") == "wantedSoda");
        CHECK(InventoryManager::HasItem("Soda"));
    }
    SUBCASE("nobody is thanked for what he couldn't pay") {
        // The money goes while the question is already open, so the purchase can fail only when
        // the answer is given.
        PlayerGear::SpendMoney(9);
        Answer(0);
        Read(game);
        CHECK(machine.GetCharacterString("dialogPoint") == "notBought");
        CHECK_FALSE(InventoryManager::HasItem("Soda"));
    }
}
