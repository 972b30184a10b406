/*
 * Drives the inventory panel as a player would, with injected keys and touches, and checks what is
 * selected, told and used. Bag builds a scene with HUD, dialog and inventory, gives the player his
 * items and offers the helpers through which the tests press, tap and look. Input reaches the
 * panel while frames run, and the panel then changes its selection, shows a text bubble or uses an
 * item, so frames must pass before a result is checked. A Settings slot stands last in the panel,
 * behind the items.
 */
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/hud/InventoryUI.h"

#include "../../characters/Talk.h"
#include "GameScene.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Label.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/hud/InventoryItemUI.h"
#include "game/interface/hud/InventoryVerbBubble.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/SaveManager.h"

namespace {
/// A player with the HUD, who owns these.
class Bag : public Game {
public:
    // The scene has to run before the panel is looked up and items are gained, and again
    // afterwards so that the panel can take them in.
    explicit Bag(const std::vector<std::string>& items, Engine::Options options = {.width = 1280, .height = 720})
        : Game(GameSceneWithDevices("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n"
                                    "- {use: stage/inventory.template, InventoryManager: {inventoryUi: /UI/Hud/Inventory}}"),
               std::move(options)) {
        // Until the window has settled.
        RunSeconds(0.5f);
        panel = Object::FindAny<InventoryUI>();
        for (const std::string& each : items) InventoryManager::GainItem(InventoryManager::GetItemFromName(each));
        RunSeconds(0.2f);
    }
    // The key stays down for two frames before it is let go, so that the game sees it as pressed;
    // the 0.2 seconds after it give the panel time to answer.
    void Press(const std::string& key) {
        Input::InjectKey("keyboard/" + key, true);
        RunFrames(2);
        Input::InjectKey("keyboard/" + key, false);
        RunSeconds(0.2f);
    }
    void Tap(Vector2 place) {
        Input::InjectTouch(1, Touch::Phase::Began, place);
        RunFrames(2);
        Input::InjectTouch(1, Touch::Phase::Ended, place);
        RunFrames(2);
    }
    void TapSlot(size_t slot) { Tap(panel->uiItems[slot]->Get<CanvasRect>()->OnScreen().Center()); }
    /// The name of the one selected item.
    std::string Selected() const {
        // The names are joined, so two slots selected at once would give something like BagelSoda
        // and fail the check, and none selected gives an empty string.
        std::string names;
        for (const Ref<InventoryItemUI>& each : panel->uiItems) names += each->IsSelected() ? each->GetItem()->itemNameKey : "";
        return names;
    }
    static std::string Told() {
        const Ref<TextBubble> bubble = DialogManager::currentTextBubble.As<TextBubble>();
        return bubble ? bubble->GetText() : "";
    }
    bool ShowsVerb() const { return panel->verbBubble->Position().x > 0; }

    Ref<InventoryUI> panel;
};
}

TEST_CASE("Keys open the inventory at either end, go round in it and use what is chosen") {
    Bag game({"Bagel", "Soda", "MirrorCharm"});
    // Three points of health are missing, so the 2 that the bagel heals fit in whole and aren't
    // cut off at the maximum.
    ScenePlayer::player->SetHealthQuiet(ScenePlayer::player->health - 3);
    const int health = ScenePlayer::player->health;
    game.Press("e");
    CHECK(game.Selected() == "Bagel");
    CHECK(game.Told().find("nothing at all in the middle") != std::string::npos);
    CHECK(game.ShowsVerb());
    // The slots form a ring: back from Bagel, the first, lies Settings, the last, and before that
    // MirrorCharm. Two steps forward with e then lead from MirrorCharm over Settings to Bagel
    // again.
    game.Press("q");
    CHECK(game.Selected() == "Settings");
    game.Press("q");
    CHECK(game.Selected() == "MirrorCharm");
    CHECK_FALSE(game.ShowsVerb());
    // What works by itself can't be used.
    game.Press("space");
    CHECK(game.panel->isOpen);
    game.Press("e");
    game.Press("e");
    CHECK(game.Selected() == "Bagel");
    game.Press("space");
    CHECK_FALSE(game.panel->isOpen);
    CHECK(ScenePlayer::player->health == health + 2);
    CHECK_FALSE(InventoryManager::HasItem("Bagel"));
    // The key that used the bagel must not also strike with the sword.
    CHECK_FALSE(ScenePlayer::playerControl->isAttacking);
    game.RunSeconds(1);
    CHECK(game.Told().empty());
}

