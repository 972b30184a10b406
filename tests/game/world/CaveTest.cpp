/*
 * Sends a simulated hero through the scene MachineCave, both whole and after its roof came down,
 * and checks lanterns, the cart, companions, talks and music. Each case first builds its own Play,
 * then sets the static state it needs, such as items, partners or saved numbers, and acts through
 * play. State that decides how a scene begins is set before that scene is loaded. Results are read
 * from the static managers and from the positions of named objects.
 */
#include "Play.h"
#include "engine/core/Clock.h"
#include "engine/data/Template.h"
#include "game/characters/Talk.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/Minecart.h"

namespace {
// Gives a copy of the place at the time of the call, so a stored result stays put when the object
// moves. The name must belong to an object in the loaded scene, since what Find returns is used at
// once.
Vector2 Place(const char* name) { return Object::Find(name)->Position(); }

void TakeLantern() { InventoryManager::GainItem(Template::Load("items/TinLantern.template")->Get<Item>()); }
}

TEST_CASE("A lantern that shines less far takes nobody's place") {
    Play play("MachineCave");
    InventoryManager::GainItem(Template::Load("items/StarLantern.template")->Get<Item>());
    // Read once the better lantern is in hand, so the check below compares the level with itself
    // and needs no fixed number.
    const int level = InventoryManager::GetLanternLevel();
    TakeLantern();
    CHECK(InventoryManager::GetLanternLevel() == level);
}

TEST_CASE("Nobody goes into the dark without a lantern, and a lantern lights itself there") {
    Play play("MachineCave");
    const Vector2 gate = Place("Gate");
    play.PutHero(gate - Vector2(0, 7));
    // The goal lies 3 beyond the gate, so he ends below the gate's y only if something stops him.
    play.WalkTo(gate + Vector2(0, 3));
    CHECK(play.Hero().y < gate.y);
    CHECK(Read(play).size() == 1);

    // Who has found one needs no second visit to the cave.
    play.PutHero(Place("SnakeLantern") - Vector2(0, 1.5f));
    play.WalkTo(Place("SnakeLantern"));
    REQUIRE(InventoryManager::GetLanternLevel() == 1);
    play.RunSeconds(1.5f);
    CHECK(Read(play).size() == 1);
    play.PutHero(gate - Vector2(0, 7));
    play.RunSeconds(1.2f);
    CHECK_FALSE(ScenePlayer::player->IsLanternEnabled());
    // Travel returns how many of the places were reached, so 2 means that he got through the gate
    // and stands 7 beyond it.
    REQUIRE(play.Travel({gate + Vector2(0, 3), gate + Vector2(1.5f, 7)}) == 2);
    CHECK(ScenePlayer::player->IsLanternEnabled());
    REQUIRE(play.Travel({gate + Vector2(0, 3), gate - Vector2(0, 5)}) == 2);
    CHECK_FALSE(ScenePlayer::player->IsLanternEnabled());
}

TEST_CASE("The cart takes everybody from the machine to the entrance and back, and waits wherever one comes") {
    Play play("MachineCave");
    TakeLantern();
    for (const char* companion : {"ExploreFriend", "StudentFox"}) PartnerManager::AddPartner(companion);
    PartnerManager::SpawnCurrentPartners();
    const Ref<Minecart> cart = Object::FindAny<Minecart>();
    const Vector2 top = Place("RailTop"), bottom = Place("RailBottom");

    // It isn't at the entrance before somebody has been at its other end.
    play.PutHero(bottom - Vector2(0, 1.5f));
    CHECK(Vector2(cart->Position()) == top);
    // Then it is, before its place comes into view.
    play.PutHero(Place("Teleporter") - Vector2(0, 2));
    play.PutHero(Place("MachineCaveRest"));
    CHECK(Vector2(cart->Position()) == bottom);

    // One ride: he stands at the offset side from the cart's stop, turns to the cart with a short
    // press of towardsIt, and acts. Having control and no parent would also be true of somebody
    // who never got in, so the cart's place is checked right after the wait.
    const auto ride = [&](Vector2 from, Vector2 to, Vector2 side, const char* towardsIt) {
        play.PutHero(from + side);
        play.RunSeconds(0.3f);
        play.Hold(towardsIt, 0.1f);
        play.hands->Act({});
        REQUIRE(play.Comes(20, [] { return ScenePlayer::PlayerControlEnabled() && !ScenePlayer::player->object->Parent(); }));
        CHECK(Distance(Vector2(cart->Position()), to) < 0.01f);
        // Out of it on foot
        play.WalkTo(to - Vector2(0, 2));
        CHECK(Distance(Vector2(play.Hero()), to - Vector2(0, 2)) < 0.3f);
        play.RunSeconds(2);
        for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) CHECK(Distance(each->Position(), play.Hero()) < 4);
    };
    // Kept from before the ride, so that the reward is checked as a gain, whatever he owned
    // already.
    const int money = PlayerGear::GetMoney();
    ride(top, bottom, {0, -1.2f}, "w");
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::TakeJoxxiAndRivizInMinecart));
    CHECK(PlayerGear::GetMoney() > money);
    // From behind, too, where its wall keeps him off.
    ride(bottom, top, {0, 1.5f}, "s");
}

