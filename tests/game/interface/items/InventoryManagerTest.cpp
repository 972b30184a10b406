/*
 * Gains and loses items by name and checks the traces this leaves in the saved list, the panel,
 * the player's gear and the achievements. Items are looked up through GetItemFromName, and the
 * same name gives Refs that compare equal, so the tests can compare items directly. What is owned
 * is written to the save as keys joined by semicolons and read back on loading, while the panel
 * sorts the items in an order of its own.
 */
#include "game/interface/items/InventoryManager.h"

#include "../../characters/Talk.h"
#include "GameScene.h"
#include "engine/data/Template.h"
#include "engine/graphics/Sprite.h"
#include "game/core/player/Player.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/hud/InventoryUI.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/LanternItem.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

using Achievements = AchievementController;

namespace {
Ref<Item> Get(const std::string& name) { return InventoryManager::GetItemFromName(name); }
void Gain(const std::vector<std::string>& names) {
    for (const std::string& each : names) InventoryManager::GainItem(Get(each));
}
std::string Saved() { return SaveManager::GetString("Inventory"); }
}

TEST_CASE("Every item has its name, description, verb and picture") {
    Game game(TalkScene(""));
    game.RunFrames(1);
    int count = 0;
    for (const Ref<Object>& each : Template::LoadFolder("items")) {
        const Ref<Item> item = each->Get<Item>();
        if (!item) continue;
        CAPTURE(item->itemNameKey);
        CHECK(InventoryManager::GetItemFromKey(item->GetItemKey()) == item);
        CHECK(item->itemIcon);
        CHECK(DialogManager::DialogKeyExists(item->GetItemName()));
        CHECK(DialogManager::DialogKeyExists(item->GetItemDesription()));
        // An item that the inventory doesn't show, or one without a verb, needs no text for it.
        const bool needsVerb = item->ShowInInventory() && !item->GetItemVerb().empty();
        CHECK((!needsVerb || DialogManager::DialogKeyExists(item->GetItemVerb())));
        ++count;
    }
    // Without this, a folder that gave no items would pass with nothing checked.
    CHECK(count > 40);
}

TEST_CASE("What is owned is saved in the order of gaining, and comes back") {
    Game game(GameScene());
    game.RunFrames(1);
    SaveManager::SetString("Inventory", "");
    Object::FindAny<InventoryManager>()->LoadInventory();
    Gain({"Bagel", "Soda", "Bagel", "NoBindCharm", "NoBindCharm", "Whetstone"});
    // Bagels may be owned twice, but a second NoBindCharm is dropped. The whetstone isn't listed
    // at all; it shows in the sword's damage of 2 at the end.
    CHECK(Saved() == "item.Bagel;item.Soda;item.Bagel;item.NoBindCharm");
    // The first of the two bagels goes, so the one gained after Soda stays. Losing a cup of coffee
    // that isn't owned changes nothing.
    InventoryManager::LooseItem(Get("Bagel"));
    InventoryManager::LooseItem(Get("CupOfCoffee"));
    CHECK(Saved() == "item.Soda;item.Bagel;item.NoBindCharm");
    CHECK(InventoryManager::HasItems({Get("Soda"), Get("Bagel")}));
    CHECK_FALSE(InventoryManager::HasItems({Get("Soda"), Get("CupOfCoffee")}));
    // The text is a pattern and may match part of a name: Bin, then anything, then arm at the end
    // fits NoBindCharm.
    CHECK(InventoryManager::GetItem("Bin.*arm$") == Get("NoBindCharm"));

    // A key that belongs to no item must be skipped on loading, without costing the items before
    // it.
    SaveManager::SetString("Inventory", Saved() + ";item.Forgotten");
    game.RunFrames(2);
    game.Stop();
    game.Start();
    game.RunFrames(1);
    CHECK(Object::FindAny<InventoryManager>()->inventory == std::vector{Get("Soda"), Get("Bagel"), Get("NoBindCharm")});
    CHECK(PlayerGear::GetPlayerSwordDamage() == 2);
}

