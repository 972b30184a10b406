/*
 * Checks that armour which is owned but not worn hangs on a stand, and that one can change into it
 * there. The first test writes a small home with two stands and asks at one of them, the second
 * goes through the town's own door. In both, the pieces are gained before the home is entered.
 */
#include "game/story/town/PlayerArmorStands.h"

#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/story/Visit.h"
#include "game/story/town/PlayerOwnedArmor.h"
#include "game/world/Play.h"

TEST_CASE("Armour that isn't worn hangs on its stand, and can be changed for what is") {
    Game game(TalkScene("- {use: stage/inventory.template}"));
    // Of the two pieces one is worn afterwards, and the other is left for a stand.
    for (const char* each : {"QuiltedVest", "SaucepanLid"}) InventoryManager::GainItem(InventoryManager::GetItemFromName(each));
    const Ref<Armor> worn = SaveManager::GetEquippedArmor();
    REQUIRE(worn);
    game.Write("scenes/Home.scene",
               "objects:\n" + TalkScene("- {use: stage/inventory.template}\n"
                                        "- {object: Stands, PlayerArmorStands: {armorContainers: [../One/Armor, ../Two/Armor]}}\n"
                                        "- {object: One, use: props/armour-stand.template, at: [0, 1], children: [{object: Armor, PlayerOwnedArmor: "
                                        "{intereactByFacing: Any}}]}\n- {object: Two, use: props/armour-stand.template, at: [5, 1]}"));
    Scenes::Load("Home");
    game.RunSeconds(0.5f);
    // One piece to show, so the second stand is bare.
    const Ref<PlayerOwnedArmor> stand = Object::FindAny<PlayerOwnedArmor>();
    CHECK(Object::FindAll<PlayerOwnedArmor>().size() == 1);
    const Ref<Armor> shown = stand->GetCurrentArmor();
    CHECK(shown != worn);

    // Raises the event directly, so it doesn't matter where the player stands or looks.
    const auto ask = [&] {
        stand->TriggerInteractEvent();
        Read(game);
    };
    ask();
    Answer(0);
    game.RunSeconds(1);
    CHECK(SaveManager::GetEquippedArmor() == shown);
    // It is a real exchange: what he wore now hangs on the same stand.
    CHECK(stand->GetCurrentArmor() == worn);
    // Whoever walks off has decided nothing.
    ask();
    MovePlayer({0, -9});
    game.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    CHECK(SaveManager::GetEquippedArmor() == shown);
}

TEST_CASE("Armour that is replaced in town hangs at home as soon as one comes in") {
    Play play("Town");
    // Outside there are no stands, so those found later have come with the house.
    REQUIRE(Object::FindAll<PlayerOwnedArmor>().empty());
    for (const char* each : {"QuiltedVest", "SaucepanLid"}) InventoryManager::GainItem(InventoryManager::GetItemFromName(each));
    play.Leave("PlayersHouseDoor");
    // An x beyond 290 tells that he is through the door.
    REQUIRE(play.Comes(5, [&play] { return play.Hero().x > 290; }));
    const std::vector<Ref<PlayerOwnedArmor>> shown = Object::FindAll<PlayerOwnedArmor>();
    REQUIRE_FALSE(shown.empty());
    // SaucepanLid was gained second and has replaced QuiltedVest, so the vest is what hangs here.
    CHECK(shown.front()->GetCurrentArmor()->itemNameKey == "QuiltedVest");
}
