/*
 * Uses the machine from the bag three times at the same spot in the cave. The first two times it
 * comes out, takes control from the player and says a line of its own; the third time it neither
 * appears nor stops him.
 */
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/world/Play.h"

TEST_CASE("The machine in the bag says what it thinks of a place, and has soon said all") {
    Play game("MachineCave");
    InventoryManager::GainItem(InventoryManager::GetItemFromName("SadMachine"));
    // By then the cave's roof has come down.
    Story::joxxiMachine = JoxxiMachine::JoxxiTravels;
    Scenes::Load("MachineCave");
    game.RunSeconds(1);
    game.RemoveEnemies();
    // Its chair lies before the place where it stood.
    game.PutHero(Object::Find("BrokenCaveCorner")->Position() - Vector3(3, 3));
    game.RunSeconds(0.5f);
    CHECK(PartnerManager::IsCurrentPartner("SadMachine"));
    for (int talk = 1; talk <= 3; ++talk) {
        INFO(talk);
        InventoryManager::GetItemFromName("SadMachine")->UseItem();
        // The third time there is only its hum.
        CHECK(ScenePlayer::PlayerControlEnabled() == (talk == 3));
        game.RunSeconds(1);
        CHECK(PartnerManager::GetSadMachinePartnerObject()->IsActiveInScene() == (talk < 3));
        game.RunSeconds(1.5f);
        game.Listen();
        game.RunSeconds(3);
        // There are lines for two talks only: talk 1 gives bagCave1 and talk 2 gives bagCave2. At
        // talk 3 the name asked for is still bagCave2, because that stays the last one said.
        CHECK(PartnerManager::GetSadMachinePartner()->HasSaidDialogLine(talk < 3 ? "bagCave" + std::to_string(talk) : "bagCave2"));
        CHECK(ScenePlayer::PlayerControlEnabled());
    }
}