TEST_CASE("The panel shows what heals first and what is worn last") {
    Game game(GameSceneWithDevices("- {use: stage/inventory.template, InventoryManager: {inventoryUi: /UI/Hud/Inventory}}"));
    game.RunFrames(1);
    // The panel departs from this order: food moves to the front, DialogDeck1 comes ahead of
    // DialogDeck3, and the second BunThermos isn't shown again.
    Gain({"AliceSword", "MirrorCharm", "DialogDeck3", "QuiltedVest", "Bagel", "CupOfCoffee", "NightmareMap", "DialogDeck1", "BunThermos", "TinLantern",
          "SadMachine", "PumpkinPie", "BunThermos"});
    std::string shown;
    for (const Ref<Item>& each : Object::FindAny<InventoryUI>()->inventory) shown += each->itemNameKey + " ";
    CHECK(shown ==
          "PumpkinPie Bagel BunThermos CupOfCoffee SadMachine NightmareMap DialogDeck1 DialogDeck3 AliceSword QuiltedVest TinLantern MirrorCharm Settings ");
    // A part of the name is enough to find the vest, while asking for the item itself says no,
    // though the panel shows it.
    CHECK(InventoryManager::HasItem("Vest"));
    CHECK_FALSE(InventoryManager::HasItem(Get("QuiltedVest")));
}

TEST_CASE("Armour is worn at once, and what is left at home is still owned") {
    Game game(GameScene("- {use: stage/inventory.template}"));
    game.RunFrames(1);
    Gain({"SaucepanLid", "TurtleShell", "StormLantern"});
    CHECK(ScenePlayer::player->armor == Get("TurtleShell").As<Armor>());
    // The shell is worn, and the lid gained before it is kept as owned but not worn.
    CHECK(InventoryManager::GetOwnedUnequippedArmors() == std::vector{Get("SaucepanLid").As<Armor>()});
    CHECK(InventoryManager::PlayerOwnsItem(Get("SaucepanLid")));
    CHECK_FALSE(InventoryManager::PlayerOwnsItem(Get("BeetleMail")));
    CHECK(ScenePlayer::player->GetLanternRadius() == 4);
    CHECK(InventoryManager::PlayerOwnsLantern(Get("StormLantern").As<LanternItem>()));

    Gain({"AcornCharm", "OldFootballPads", "QuiltedVest", "BeetleMail", "MothCloak"});
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::GetAllArmors));
    Gain({"ArmsLordArmor"});
    CHECK(Achievements::IsAchievementUnlocked(Achievements::GetAllArmors));
    CHECK(Achievements::IsAchievementUnlocked(Achievements::GetBestArmor));
}

TEST_CASE("Two bagels are an achievement, and one kind of food") {
    Game game(GameScene());
    game.RunFrames(1);
    Gain({"Bagel", "Bagel", "MushroomSkewer", "RiceBowl", "PumpkinPie", "Soda", "HerbalTea", "CupOfCoffee"});
    CHECK(Achievements::IsAchievementUnlocked(Achievements::OwnTwoDonuts));
    // The two bagels count once, so these eight items are seven kinds; GoblinEnergy brings the
    // eighth and completes the set.
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::OwnAllFoodItemsAtOnce));
    Gain({"GoblinEnergy"});
    CHECK(Achievements::IsAchievementUnlocked(Achievements::OwnAllFoodItemsAtOnce));
}

TEST_CASE("What is said about a find fits its name") {
    Game game(TalkScene(""));
    game.RunFrames(1);
    DialogManager::dialogMap = DialogMap();
    Write(
        "item.pickup = Found \\n<big> %a %n! %d\nitem.defaultArticle = a\nitem.Bagel.name = Bagel\nitem.Bagel.description = Warm.\n"
        "item.Soda.name = Soda\nitem.Soda.article = -\nitem.Soda.description = Cold.");
    // %a, %n and %d stand for article, name and description. Bagel has no article of its own and
    // takes the default a; the - of Soda means none. The space after the tag is dropped either
    // way, and the backslash and n stay two characters.
    CHECK(InventoryManager::GetItemPickupText(Get("Bagel")) == "Found \\n<big>a Bagel! Warm.");
    CHECK(InventoryManager::GetItemPickupText(Get("Soda")) == "Found \\n<big>Soda! Cold.");
}
