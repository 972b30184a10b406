/*
 * Plays the river scene and checks the bridge, the trolls, the ways in and the mirror image in the
 * water. Play's constructor loads the scene and removes its enemies; a test that needs a story
 * flag or a spawn point sets it and then loads the scene again. After that the hero is placed or
 * walked for some frames, and the outcome is read from positions, saved numbers and the objects
 * found.
 */
#include "Play.h"
#include "game/characters/Talk.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/world/scenery/Reflection.h"

TEST_CASE("Once nobody bites any more one may jump off the bridge, and a friend comes after") {
    Play play("River");
    // With all who live there, but for Riviz: after the game she comes along, even if he never met her here.
    Story::postGame = true;
    // Play's constructor destroyed the enemies of its own load. This second one builds the scene
    // anew with the flag set, so that the first try at the ledge happens while somebody can still
    // bite.
    Scenes::Load("River");
    play.RunFrames(5);
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnCurrentPartners();
    const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
    const Vector3 ledge = Object::Find("Ledge")->Position(), sand = Object::Find("UnderTheBridge")->Position();
    play.PutHero(ledge + Vector3(0, 1.5f));
    play.Hold("s", 0.5f);
    // Half a second of walking down from 1.5 above the ledge must leave him more than 0.5 above
    // it: he is held back, and nobody even asks him.
    CHECK(play.Hero().y > ledge.y + 0.5f);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // Those who are still to come, too.
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>(true)) each->object->Destroy();
    play.RunSeconds(1);
    play.Hold("s", 0.5f);
    Read(play);
    SUBCASE("or not") {
        Answer(1);
        play.RunSeconds(1);
        play.Hold("w", 0.4f);
        CHECK(play.Hero().y > ledge.y + 0.5f);
        return;
    }
    Answer(0);
    play.RunSeconds(8);
    CHECK(play.Hero().y == doctest::Approx(sand.y));
    CHECK(Distance(riviz->Position(), play.Hero()) < 4);
    play.Hold("d", 0.5f);
    CHECK(play.Hero().x > sand.x + 1);
}

TEST_CASE("A friend who is afraid of heights doesn't jump off the bridge, and comes another way") {
    Play play("River");
    Story::rivizBridgeScene = true;
    Scenes::Load("River");
    play.RunFrames(5);
    Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
    PartnerManager::AddPartner("StudentFox");
    PartnerManager::SpawnCurrentPartners();
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>(true)) each->object->Destroy();
    const Ref<Object> joxxi = PartnerManager::GetPartnerObject("StudentFox");
    REQUIRE(joxxi);
    const Vector3 ledge = Object::Find("Ledge")->Position(), sand = Object::Find("UnderTheBridge")->Position();
    play.PutHero(ledge + Vector3(0, 1.5f));
    PartnerManager::JumpPartnersImmediately(ledge, 2);
    play.RunSeconds(1);
    play.Hold("s", 0.5f);
    Read(play);
    Answer(0);
    play.RunSeconds(8);
    CHECK(play.Hero().y == doctest::Approx(sand.y));
    // Eight seconds after the answer he is down on the sand, while she may be no more than 1 below
    // the ledge. Her own arrival is checked only after he has walked on for four seconds.
    CHECK(joxxi->Position().y > ledge.y - 1);
    play.Hold("d", 4);
    CHECK(joxxi->Position().y == doctest::Approx(sand.y).epsilon(0.1));
    CHECK(Distance(joxxi->Position(), play.Hero()) < 5);
}

TEST_CASE("Whoever walks past the troll on the second bridge finds him on the far bank another day") {
    Play play("River");
    REQUIRE(Object::Find("BridgeTroll"));
    play.PutHero({55.5f, 37});
    play.RunSeconds(0.5f);
    play.WalkTo({55.5f, 45}, 300);
    CHECK(SaveManager::GetInt("npc.BridgeTroll.RanPast") == 1);
    SaveManager::IncrementTimePeriod();
    Scenes::Load("River");
    play.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("BridgeTroll"));
    REQUIRE(Object::Find("BridgelessTroll"));
    // He is big enough to hide whoever wakes there.
    CHECK(Distance(Object::Find("BridgelessTroll")->Position(), Object::Find("RiverRest")->Position()) > 2);
}

TEST_CASE("Whoever comes over the second bridge from beyond it has no troll to walk past") {
    // doctest runs the whole test once for each SUBCASE, so every start gets a fresh Play. All
    // three lie above y 44, so the walk goes the other way than in the test before.
    Play play("River");
    SUBCASE("from the woods") { play.PutHero({55.5f, 53}); }
    SUBCASE("after a night on the bank") { play.PutHero({54.5f, 50.5f}); }
    SUBCASE("from the caravan") { play.PutHero({60, 48}); }
    play.WalkTo({55.5f, 44}, 300);
    CHECK_FALSE(Object::Find("BridgeTroll"));
    CHECK(SaveManager::GetInt("npc.BridgeTroll.RanPast") == 0);
}

TEST_CASE("Whoever tries his sword where he comes in stays there") {
    Play play("River");
    for (const char* way : {"RiverSouth", "RiverEast", "RiverNorth"}) {
        CAPTURE(std::string(way));
        SaveManager::SetSpawnPointByName(way);
        Scenes::Load("River");
        play.RunSeconds(1.5f);
        play.RemoveEnemies();
        for (int blow = 0; blow < 6; ++blow) {
            play.Tap("space");
            play.RunSeconds(0.5f);
        }
        CHECK(Scenes::ActiveName() == "River");
        // While a way out has only begun, the active scene is still River, so its name alone would
        // miss a blow that carried him into an exit.
        CHECK_FALSE(GameController::IsLeaving());
    }
}

TEST_CASE("The river mirrors whoever stands on its bank") {
    Play play("River");
    const auto isMirrored = [&](Vector2 place) {
        play.PutHero(place);
        // PutHero has run two frames by now, which gives the mirror image time to come or go.
        return static_cast<bool>(ScenePlayer::player->object->GetBelow<Reflection>());
    };
    CHECK(isMirrored({58.5f, 46.4f}));
    CHECK_FALSE(isMirrored({58.5f, 52}));
    CHECK_FALSE(Object::Find("River")->Child("Reflection"));
}
