/*
 * Tests how companions named in the save are brought into the scene, kept near the player, sent
 * along paths and made to speak in areas. A scene text supplies two switched-off originals and a
 * manager that knows them by key. Each case then writes the list of companions into the save,
 * moves the player and asks the manager for the characters. The manager works through static
 * calls, so the cases pass no manager object around and see its effects in the save, in positions
 * and in the queued dialogs.
 */
#include "game/characters/party/PartnerManager.h"

#include "../../characters/People.h"
#include "game/characters/party/PartnerScene.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/companions/party/PartnerSceneInteractive.h"

namespace {

// The originals lie under an inactive object and serve as models for the companions, so they don't
// act in the scene themselves. Lamp is listed in addToPartners and is looked for later as a child
// of the fox.
const std::string Party = R"(
- object: Originals
  active: false
  children:
  - {object: Fox, use: people/joxxi-companion.template, StudentFox: {useNoticeEffect: false}}
  - {object: Explorer, ExploreFriend: {useNoticeEffect: false}}
- {object: Lamp}
- {object: Party, PartnerManager: {partners: [{partnerKey: StudentFox, partnerPrefab: /Originals/Fox}, {partnerKey: ExploreFriend, partnerPrefab: /Originals/Explorer}], addToPartners: [/Lamp]}}
)";

std::vector<std::string> Names() {
    std::vector<std::string> names;
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) names.push_back(each->GetCharacterName());
    return names;
}
}

TEST_CASE("The save's companions stand around the player, each at his own distance") {
    Game game(TalkScene(Party));
    game.RunFrames(2);
    CHECK(Names().empty());
    // An empty entry and an unknown name in the list must neither stop the others from coming nor
    // appear as companions.
    SaveManager::SetPartners("StudentFox,,Nobody,ExploreFriend");
    MovePlayer({10, 0});
    CHECK(Names() == std::vector<std::string>{"StudentFox", "ExploreFriend"});
    const Ref<NPC> fox = PartnerManager::GetCurrentPartnerNPC("StudentFox"), explorer = PartnerManager::GetCurrentPartnerNPC("ExploreFriend");
    // They stand half a unit above the player, the fox half a unit to his right and the explorer
    // half a unit to his left.
    CHECK(fox->Position() == Vector3(10.5f, 0.5f));
    CHECK(explorer->Position() == Vector3(9.5f, 0.5f));
    CHECK(fox->object->Child("Lamp"));
    CHECK(explorer->trailPosition == 5);
    // The fox comes first in the save but has the larger trail position, so the order of the list
    // doesn't decide it.
    CHECK(fox->trailPosition == 10);
    // Spaces around a key are ignored.
    CHECK(PartnerManager::IsCurrentPartner(" ExploreFriend "));

    SUBCASE("one joins only once") {
        PartnerManager::AddPartner("StudentFox");
        // The text is unchanged, down to the empty entry and the unknown name, so adding somebody
        // who is already there doesn't rewrite the list.
        CHECK(SaveManager::GetPartners() == "StudentFox,,Nobody,ExploreFriend");
    }
    SUBCASE("one leaves") {
        PartnerManager::RemovePartner("StudentFox");
        // Removing does rewrite the list: the empty entry and the unknown name go along with the
        // fox.
        CHECK(SaveManager::GetPartners() == "ExploreFriend");
        // Leaving the list doesn't destroy the character at once; he is still in the scene.
        CHECK(fox);
    }
    SUBCASE("one who was taken away comes back") {
        PartnerManager::DestroyPartnerObjects();
        CHECK_FALSE(fox);
        // Asking for the companions creates those who are listed but have no object. The old Ref
        // to the fox stays empty.
        CHECK(Names().size() == 2);
    }
    SUBCASE("they go where the player is taken, but stay close") {
        fox->SetPosition(Vector3(15, 0));
        MovePlayer({110, 0});
        // The place passed in is where the player stood before. The fox was 5 units to its right,
        // which is cut to the limit of 2, giving 110 + 2 = 112. The explorer's offset of (-0.5,
        // 0.5) is within the limit and is kept, giving (109.5, 0.5).
        PartnerManager::JumpPartnersImmediately({10, 0}, 2);
        CHECK(fox->Position() == Vector3(112, 0));
        CHECK(explorer->Position() == Vector3(109.5f, 0.5f));
    }
    SUBCASE("they come down after him") {
        // Joxxi dares to only once she belongs here.
        SaveManager::SetInt("JoxxiShowMachine1", 7);
        PartnerManager::HandlePlayerJumpDown({10, 0}, false);
        PartnerManager::HandlePlayerLand({10, -20});
        CHECK(fox->Position() == Vector3(9.25f, 25));
        // The landing place is 0.75 to the side of the player's and 0.75 above it: 10 + 0.75 and
        // -20 + 0.75. The fox is already set high above his own side, at x 10 - 0.75.
        CHECK(explorer->jumpDownTarget->Position() == Vector3(10.75f, -19.25f));
        // Held separately because landing has to destroy the target object, and the Ref then shows
        // whether it did.
        const Ref<Object> mark = fox->jumpDownTarget;
        fox->FinishLand();
        CHECK(fox->IsFollowing());
        CHECK_FALSE(mark);
    }
}

