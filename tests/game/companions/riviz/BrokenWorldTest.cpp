/*
 * Plays Riviz's and Joxxi's paths through the broken world and after it: the fight with the blob,
 * the gate, the sealed door, the ropes, home and the roofs. Nearly every test follows one pattern:
 * build a scene with a party, set story values, load the scene again so that it is set up by them,
 * then talk, answer and compare. The same Riviz appears under several object names, such as
 * RivizRunsIn, RivizStillThere and RivizsHost, and many checks are about which of them is there.
 */
#include "../../characters/People.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/riviz/ForceExploreFriendPartnerSpawn.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/SurrealBlob.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

namespace {

// Begins and ends with a line break, so the tests can append further objects to it directly.
const std::string Party = R"(
- object: Party
  PartnerManager:
    partners: [{partnerKey: ExploreFriend, partnerPrefab: people/riviz-companion.template}, {partnerKey: StudentFox, partnerPrefab: people/joxxi.template}]
)";

/// A game in which Riviz was lost.
void Lose() {
    // To be called once the game exists and before the load or frames that depend on it.
    Story::rivizLostInWoods = true;
    Story::rivizKnowsName = true;
}
}

TEST_CASE("Riviz leaps at the blob, falls out of it, and joins whoever wants her") {
    Game game(TalkScene(Party + "- {use: people/riviz-and-the-blob.template, at: [0, 4]}"));
    Lose();
    Scenes::Load("Test");
    game.RunFrames(5);
    const Ref<SurrealBlob> blob = Object::FindAny<SurrealBlob>();
    // Plenty of health, so that the player outlasts the time spent beside the blob while her scene
    // runs.
    ScenePlayer::player->health = 99;
    // The hit takes the blob from 11 to 10, and that must be enough to start her scene.
    blob->health = 11;
    blob->TakeDamage(1);
    REQUIRE(blob->rivizSceneTriggered);
    // The blob can't be hit while her scene runs, so becoming hittable again marks its end. The
    // loop gives up after 800 frames, and the check below then fails.
    for (int i = 0; i < 400 && !blob->hittable; ++i) game.RunFrames(2);
    REQUIRE(blob->hittable);
    CHECK_FALSE(blob->exploreFriend->object->IsActive());
    // She falls out wherever he has lured it.
    blob->SetPosition(Vector2(-6, 7));
    // Killed only after it was moved, because she has to appear within one unit of where it dies.
    blob->Kill();
    game.RunSeconds(3);
    ExploreFriend& riviz = Find<ExploreFriend>("RivizRunsIn");
    CHECK(Distance(riviz.Position(), Vector3(-6, 7)) < 1);
    CHECK(ScenePlayer::PlayerControlEnabled());
    Read(game);
    CHECK(riviz.HasSaidDialogLine("surrealMonsterFight3"));
    CHECK_MESSAGE(riviz.CanGiveItem(InventoryManager::GetItemFromName("RivizGroundSandwich")), "nobody eats her lunch beside her");
    // Exactly one key may lie there, close enough to her to be noticed.
    REQUIRE(Object::FindAll<PickupItem>().size() == 1);
    CHECK(Distance(Object::Find("KeyBesideRiviz")->Position(), riviz.Position()) < 1.5f);
    // Her question may come after further talks, so up to three more are tried until there are
    // answers to choose from.
    for (int i = 0; i < 3 && Answers().empty(); ++i) {
        riviz.OnInteract();
        Read(game);
    }
    REQUIRE(Answers().size() == 2);
    // The order of the answers changes between her two questions: at first the second one is the
    // yes, and when she asks again the first one is. So 1 joins in the first case and refuses in
    // the last.
    bool joins = true;
    SUBCASE("at once") { Answer(1); }
    SUBCASE("when she asks again") {
        Answer(0);
        Read(game);
        CHECK_FALSE(Story::befriendedRiviz);
        riviz.OnInteract();
        Read(game);
        Answer(0);
    }
    SUBCASE("or not") {
        joins = false;
        Answer(0);
        Read(game);
        riviz.OnInteract();
        Read(game);
        Answer(1);
    }
    // Each case leaves its last answer unread, so that this counts just the lines that follow it:
    // two if she joins, one if she doesn't.
    CHECK(Read(game).size() == (joins ? 2 : 1));
    CHECK(Story::befriendedRiviz == joins);
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend") == joins);
    // The key can be had whatever she was told, so a refusal doesn't keep the player from the
    // gate.
    Object::Find("KeyBesideRiviz")->Get<PickupItem>()->Collect();
    game.RunSeconds(3);
    CHECK(InventoryManager::HasItem("SurrealNeonCityKey"));
    // Without her there is nobody whose following could be measured.
    if (!joins) return;
    MovePlayer({9, -4});
    game.RunSeconds(4);
    CHECK(Distance(PartnerManager::GetPartnerObject("ExploreFriend")->Position(), ScenePlayer::player->Position()) < 6);
}

