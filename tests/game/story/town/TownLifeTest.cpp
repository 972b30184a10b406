/*
 * Plays small stories in the town, and reads from the dialog point how far somebody has come with
 * the player. Where reach, facing or pushing matter, he is moved with keys and not only set down.
 * State that has to last is checked by loading the town again, after which people are looked up
 * anew. Read plays a talk up to its end or its question, so Answer comes after it. The last test
 * uses a bare scene instead, to have the clerk without his counter.
 */
#include "engine/audio/AudioClip.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/Talk.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/story/town/BackalleyDude.h"
#include "game/story/town/FacelessLady.h"
#include "game/story/town/RamenBowl.h"
#include "game/story/town/RamenChef.h"
#include "game/story/town/RamenClerk.h"
#include "game/world/Play.h"

namespace {
// Whoever is asked for must be in the loaded scene, as the result isn't checked before it is
// dereferenced. After Scenes::Load one has to ask again, because the reference belongs to the
// former scene's object.
template <class T>
T& Person() {
    return *Object::FindAny<T>();
}
std::string Point(NPC& who) { return who.GetCharacterString("dialogPoint"); }

/// Speaks to whoever stands there, from below him.
void Approach(Play& play, const Vector3& place, float distance) {
    play.PutHero(place - Vector3(0, distance));
    // So short a press turns him towards the place and hardly moves him.
    play.Hold("w", 0.04f);
    play.RunSeconds(1);
}
}

TEST_CASE("Soup is eaten on a stool, and heals") {
    Play play("Town");
    RamenChef& chef = Person<RamenChef>();
    // Somebody has bumped into it: it stands half way to the regular. The chef has been pushed, too.
    const Vector3 stool = chef.ramenStool->Position() - Vector3(0.5f, 0);
    chef.ramenStool->object->SetPosition(stool);
    // Taken before the chef is moved, so the bowl is measured against the old place and not
    // against one shifted by 0.6 along with him.
    const Vector3 served = chef.ramenSlideToPoint->Position();
    chef.object->SetPosition(chef.Position() + Vector3(0.6f, 0));
    // Exactly the price of a bowl, so nothing may be left afterwards.
    PlayerGear::AddMoney(8 - PlayerGear::GetMoney());
    // With a health of 1, being full later can only come from the soup.
    ScenePlayer::player->SetHealthQuiet(1);
    Approach(play, stool, 1);
    chef.StartDialog();
    Read(play);
    Answer(0);
    Read(play);
    play.RunSeconds(2);
    REQUIRE(chef.ramenBowl);
    CHECK(Distance(chef.ramenBowl->Position(), served) < 0.1f);
    CHECK(PlayerGear::GetMoney() == 0);

    // Standing, he gets nothing.
    chef.StartDialog();
    Read(play);
    CHECK(Point(chef) == "askSit1");
    // He comes to the stool from beside it, and looks along the counter.
    play.PutHero(stool + Vector3(0.8f, 0));
    // Turns him to the left, where the stool is, and not up towards the chef.
    play.Hold("a", 0.04f);
    play.RunSeconds(0.5f);
    Address();
    play.RunSeconds(0.5f);
    REQUIRE(chef.ramenStool->IsInteracting());
    // The first Address has sat him down. This one, from the stool, goes to the chef.
    Address();
    Read(play);
    CHECK(Point(chef) == "ateRamen1");
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth);
    play.RunSeconds(0.5f);
    // Walking away is how one gets up. Afterwards the stool must be free and control his again.
    play.Hold("s", 0.6f);
    play.RunSeconds(1.2f);
    CHECK_FALSE(chef.ramenStool->IsInteracting());
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Soup that has been paid for stands on the counter until it is eaten, however often one comes back") {
    Play play("Town");
    PlayerGear::AddMoney(8 - PlayerGear::GetMoney());
    Approach(play, Person<RamenChef>().ramenStool->Position(), 1);
    Person<RamenChef>().StartDialog();
    Read(play);
    Answer(0);
    Read(play);
    // Loads the town anew and asks the new chef, so the answer comes from what has been saved and
    // not from the bowl that stood there.
    const auto hasSoupAfterReturn = [&play] {
        Scenes::Load("Town");
        play.RunSeconds(0.5f);
        return Person<RamenChef>().servedRamen;
    };
    CHECK(hasSoupAfterReturn());
    // Asked twice, because soup that was used up by being put back would still pass the first
    // time.
    CHECK(hasSoupAfterReturn());
    RamenChef& chef = Person<RamenChef>();
    Approach(play, chef.ramenStool->Position(), 1);
    Address();
    play.RunSeconds(0.5f);
    chef.StartDialog();
    Read(play);
    CHECK(Point(chef) == "ateRamen1");
    // Eating has to be saved as well, or he would have a free bowl on each return.
    CHECK_FALSE(hasSoupAfterReturn());
}

