/*
 * Plays through a small room at a given window size and saves pictures of it, to be judged by eye:
 * nothing is asserted. Look goes from the vending machine to the inventory, the lantern, the finds
 * on the ground and the map, letting seconds pass before each picture so that what it shows has
 * settled.
 */
#include "game/characters/People.h"
#include "engine/graphics/Screen.h"
#include "game/interface/InventoryManager.h"
#include "game/interface/HudController.h"
#include "game/core/PlayerControl.h"
#include "engine/graphics/Camera.h"

static void Look(int w, int h, const char* name) {
    Game game(R"(
- {use: stage/application.template}
- {use: stage/play.template, at: [8, 5]}
- object: Ground
  use: stage/ground.template
  TileMap:
    map: |
      ################
      #..............#
      #....t....t....#
      #..............#
      #..............#
      #......,,......#
      #......,,......#
      #..............#
      ################
- {use: props/vending-machine.template, at: [8, 6.2]}
- {use: props/lamp.template, at: [11, 6]}
- {use: templates/find.template, at: [6, 5], PickupItem: {item: items/Bagel.template}}
- {use: templates/find.template, at: [6, 4], PickupItem: {item: items/GoblinEnergy.template}}
- {use: templates/find.template, at: [10, 4], PickupItem: {item: items/ArmsLordArmor.template}}
)", Engine::Options{.pictures = true, .width = w, .height = h});
    const std::string at = std::string("/tmp/look-") + name + "-";
    // A window wider than high gets 2, any other 0: 1280 by 720 gives 2, 540 by 960 gives 0.
    SaveManager::SetScreenOrientationRaw(w > h ? 2 : 0);
    Screen::SetResolution(w, h, false);
    game.RunSeconds(2);
    // Just below the vending machine at (8, 6.2), and turned up to it, so that Address means the
    // machine.
    MovePlayer({8, 5.2f});
    GameController::playerControl->FaceDirection(PlayerControl::Direction::Up);
    game.RunSeconds(1);
    Screen::SavePicture(at + "0.png");
    GameController::AddMoney(50);
    Address();
    game.RunSeconds(1.5f);
    Screen::SavePicture(at + "1.png");
    Read(game);
    game.RunSeconds(1);
    Address();
    game.RunSeconds(3);
    Screen::SavePicture(at + "2.png");
    // Tells in the output whether a question had come up by then, as the next line answers only if
    // one had.
    MESSAGE("answers " << Answers().size());
    if (!Answers().empty()) Answer(2);
    Read(game);
    game.RunSeconds(1);
    for (const char* each : {"AcornCharm", "StormLantern", "NightmareMap", "RivizGroundSandwich", "PumpkinPie", "NoBindCharm", "MoneyMagnet", "DialogDeck1", "SadMachine"}) InventoryManager::GainItem(InventoryManager::GetItemFromName(each));
    Object::FindAny<HudController>()->ShowInventory();
    game.RunSeconds(2);
    Screen::SavePicture(at + "3.png");
    Object::FindAny<HudController>()->HideInventory();
    GameController::player->EnableLantern(true, false);
    game.RunSeconds(2);
    // The numbers name the pictures and don't follow their order: 6 is taken between 3 and 4.
    Screen::SavePicture(at + "6.png");
    GameController::player->EnableLantern(true, false);
    // Between the finds at (6, 5) and (6, 4), close enough to both for the next picture.
    MovePlayer({6, 4.4f});
    game.RunSeconds(5);
    Screen::SavePicture(at + "4.png");
    Read(game);
    game.RunSeconds(3);
    InventoryManager::GetItemFromName("NightmareMap")->UseItem();
    game.RunSeconds(3);
    Screen::SavePicture(at + "5.png");
    MESSAGE(game.TakeLog());
}
TEST_CASE("look") { Look(1280, 720, "wide"); Look(540, 960, "tall"); }