TEST_CASE("Whoever took Riviz along without the gate's key gets one from the blob when he comes back") {
    Game game(TalkScene(Party + "- {use: people/riviz-and-the-blob.template, at: [0, 4]}"));
    Lose();
    // She counts as having joined, but the inventory was given no key, and that is the case in
    // which the blob must still leave one.
    Story::rivizJoinedPostBlob = true;
    Scenes::Load("Test");
    game.RunFrames(5);
    Object::FindAny<SurrealBlob>()->Kill();
    game.RunSeconds(1);
    CHECK(Object::FindAll<PickupItem>().size() == 1);
}

TEST_CASE("Whoever left Riviz beside the gate finds her there, and may still take her along") {
    Game game(TalkScene(Party + "- {use: people/riviz-and-the-blob.template, at: [0, 6]}\n- {use: items/SurrealNeonCityKey.template}"));
    Lose();
    game.RunFrames(2);
    // With the key in the inventory before the load, the blob must be gone and Riviz must wait by
    // the gate.
    InventoryManager::GainItem(Object::Find("SurrealNeonCityKey")->Get<Item>());
    Scenes::Load("Test");
    game.RunFrames(5);
    CHECK_FALSE(Object::FindAny<SurrealBlob>());
    ExploreFriend& riviz = Find<ExploreFriend>("RivizStillThere");
    MovePlayer(riviz.Position() - Vector3(0, 1.2f));
    const Ref<Item> lunch = InventoryManager::GetItemFromName("RivizGroundSandwich");
    // Tells whether the case ends with a sandwich, which also decides whether the achievement is
    // expected. Asking her alone must not unlock it.
    bool bringsLunch = true;
    SUBCASE("by asking her") {
        bringsLunch = false;
        riviz.OnInteract();
    }
    SUBCASE("by a sandwich") {}
    SUBCASE("by a sandwich, after a no") {
        // Refuses her first. The no must not stop her from taking the sandwich afterwards.
        riviz.OnInteract();
        Read(game);
        Answer(0);
        Read(game);
        game.RunSeconds(1);
    }
    if (bringsLunch) {
        REQUIRE(riviz.CanGiveItem(lunch));
        riviz.OnGiveItem(lunch);
    }
    // Compared before the talk is read, so the achievement comes with the gift and doesn't wait
    // for her answer.
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GiveRivizSandwichAtEndgame) == bringsLunch);
    Read(game);
    // All three cases have led to the same question, where the second answer takes her along.
    Answer(1);
    Read(game);
    game.RunFrames(2);
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    MovePlayer({9, -4});
    ScenePlayer::playerControl->ClearPlayerTrail();
    game.RunSeconds(4);
    CHECK(Distance(PartnerManager::GetPartnerObject("ExploreFriend")->Position(), ScenePlayer::player->Position()) < 6);
}