TEST_CASE("The chef answers from over his counter and from behind it") {
    Play play("Town");
    const Vector3 chef = Person<RamenChef>().Position();
    Vector3 place;
    std::string key;
    // The places are counted from the chef: 2 to the right and 2.5 below, looking up, or 1.2 to
    // his left on the same height, looking right.
    SUBCASE("to a guest at the far end of the bar") { place = {2, -2.5f}, key = "w"; }
    SUBCASE("to whoever has come round it") { place = {-1.2f, 0}, key = "d"; }
    play.PutHero(chef + place);
    play.Hold(key, 0.04f);
    play.RunSeconds(0.5f);
    Address();
    CHECK(Person<RamenChef>().IsInteracting());
}

TEST_CASE("Nobody pushes the cooks away from their counters") {
    Play play("Town");
    for (const char* name : {"RamenChef", "RamenClerk"}) {
        CAPTURE(name);
        const Ref<Object> cook = Object::Find(name);
        const Vector3 place = cook->Position();
        // He starts 1 to the left and pushes to the right for a whole second. Only 0.01 is allowed
        // for the physics to settle.
        play.PutHero(place - Vector3(1, 0));
        play.Hold("d", 1);
        CHECK(Distance(cook->Position(), place) < 0.01f);
    }
}

TEST_CASE("The chef has no soup for whoever pushes his stools out of the shop") {
    Play play("Town");
    RamenChef& chef = Person<RamenChef>();
    const Ref<Object> stool = Object::Find("Stool3");
    const Ref<Object> exit = Object::Find("RamenShopExit");
    // Behind the counter it is still his.
    stool->SetPosition(Object::Find("RamenClerk")->Position() + Vector3(-1, 1));
    play.RunSeconds(0.5f);
    CHECK(chef.stolenStools == 0);
    stool->SetPosition(exit->Position() + Vector3(0, 4.2f));
    // He stands 1 above the stool and walks down to 2.4 above the exit. The stool was at 4.2, so
    // he pushes it out ahead of him.
    play.PutHero(exit->Position() + Vector3(0, 5.2f));
    play.WalkTo(exit->Position() + Vector3(0, 2.4f));
    CHECK(chef.stolenStools == 1);
    chef.StartDialog();
    Read(play);
    CHECK(Point(chef) == "stoolThief");
    // And back again.
    play.PutHero(stool->Position() - Vector3(0, 0.9f));
    play.WalkTo(exit->Position() + Vector3(0, 6));
    CHECK(chef.stolenStools == 0);
    play.RunSeconds(0.5f);
    chef.StartDialog();
    Read(play);
    CHECK(Point(chef) != "stoolThief");
}

TEST_CASE("Whoever runs into the tunnel learns what it is made of, and some days later there is a shop that isn't one") {
    Play play("Town");
    // Looks the man up each time, since the town is loaded anew between the days. The pause before
    // lets the last talk come to its end.
    const auto talk = [&play] {
        BackalleyDude& dude = Person<BackalleyDude>();
        play.RunSeconds(0.6f);
        dude.StartDialog();
        Read(play);
        return Point(dude);
    };
    const auto comeBackTomorrow = [&play] {
        // Raised before the load, so that the town which starts is already that of the next
        // period.
        SaveManager::IncrementTimePeriod();
        Scenes::Load("Town");
        play.RunSeconds(0.5f);
    };
    const Vector3 wall = Object::Find("TunnelWall")->Position();
    play.PutHero(wall - Vector3(0, 3));
    play.Hold("w", 1);
    // Running into the wall takes control from him until the scene is over and its words are read.
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    play.RunSeconds(7);
    Read(play);
    play.RunSeconds(0.5f);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(Point(Person<BackalleyDude>()) == "talkAboutWall1");
    CHECK(talk() == "talkAboutWall2");

    comeBackTomorrow();
    CHECK(talk() == "thinkAboutShop");
    comeBackTomorrow();
    CHECK(talk() == "buildShop");
    // These two talks fit into one visit. The shop itself needs another period.
    CHECK(talk() == "buildShop2");
    comeBackTomorrow();
    CHECK(talk() == "initShop");
    Answer(0);
    Read(play);
    CHECK(Point(Person<BackalleyDude>()) == "afterShop");
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GetBackAlleyMerchant));
}