TEST_CASE("The first tap tells what an item is, the second uses it, and leaving closes the bag") {
    Bag game({"Bagel", "BrokenSlingshot", "NightmareMap"});
    const Ref<HudController> hud = Object::FindAny<HudController>();
    hud->ShowInventory();
    game.RunSeconds(2);
    game.TapSlot(1);
    CHECK(game.Selected() == "BrokenSlingshot");
    // Nobody is there who wants it.
    CHECK_FALSE(game.ShowsVerb());
    // With no verb to offer, the second tap does nothing and the bag stays open, while a second
    // tap on the map in the next slot closes the bag and starts a dialog.
    game.TapSlot(1);
    CHECK(hud->IsShowInventory());
    game.TapSlot(2);
    CHECK(game.Selected() == "NightmareMap");
    game.TapSlot(2);
    CHECK_FALSE(hud->IsShowInventory());
    game.RunSeconds(1);
    CHECK(DialogManager::IsDialogRunning());
    DialogManager::CancelAllDialog();
    game.RunSeconds(3);

    hud->ShowInventory();
    game.RunFrames(3);
    REQUIRE(hud->IsShowInventory());
    // Small steps are allowed: 0.8 away leaves the bag open, but 1.5 more, 2.3 in all, closes it
    // and takes its trigger object away.
    ScenePlayer::player->SetPosition(ScenePlayer::player->Position() + Vector3(0.8f, 0));
    game.RunFrames(3);
    CHECK(hud->IsShowInventory());
    ScenePlayer::player->SetPosition(ScenePlayer::player->Position() + Vector3(1.5f, 0));
    game.RunFrames(3);
    CHECK_FALSE(hud->IsShowInventory());
    CHECK_FALSE(Object::Find("InventoryCloseTrigger"));
}

TEST_CASE("Where the bag can't tell what is in it, nothing in it can be read") {
    Bag game({"Bagel", "NightmareMap"});
    const Ref<HudController> hud = Object::FindAny<HudController>();
    game.panel->SetShouldShowDialog(false);
    hud->ShowInventory();
    game.RunSeconds(2);
    game.TapSlot(0);
    CHECK(game.ShowsVerb());
    game.TapSlot(1);
    CHECK(game.Selected() == "NightmareMap");
    CHECK_FALSE(game.ShowsVerb());
    // The map is read in a dialog, so with dialog switched off a second tap must neither use it
    // nor close the bag. The bagel needs no dialog and kept its verb.
    game.TapSlot(1);
    CHECK(hud->IsShowInventory());
    CHECK_FALSE(DialogManager::IsDialogRunning());
}

TEST_CASE("The bag closes when its owner dies") {
    Bag game({"Bagel"});
    game.Press("e");
    REQUIRE(Object::FindAny<HudController>()->IsShowInventory());
    ScenePlayer::player->TakeDamage(1000);
    CHECK_FALSE(Object::FindAny<HudController>()->IsShowInventory());
}

TEST_CASE("What is chosen in the bag as soon as a scene begins stays chosen") {
    Bag game({"Bagel"});
    Scenes::Load("Test");
    game.RunFrames(3);
    // Loading has built the scene anew, so the panel found by the constructor is no longer the one
    // on the screen.
    game.panel = Object::FindAny<InventoryUI>();
    game.Press("e");
    game.RunSeconds(0.5f);
    CHECK(game.Selected() == "Bagel");
}

TEST_CASE("Who is asked something chooses an answer, not an item of the open bag") {
    Bag game({"Bagel", "Soda"});
    game.Press("e");
    REQUIRE(game.Selected() == "Bagel");
    DialogManager::CancelAllDialog();
    // No option has the id -1, so it tells an unanswered question from Yes, which is 0.
    int answer = -1;
    DialogManager::AddOptionBubble("Jump?", ScenePlayer::player->object, {{"Yes", 0}, {"No", 1}}, Listener<int>([&answer](int id) { answer = id; }));
    game.RunSeconds(2);
    // The same keys that walk through the bag now walk through the options. Two steps end on No,
    // and space must answer with its 1 and leave the bagel uneaten.
    game.Press("e");
    game.Press("e");
    game.Press("space");
    CHECK(answer == 1);
    CHECK(InventoryManager::HasItem("Bagel"));
    CHECK_FALSE(Object::FindAny<HudController>()->IsShowInventory());
}

TEST_CASE("Keys use the item that is seen to be chosen, and no other") {
    Bag game({"Bagel", "Soda"});
    game.Press("e");
    game.RunSeconds(2);
    // The keys chose Bagel and the tap then chose Soda, so space must follow the tap. A selection
    // kept apart for keys and touch would eat the bagel here.
    game.TapSlot(1);
    CHECK(game.Selected() == "Soda");
    game.Press("space");
    CHECK(InventoryManager::HasItem("Bagel"));
    CHECK_FALSE(InventoryManager::HasItem("Soda"));
    game.RunSeconds(1);

    game.Press("e");
    CHECK(game.Selected() == "Bagel");
    // Pumpkin pie is sorted in ahead of the bagel and moves it to another slot. The selection is
    // dropped instead of passing to whatever now lies in the old slot, and space uses nothing.
    InventoryManager::GainItem(InventoryManager::GetItemFromName("PumpkinPie"));
    game.RunFrames(2);
    CHECK(game.Selected().empty());
    game.Press("space");
    CHECK(InventoryManager::HasItems({InventoryManager::GetItemFromName("Bagel"), InventoryManager::GetItemFromName("PumpkinPie")}));
}