TEST_CASE("The companions stay at the sealed door for good, and are there when one comes back") {
    std::string partners;
    const char* point = nullptr;
    SUBCASE("both") { partners = "ExploreFriend,StudentFox", point = "sealedDoorRivizJoxxi_blind"; }
    SUBCASE("Riviz") { partners = "ExploreFriend", point = "sealedDoorRiviz_blind"; }
    bool isRivizThere = false;
    SUBCASE("Joxxi") { partners = "StudentFox", point = "sealedDoorJoxxi_blind"; }
    SUBCASE("Joxxi, after Riviz") { partners = "StudentFox", point = "sealedDoorJoxxi_blind", isRivizThere = true; }
    Game game(TalkScene(Party + "- {use: people/sealed-door-goodbye.template, at: [0, 8]}"));
    // Stands for an earlier visit on which Riviz stayed behind. Joxxi then comes alone, and must
    // say the same goodbye as without her.
    Story::rivizAtSealedDoor = isRivizThere;
    // Saved before the load, so the partners are there when the goodbye starts.
    SaveManager::SetPartners(partners);
    Scenes::Load("Test");
    game.RunFrames(5);
    MovePlayer({0, 8});
    PartnerManager::JumpPartnersImmediately({0, 0});
    game.RunFrames(5);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    // The key names the speaker and the point. When both are there Riviz speaks, which gives
    // npc.ExploreFriend.said.sealedDoorRivizJoxxi_blind. Joxxi is the speaker only when she comes
    // alone.
    CHECK(SaveManager::GetInt((partners == "StudentFox" ? "npc.StudentFox.said." : "npc.ExploreFriend.said.") + std::string(point)) == 1);
    Read(game);
    game.RunSeconds(5);
    CHECK(ScenePlayer::PlayerControlEnabled());
    // Both the control and the empty party are checked after the talk has been read and five more
    // seconds have passed, since the friends stay here and stop being partners.
    CHECK(PartnerManager::GetCurrentPartnerNames().empty());
    game.RunSeconds(4);
    for (const char* each : {"Riviz", "Joxxi"}) {
        // Out of the way that leads to the door.
        const Ref<Object> who = Object::Find(each);
        // A friend who wasn't brought along needn't be in the scene.
        if (!who) continue;
        CHECK(std::abs(who->Position().x) > 1.2f);
        // With Riviz there from before, the test looks just at where they stand and not at what
        // they say.
        if (isRivizThere) continue;
        // He is told why they stand there, not what they chatted about on the way.
        who->Get<NPC>()->OnInteract();
        Read(game);
        CHECK(who->Get<NPC>()->HasSaidDialogLine("sealedDoorWait1"));
    }
    // Derived from the saved list: "ExploreFriend,StudentFox" starts with Explore and ends with
    // Fox, so both are befriended, while a single name fits one of the two checks.
    CHECK(Story::befriendedRiviz == partners.starts_with("Explore"));
    CHECK(Story::befriendedJoxxi == partners.ends_with("Fox"));

    Scenes::Load("Test");
    game.RunFrames(5);
    // After a new load she has to be found exactly when the story says that she stays at the door.
    // Where Joxxi came alone, the test ends here.
    CHECK(static_cast<bool>(Object::FindAny<ExploreFriend>()) == Story::rivizAtSealedDoor);
    if (!Story::rivizAtSealedDoor) return;
    CHECK(Object::FindAny<ExploreFriend>()->sandwichContext == "beforeId");
    // Waiting there, she has one line for each talk, on the second as on the first.
    for (int talk = 0; talk < 2; ++talk) {
        Object::FindAny<ExploreFriend>()->OnInteract();
        CHECK(Read(game).size() == 1);
        game.RunSeconds(1);
    }
    const Ref<Item> lunch = InventoryManager::GetItemFromName("RivizGroundSandwich");
    REQUIRE(Object::FindAny<ExploreFriend>()->CanGiveItem(lunch));
    Object::FindAny<ExploreFriend>()->OnGiveItem(lunch);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GiveRivizSandwichAtEndgame));

    // After the story they are somewhere else.
    Story::postGame = true;
    Scenes::Load("Test");
    game.RunFrames(5);
    // The end of the story overrides the door, although its flag is still set.
    CHECK_FALSE(Object::FindAny<ExploreFriend>());
}