TEST_CASE("Whoever looks at the tunnel and runs on into it isn't told how far it goes") {
    Play play("Town");
    const Ref<Object> wall = Object::Find("TunnelWall");
    play.PutHero(wall->Position() - Vector3(0, 2.2f));
    // The key is pressed and let go by hand, since he has to keep running while he addresses the
    // wall.
    Input::InjectKey("keyboard/w", true);
    // He starts 2.2 away and speaks at less than 1.4, which is before he hits it.
    REQUIRE(play.Comes(1, [&] { return Distance(play.Hero(), wall->Position()) < 1.4f; }));
    Address();
    play.RunSeconds(0.7f);
    Input::InjectKey("keyboard/w", false);
    CHECK(SaveManager::GetInt("HaveHitIdWallPrank") == 1);
    // Hitting the wall has put an end to the words that looking at it would have brought.
    CHECK_FALSE(DialogManager::IsDialogQueued());
    play.RunSeconds(7);
    // What remains are the two lines that follow the collision.
    CHECK(Read(play).size() == 2);
}

TEST_CASE("The lady at the window turns round for whoever listens to her") {
    Play play("Town");
    FacelessLady& lady = Person<FacelessLady>();
    // He has looked in before.
    const Vector3 door = Object::Find("TallHouseExit")->Position();
    // He comes, goes 20 below the door and comes back, all without speaking. This mustn't use up
    // any of her introduction.
    for (const Vector3& place : {lady.Position() - Vector3(0, 1), door - Vector3(0, 20), lady.Position() - Vector3(0, 1)}) {
        play.PutHero(place);
        play.RunSeconds(0.5f);
    }
    for (const char* point : {"intro1", "intro2", "intro3"}) {
        lady.StartDialog();
        Read(play);
        CHECK(Point(lady) == point);
        play.RunSeconds(0.5f);
    }
    CHECK(lady.GetCharacterInt("ShockedPlayer") == 1);
    CHECK(play.Comes(3, [&lady] { return lady.GetMainSpriteRenderer()->sprite == Sprite::Load("folk/idle_down_lady_0"); }));
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/faceless"));
    play.PutHero(Object::Find("TallHouseExit")->Position());
    play.Hold("s", 0.5f);
    // Her music belongs to the house and has to give way once he is outside.
    CHECK(play.Comes(3, [] { return AudioManager::me->currentMusic == AudioClip::Load("music/town"); }));
    Scenes::Load("Town");
    play.RunSeconds(0.5f);
    Person<FacelessLady>().StartDialog();
    Read(play);
    // What she has shown him is kept over the load, so she doesn't begin with intro1 again.
    CHECK(Point(Person<FacelessLady>()) == "nextTimeTalk");
}

TEST_CASE("The troll keeps the counter until the clerk comes back") {
    Play play("Town");
    // These marks and the clerk's first talk must be set before the town is loaded. With them the
    // troll stands there in the clerk's place.
    for (const auto& [key, value] : std::vector<std::pair<const char*, int>>{{"RanPast", 1}, {"PursueRiddles", 1}}) {
        SaveManager::SetInt(std::string("npc.BridgeTroll.") + key, value);
    }
    SaveManager::SetInt("npc.RamenClerk.said.introFirstTalk", 1);
    Scenes::Load("Town");
    play.RunSeconds(0.5f);
    REQUIRE(Object::Find("BridgeTroll"));
    CHECK_FALSE(Object::Find("RamenClerk"));
    NPC& troll = *Object::Find("BridgeTroll")->Get<NPC>();
    play.PutHero(troll.Position() - Vector3(0, 2.5f));
    play.RunSeconds(1);
    troll.OnInteract();
    Read(play);
    // After each answer the scene needs some time before its next words can be read, or the next
    // answer would find no question.
    for (const int answer : {0, 0, 1}) {
        Answer(answer);
        play.RunSeconds(2.2f);
        Read(play);
    }
    play.RunSeconds(6);
    CHECK(SaveManager::GetInt("BridgeTrollClerkPlayed") == 1);
    CHECK(Object::Find("ClerkInDoor"));
    CHECK(ScenePlayer::PlayerControlEnabled());
    Read(play);
    // Outside, the world is in order again.
    play.PutHero(Object::Find("RamenShopExit")->Position());
    play.Hold("s", 0.5f);
    // The inside of the shop lies further right, so an x below 60 means that he is in the street.
    REQUIRE(play.Comes(2, [&play] { return play.Hero().x < 60; }));
    play.RunSeconds(2);
    CHECK(Object::Find("RamenClerk"));
    CHECK_FALSE(Object::Find("BridgeTroll"));
    CHECK_FALSE(Object::Find("ClerkInDoor"));
}

TEST_CASE("The clerk doesn't greet customers where he has no counter") {
    Game game(TalkScene("- {use: people/ramen-clerk.template, at: [0, 1], NpcIdleChatScene: {startingDialogKey: afterVote1}}"));
    game.RunSeconds(2.5f);
    const Ref<TextBubble> called = Person<RamenClerk>().noticeBubble;
    REQUIRE(called);
    // The call has to be the one that belongs to the scene's own key, not his greeting from the
    // shop.
    CHECK(called->GetText() == DialogManager::GetFormattedDialog("npc.RamenClerk.dialogPoint.afterVote1.noticeDialog"));
}