TEST_CASE("All that is owned has a place in the panel, however narrow it is") {
    const std::vector<std::string> items(30, "Bagel");
    for (const auto& [width, height, scale] :
         {std::tuple(1280, 720, 1.0f), std::tuple(1920, 1080, 2.0f), std::tuple(1080, 1920, 1.0f), std::tuple(200, 900, 3.0f)}) {
        const int across = width;
        CAPTURE(across);
        Bag game(items, {.width = width, .height = height});
        GameController::SetPlayerHudScale(scale);
        game.RunFrames(1);
        REQUIRE(game.panel->uiItems.size() == game.panel->inventory.size());
        const Rect panel = game.panel->rectTransform->OnScreen();
        const Rect last = game.panel->uiItems.back()->Get<CanvasRect>()->OnScreen();
        CHECK(last.y > panel.y);
        CHECK(game.panel->maxItemsPerRow >= 1);
        if (game.panel->maxItemsPerRow == 1) continue;
        // The last slot of the first row shows whether a full row fits the panel's width; with 8
        // in a row that is slot 7.
        const Rect inRow = game.panel->uiItems[static_cast<size_t>(game.panel->maxItemsPerRow) - 1]->Get<CanvasRect>()->OnScreen();
        CHECK(inRow.x + inRow.width < panel.x + panel.width);
    }
}

TEST_CASE("The player stays in sight under a full bag, and so does what he reads there") {
    const std::vector<std::string> many{"Bagel",      "Soda",         "MirrorCharm", "AcornCharm", "RiceBowl",     "RamenBowl",
                                        "PumpkinPie", "HerbalTea",    "CupOfCoffee", "MachineMap", "NightmareMap", "PainKillers",
                                        "TinLantern", "StormLantern", "MoneyMagnet", "BunThermos", "GoblinEnergy", "SadMachine"};
    for (const auto orientation : {Screen::Orientation::LandscapeLeft, Screen::Orientation::Portrait}) {
        Bag game(many);
        Screen::SetOrientation(orientation);
        game.RunFrames(2);
        GameController::SetPlayerHudScale(2);
        game.Press("e");
        game.RunSeconds(2);
        const float foot = game.panel->Get<CanvasRect>()->OnScreen().y;
        // Since y grows upwards, foot is the panel's lower edge, and a point 1.2 above the
        // player's position must come out below it. The text has to fit between there and the
        // bottom of the window.
        CHECK(SceneCamera::mainCamera->WorldToScreen(ScenePlayer::player->Position() + Vector3(0, 1.2f, 0)).y < foot);
        const Rect told = DialogManager::currentTextBubble.As<TextBubble>()->OnScreen();
        CHECK(told.y + told.height <= foot);
        CHECK(told.y >= 0);
    }
}

TEST_CASE("What the bag tells lies beside hearts and money") {
    Bag game({"Bagel"}, {.width = 1280, .height = 720});
    game.Press("e");
    game.RunSeconds(2);
    const Rect told = DialogManager::currentTextBubble.As<TextBubble>()->OnScreen(), hearts = GameController::hudController->OnScreen();
    // An empty rectangle could pass the next check without proving anything.
    REQUIRE(hearts.width > 0);
    // Lying to the right, above or below is enough for two rectangles to be apart. Left isn't
    // asked for, since the hearts stand in the left corner.
    CHECK((told.x >= hearts.x + hearts.width || told.y >= hearts.y + hearts.height || told.y + told.height <= hearts.y));
}

TEST_CASE("The sword tells how good it has become") {
    Bag game({"AliceSword"});
    const auto tell = [&] {
        game.panel->RespaceInventory();
        game.RunFrames(1);
        return game.panel->uiItems.front()->GetSwordDescription();
    };
    CHECK(tell().empty());
    InventoryManager::GainItem(InventoryManager::GetItemFromName("LongHilt"));
    // A value is told once it has been raised: the bare sword says nothing, the hilt adds Reach,
    // and the whetstone puts Strength ahead of it though it came later.
    CHECK(tell() == " Reach 2");
    InventoryManager::GainItem(InventoryManager::GetItemFromName("Whetstone"));
    CHECK(tell() == " Strength 2, Reach 2");
    CHECK(game.panel->uiItems.front()->swordDamageText->text == "2");
}

TEST_CASE("How the bag opens is told until the player has opened it") {
    Bag game({"Bagel"});
    const Ref<HudController> hud = Object::FindAny<HudController>();
    CHECK(hud->openInventoryTutorialInstance);
    InventoryManager::LooseItem(InventoryManager::GetItemFromName("AliceSword"));
    InventoryManager::LooseItem(InventoryManager::GetItemFromName("Bagel"));
    // Losing the items takes the hint away, but doesn't count as having learnt it: the save still
    // waits for a first item until the bag has been opened.
    CHECK_FALSE(hud->openInventoryTutorialInstance);
    CHECK(SaveManager::IsFirstInventoryItem());
    hud->firstItemInInventory = true;
    InventoryManager::GainItem(InventoryManager::GetItemFromName("Bagel"));
    hud->ShowInventory();
    CHECK_FALSE(hud->openInventoryTutorialInstance);
    CHECK_FALSE(SaveManager::IsFirstInventoryItem());
}