TEST_CASE("Riviz is at home only while she is nowhere else") {
    bool isHome = false;
    // Holds the saved value that puts her somewhere else. Null together with a false isHome means
    // that she travels with the player, which is saved in the partner list and not as a number.
    const char* elsewhere = nullptr;
    SUBCASE("left alone") { isHome = true; }
    SUBCASE("with the player") {}
    SUBCASE("waiting after a death") { elsewhere = "ShatteredPartnerRegain.ExploreFriend"; }
    SUBCASE("in ropes") { elsewhere = "KilledByBunWithRiviz"; }
    SUBCASE("at the sealed door") { elsewhere = "ExploreFriendAtSealedDoor"; }
    Game game(TalkScene(Party + "- {use: people/riviz-at-home.template, at: [5, 5]}"));
    Lose();
    if (!isHome && !elsewhere) SaveManager::SetPartners("ExploreFriend");
    if (elsewhere) SaveManager::SetInt(elsewhere, 1);
    Scenes::Load("Test");
    game.RunFrames(5);
    // The host is expected in the one case in which none of the other places has her.
    CHECK(static_cast<bool>(Object::Find("RivizsHost")) == isHome);
}

TEST_CASE("Riviz jumps down from the roofs after the game, and a warp may bring her along") {
    Game game(
        TalkScene(Party + "- {use: people/riviz-after-the-game.template, at: [2, 6]}\n- {object: Portal, at: [-9, 0], ForceExploreFriendPartnerSpawn: {}}"));
    Story::postGame = true;
    Story::rivizKnowsName = true;
    // A death has parted them.
    SaveManager::SetInt("PartnerRegain.ExploreFriend", 1);
    Scenes::Load("Test");
    game.RunFrames(5);
    SUBCASE("from the roofs") {
        ExploreFriend& riviz = Find<ExploreFriend>("RivizOnTheRoofs");
        // On the roofs she belongs to layer 1. After the jump she must be on layer 0 and below 3,
        // well under the height of 6 at which her template was placed.
        CHECK(riviz.currentEntityLayer == 1);
        riviz.OnInteract();
        Read(game);
        Answer(0);
        Read(game);
        game.RunSeconds(4);
        CHECK(riviz.isPartner);
        CHECK(riviz.currentEntityLayer == 0);
        CHECK(riviz.Position().y < 3);
        // Joining has to clear the mark left by the death, or she would count as waiting elsewhere
        // while she is with the player.
        CHECK(SaveManager::GetInt("PartnerRegain.ExploreFriend") == 0);

        // Sent away and asked again, she comes along at once from where she stands.
        for (const bool comes : {false, true}) {
            riviz.OnInteract();
            Read(game);
            Answer(0);
            game.RunFrames(3);
            // The first answer sends her away in one round and brings her back in the next. It is
            // checked after three frames, before the talk is read, so the change must not wait for
            // her last line.
            CHECK(riviz.isPartner == comes);
            Read(game);
        }
    }
    SUBCASE("by a warp, once") {
        // The second warp finds her already in the party. It must neither add her name to the list
        // again nor make a second object.
        for (int i = 0; i < 2; ++i) {
            Object::Find("Portal")->Get<ForceExploreFriendPartnerSpawn>()->SpawnPlayer();
            game.RunFrames(2);
            CHECK(SaveManager::GetPartners() == "ExploreFriend");
            CHECK(PartnerManager::GetCurrentPartnerObjects().size() == 1);
        }
    }
}

TEST_CASE("Riviz out of the ropes is the companion, and no longer the one who sat there") {
    Game game(TalkScene(Party + "- {use: people/riviz-tied-up.template, at: [1, 1]}"));
    Story::killedByBunWithRiviz = true;
    game.RunFrames(3);
    Find<>("RivizInRopes").OnInteract();
    Read(game);
    game.RunFrames(3);
    // The sitting figure must be gone and the partner must exist as an object of its own, so that
    // she isn't seen twice. The story flag is cleared too, as she is no longer in ropes.
    CHECK_FALSE(Object::Find("RivizInRopes"));
    CHECK(PartnerManager::GetPartnerObject("ExploreFriend"));
    CHECK_FALSE(Story::killedByBunWithRiviz);
}