TEST_CASE("After the game Joxxi and Riviz can ride on what is left of the line") {
    Play play("TitleScreen");
    Story::postGame = true;
    Story::joxxiMachine = JoxxiMachine::JoxxiTravels;
    for (const char* companion : {"ExploreFriend", "StudentFox"}) PartnerManager::AddPartner(companion);
    // Partners, story and spawn point are all set while the title is still loaded, so that
    // MachineCave begins with them.
    SaveManager::SetSpawnPointByName("BrokenCaveSouth");
    Scenes::Load("MachineCave");
    play.RunSeconds(1);
    const Vector2 start = Place("ShortLineWest"), way = start - Vector2(1.5f, 2.5f);
    REQUIRE(play.Travel({Place("BrokenCaveRest"), way, start - Vector2(0, 1.2f)}) == 3);
    play.Hold("w", 0.1f);
    play.hands->Act({});
    REQUIRE(play.Comes(20, [] { return ScenePlayer::PlayerControlEnabled() && !ScenePlayer::player->object->Parent(); }));
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::TakeJoxxiAndRivizInMinecart));
    CHECK(play.Travel({Place("ShortLineEast") - Vector2(0, 2), way, Place("BrokenCaveRest")}) == 3);
}

TEST_CASE("Who comes to the box of maps from its side looks into it") {
    Play play("MachineCave");
    play.PutHero(Place("MapBox") + Vector2(1.6f, 0.2f));
    play.Hold("a", 0.5f);
    play.Tap("space");
    CHECK(DialogManager::IsDialogQueued());
}

TEST_CASE("Once the machine has broken, the hole in the ravine leads to what is left of its cave") {
    Play play("Crossroads");
    SaveManager::SetInt("JoxxiShowMachine1", 5);
    play.Leave("CrossroadsCave");
    REQUIRE(play.Arrives("MachineCave"));
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    CHECK(Distance(Vector2(play.Hero()), Place("BrokenCaveSouth")) < 1);
    REQUIRE(play.Travel({{226.5f, 12}, {227.5f, 15}, {226, 22}, {226, 27}, {226.5f, 33}}) == 5);

    // Holding on to the old player makes the new one recognisable: the wait ends once there is a
    // player and it isn't this one.
    const Ref<Player> dying = ScenePlayer::player;
    dying->TakeDamage(1000);
    REQUIRE(play.Comes(20, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
    play.RunSeconds(0.5f);
    CHECK(Distance(Vector2(play.Hero()), Place("BrokenCaveRest")) < 1);
    play.RemoveEnemies();
    play.Leave("BrokenCaveSouth");
    CHECK(play.Arrives("Crossroads"));
}

TEST_CASE("Who quit where the roof came down goes on there with his companions") {
    Play play("MachineCave");
    PartnerManager::AddPartner("ExploreFriend");
    SaveManager::SetInt("JoxxiShowMachine1", 5);
    // doctest runs the whole case again for each SUBCASE, so each spawn point gets a fresh Play.
    // Whichever name is saved, he must begin at BrokenCaveAwakening.
    SUBCASE("had he come on foot") { SaveManager::SetSpawnPointByName("MachineCaveSouth"); }
    SUBCASE("had he died before") { SaveManager::SetSpawnPointByName("MachineCaveRest"); }
    Scenes::Load("MachineCave");
    play.RunSeconds(1);
    CHECK(Distance(Vector2(play.Hero()), Place("BrokenCaveAwakening")) < 1);
    const std::vector<Ref<NPC>> companions = PartnerManager::GetCurrentPartnerNPCs();
    REQUIRE(companions.size() == 1);
    CHECK(Distance(companions[0]->Position(), play.Hero()) < 4);
}

TEST_CASE("After a tape or a talk has silenced the cave, its music is back for whoever goes on") {
    Play play("MachineCave");
    TakeLantern();
    const auto leave = [&play](Vector2 from, const std::vector<Vector2>& way) {
        play.PutHero(from);
        // The music is stopped only after he has been put in place, so whatever is current at the
        // end was started on his way.
        AudioManager::StopMusic();
        CHECK(play.Travel(way) == way.size());
        CHECK(AudioManager::me->currentMusic);
    };
    SUBCASE("through the dark") { leave({43, 48.5f}, {{37, 48}, {37, 40}}); }
    SUBCASE("by cart") { leave({44, 51.5f}, {{47.2f, 51.5f}}); }
    SUBCASE("out of the ruins") { leave({218.4f, 29.5f}, {{226, 27}, {226, 20}}); }
}