TEST_CASE("A companion who stops in another steps aside, even if the player is some way ahead") {
    Game game(TalkScene(Party));
    game.RunFrames(2);
    SaveManager::SetPartners("ExploreFriend,StudentFox");
    MovePlayer({10, 0});
    REQUIRE(Names().size() == 2);
    // Moves the player 120 * 0.09 = 10.8 units in small steps, so that the companions follow him
    // on foot.
    for (int i = 0; i < 120; ++i) {
        ScenePlayer::player->SetPosition(ScenePlayer::player->Position() + Vector3(0.09f, 0));
        game.RunFrames(1);
    }
    game.RunSeconds(2);
    const Ref<NPC> fox = PartnerManager::GetCurrentPartnerNPC("StudentFox"), explorer = PartnerManager::GetCurrentPartnerNPC("ExploreFriend");
    // The case is only worth something if the fox has stopped away from the player. Otherwise it
    // would not show that stepping aside works without his being near.
    REQUIRE_FALSE(fox->nearPlayer);
    explorer->SetPosition(fox->Position() + Vector3(0.1f, 0.2f));
    game.RunSeconds(2);
    CHECK(std::abs(fox->Position().x - explorer->Position().x) > 0.85f);
}

TEST_CASE("Joxxi walks where she is sent, and then back to the player") {
    Game game(TalkScene(Party + R"(
- object: ToTheLift
  WaypointNodeSet: {}
  WaypointNodePath: {nodeSet: ., startNode: Road, destination: Lift}
  children:
  - {object: Road, at: [4, 0], WaypointNode: {linkedNodes: [../Lift]}}
  - {object: Lift, at: [8, 0], WaypointNode: {linkedNodes: [../Road]}}
)"));
    game.RunFrames(2);
    SaveManager::SetPartners("StudentFox");
    MovePlayer({0, 0});
    const Ref<NPC> fox = PartnerManager::GetCurrentPartnerNPCs().at(0);
    game.RunSeconds(0.5f);
    PartnerManager::PartnersFollowPath(Object::Find("ToTheLift")->Get<WaypointNodePath>());
    game.RunSeconds(10);
    // The lift is at 8 and the player is still at 0, so he has to stay where he was sent and not
    // turn back by himself.
    CHECK(fox->Position().x > 7);
    PartnerManager::PartnersFollowPlayer();
    game.RunSeconds(5);
    CHECK(fox->Position().x < 5);
}

TEST_CASE("A companion says in an area what he has to say there") {
    Game game(TalkScene(Party + R"(
- object: Lookout
  at: [20, 0]
  layer: Area
  BoxCollider: {isTrigger: true, size: [4, 4]}
  NpcScene: {startingDialogKey: view, trigger: NoTrigger}
  PartnerScene: {sceneSubject: AnyPartner, showIfValues: [{key: Dark, value: 1, useOperator: NotEquals}]}
)"));
    // Only the fox has words for this point. He is the one heard, although the save names the
    // explorer first.
    Write("npc.StudentFox.dialogPoint.view.1 = High.");
    game.RunFrames(2);
    PartnerScene& view = Find<PartnerScene>("Lookout");
    SaveManager::SetPartners("ExploreFriend,StudentFox");
    SUBCASE("on entering") {
        MovePlayer({20, 0});
        game.RunFrames(5);
        CHECK(Heard(game) == "Fox: High.");
    }
    SUBCASE("unless something is missing") {
        SUBCASE("a value") { SaveManager::SetInt("Dark", 1); }
        // The fox and his line are still there, yet the scene stays silent without the explorer.
        SUBCASE("a companion") { SaveManager::SetPartners("StudentFox"); }
        SUBCASE("an absence") { view.cantHavePartners = {PartnerScene::RequiredPartners::StudentFox}; }
        MovePlayer({20, 0});
        game.RunFrames(5);
        CHECK_FALSE(DialogManager::IsDialogQueued());
    }
    SUBCASE("when he is asked there") {
        view.sceneTrigger = PartnerScene::SceneTrigger::OnInteractInside;
        CHECK_FALSE(PartnerManager::GetActivePartnerScene("StudentFox"));
        MovePlayer({20, 0});
        game.RunFrames(5);
        CHECK(PartnerManager::GetActivePartnerScene("StudentFox") == view.GetScene());
        view.priority = -999;
        CHECK_FALSE(PartnerManager::GetActivePartnerScene("StudentFox"));
        // Puts the priority back before the player leaves, so that the last check depends on his
        // leaving alone.
        view.priority = 0;
        MovePlayer({0, 0});
        game.RunFrames(5);
        CHECK_FALSE(PartnerManager::GetActivePartnerScene("StudentFox"));
    }
    SUBCASE("when the player stays") {
        view.playAutomaticallyIfIdleFor = 3;
        // With no trigger left, only the idle time can start the scene. It is silent after 2.8
        // seconds and has begun after 3.2, on either side of the 3 that are set.
        view.sceneTrigger = PartnerScene::SceneTrigger::None;
        MovePlayer({20, 0});
        game.RunSeconds(2.8f);
        CHECK_FALSE(DialogManager::IsDialogQueued());
        game.RunSeconds(0.4f);
        CHECK(Heard(game) == "Fox: High.");
    }
}