TEST_CASE("Whoever has said no to Riviz twice meets her at the gate and at home, until she comes along") {
    Game game(TalkScene(Party + R"(
- {use: people/riviz-and-the-blob.template, at: [0, 24]}
- {use: people/riviz-at-home-in-the-city.template, at: [0, 1]}
- {use: items/SurrealNeonCityKey.template})"));
    Lose();
    game.RunFrames(2);
    InventoryManager::GainItem(Object::Find("SurrealNeonCityKey")->Get<Item>());
    // Saved as a line she has said, this marks the repeated refusal. The load below must come
    // after it.
    SaveManager::SetInt("npc.ExploreFriend.said.surrealMonsterFightPostNoLoopNo", 1);
    Scenes::Load("Test");
    game.RunFrames(5);
    // The wait gives the scene time to let her appear or vanish after the player has changed
    // places.
    const auto goTo = [&](Vector3 place) {
        MovePlayer(place);
        game.RunSeconds(1.5f);
    };
    const auto talk = [&](const char* name) {
        Find<ExploreFriend>(name).OnInteract();
        Read(game);
        game.RunSeconds(0.5f);
    };
    // Each spot lies a step or two below its template, at 24 and 1, and the two are far enough
    // apart that she can be at one without being seen at the other.
    const Vector3 gate(0, 22), home(0, 0);
    SUBCASE("at the gate") {
        goTo(gate);
        CHECK_FALSE(Object::Find("RivizsHost"));
        // Her question may come after earlier lines, so she is spoken to up to three times until
        // it is there. The second answer is the yes.
        for (int i = 0; i < 3 && Answers().empty(); ++i) talk("RivizStillThere");
        REQUIRE(Answers().size() == 2);
        Answer(1);
        Read(game);
    }
    SUBCASE("at the gate, by whoever has refused her before") {
        goTo(gate);
        goTo(home);
        // Saved while the player is at home, so that coming back to the gate already finds the
        // first refusal.
        SaveManager::SetInt("npc.ExploreFriend.said.surrealMonsterFightPostNo", 1);
        goTo(gate);
        Find<ExploreFriend>("RivizStillThere").OnInteract();
        // She doesn't ask everything anew.
        CHECK(Read(game).front().find("One more thing") != std::string::npos);
        // In this short question the yes comes first, unlike in the case above.
        Answer(0);
        Read(game);
    }
    bool hasRefusedAgain = false;
    SUBCASE("at home") {}
    SUBCASE("at home, after one more no") { hasRefusedAgain = true; }
    // The cases at the gate have already befriended her and skip this. The two cases at home share
    // it.
    if (!Story::befriendedRiviz) {
        goTo(home);
        CHECK_FALSE(Object::Find("RivizStillThere"));
        // Five talks carry her through the whole scene in the house. That makes her a friend, but
        // not yet a partner: joining takes a question of its own.
        for (int i = 0; i < 5; ++i) talk("RivizsHost");
        CHECK(Find<ExploreFriend>("RivizsHost").HasSaidDialogLine("houseSceneSurreal2"));
        CHECK(SaveManager::GetInt("RivizHouseScenePlayedSurreal") == 1);
        CHECK(Story::befriendedRiviz);
        CHECK_FALSE(PartnerManager::IsCurrentPartner("ExploreFriend"));
        // Another no must leave the offer open, so that the next talk can still be answered with
        // the yes, which comes first here.
        if (hasRefusedAgain) {
            talk("RivizsHost");
            Answer(1);
            Read(game);
            game.RunSeconds(0.5f);
        }
        talk("RivizsHost");
        Answer(0);
        Read(game);
    }
    game.RunFrames(2);
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    // Now that she is along, neither the host nor the one at the gate may turn up. Home comes
    // twice because leaving the gate must not bring the host back either.
    for (const Vector3& place : {home, gate, home}) {
        goTo(place);
        CHECK_FALSE(Object::Find("RivizsHost"));
        CHECK_FALSE(Object::Find("RivizStillThere"));
    }
}
