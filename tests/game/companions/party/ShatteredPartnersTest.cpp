/*
 * Follows the friends through a death in the broken world and back to the player, then checks who
 * tells the way after the machine. The first test moves the partners to a regain scene, loads the
 * place again and starts that scene by hand. The second loads a party from a saved list and walks
 * into an area.
 */
#include "../../characters/People.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/party/ShatteredPartnerDeathController.h"
#include "game/companions/party/ShatteredPartnerRegainScene.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

// The two friends at the campfire start inactive, and with NoTrigger the scene waits until the
// test calls StartScene.
static const std::string brokenPlace = R"(
- {use: stage/dialog.template}
- {object: Companions, PartnerManager: {partners: [{partnerKey: ExploreFriend, partnerPrefab: people/riviz-companion.template}, {partnerKey: StudentFox, partnerPrefab: people/joxxi.template}]}}
- {object: Deaths, ShatteredPartnerDeathController: {enableOnStart: true}}
- object: Campfire
  at: [20, 0]
  ShatteredPartnerRegainScene: {trigger: NoTrigger, exploreFriend: Riviz, studentFox: Joxxi}
  children:
  - {use: people/riviz.template, active: false}
  - {use: people/joxxi.template, active: false})";

TEST_CASE("In the broken world a death costs the friends, who wait and have less to say each time") {
    Game game(GameScene(brokenPlace));
    game.RunFrames(2);
    CHECK_FALSE(Object::FindAny<ShatteredPartnerRegainScene>());
    // Set before the partners are moved, as the regain scene belongs to the broken world. Before
    // this, no such scene may be found.
    Story::worldShattered = true;
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::AddPartner("StudentFox");
    Object::FindAny<ShatteredPartnerDeathController>()->MovePartnersToRegainScene();
    CHECK(PartnerManager::GetCurrentPartnerNames().empty());

    int regains = 0;
    SUBCASE("the first time") {}
    SUBCASE("the sixth time") { regains = 5; }
    // Stored before the load, so the scene that comes up already finds the count of earlier
    // regains.
    Story::shatteredRegainPartnerTime = regains;
    Scenes::Load("Test");
    game.RunFrames(3);
    const Ref<ShatteredPartnerRegainScene> waiting = Object::FindAny<ShatteredPartnerRegainScene>();
    REQUIRE(waiting);
    waiting->StartScene();
    game.RunSeconds(0.3f);
    // The first time the scene takes control from the player. With five regains behind him he
    // keeps it.
    CHECK(ScenePlayer::PlayerControlEnabled() == (regains > 0));
    game.RunSeconds(1);
    // The long first scene is cut short by calling its ending directly. The sixth time nobody does
    // so, and the friends must have come back by themselves after 1.3 seconds.
    if (regains == 0) waiting->RegainPartners();
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    CHECK(ScenePlayer::PlayerControlEnabled());
    // Counts one regain for the whole party, although two friends come back: 0 becomes 1, and 5
    // becomes 6.
    CHECK(Story::shatteredRegainPartnerTime == regains + 1);
    CHECK(SaveManager::GetInt("ShatteredPartnerRegain.StudentFox") == 0);
}

TEST_CASE("Whoever of them joined first, one of the friends tells the way, and both together if both are there") {
    Game game(TalkScene(R"(
- {object: Companions, PartnerManager: {partners: [{partnerKey: ExploreFriend, partnerPrefab: people/riviz-companion.template}, {partnerKey: StudentFox, partnerPrefab: people/joxxi-companion.template}]}}
- object: WhichWay
  use: world/area.template
  at: [0, 4]
  BoxCollider: {size: [3, 3]}
  PartnerScene: {requiredPartners: [], sceneSubject: AnyPartner}
  ShatteredPostMachinePartnerDirections: {startingDialogKey: shatteredPostMachineDirections})"));
    // Saved before the load below, which makes the party from this list. The order of the names is
    // the order of joining.
    SUBCASE("Joxxi, then Riviz") { SaveManager::SetPartners("StudentFox,ExploreFriend"); }
    SUBCASE("Riviz, then Joxxi") { SaveManager::SetPartners("ExploreFriend,StudentFox"); }
    SUBCASE("Joxxi alone") { SaveManager::SetPartners("StudentFox"); }
    Scenes::Load("Test");
    game.RunFrames(5);
    MovePlayer({0, 4});
    game.RunFrames(5);
    // One line is expected in each of the three cases, so two friends must not each say their own.
    CHECK(Read(game).size() == 1);
}
