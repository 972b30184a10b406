#include "Journey.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/bosses/bun/BunBossAxe.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/Duellist.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxPlaygroundScene.h"
#include "game/companions/party/PartnerManager.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/player/PlayerControl.h"
#include "game/enemies/creatures/SurrealBlob.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/LockedDoor.h"

namespace {

/// From the moment the world breaks to its end. All eight endings can still be reached from here.
class BrokenWorld : public Journey {
public:
    BrokenWorld() {
        SaveManager::InitializeGamePrefs();
        Story::introPortal = true;
        Story::joxxiMachine = JoxxiMachine::Broken;
        Story::foundGrampsNote = true;
        Story::rivizGrabbed = true;
        Story::bunCrushed = true;
        Story::rodazuFoundTapes = true;
        Story::rodazuKnowsName = true;
        Story::expediateNightmares = true;
        Story::sadMachineBossDialogRepeat = 1;
        SaveManager::SetInt("DialogDeckPlayed.4", 1);
        SaveManager::SetInventoryKeys({"item.LighthouseKeeperNote"});
        SaveManager::SetFirstInventoryItem();
        SaveManager::SetCurrentScene("WorldBreak");
        SaveManager::SetSpawnPointByName("");
        Scenes::Load("TitleScreen");
        Begin();
        REQUIRE(Arrives("WorldBreak"));
        REQUIRE(Comes(30, [] { return Scenes::ActiveName() == "ShatteredArea"; }));
        RunSeconds(1);
    }

    /// Hearts may be had in plenty.
    void Eat() {
        if (GameController::player) GameController::player->maxHealth = GameController::player->health = 999;
    }
    void Reach(Vector2 place, float near = 0.6f) {
        Eat();
        INFO("to ", place.x, ", ", place.y, " in ", Scenes::ActiveName(), ", stands at ", Hero().x, ", ", Hero().y);
        REQUIRE(FindTo(place, near));
    }
    template <class Test>
    bool ReadUntil(float seconds, Test&& test) {
        for (int i = 0; i < static_cast<int>(seconds * 50) && !test(); ++i) {
            if (DialogManager::IsDialogQueued()) Listen();
            else RunFrames(1);
            if (IsAsked()) Answer(0);
        }
        return test();
    }

    void FightRodazu();
    void ShowJoxxiTheNote();
    void GoToTheParty();
    void MeetTheBlob(bool takesRivizAlong);
    void GoToTheDoor();
    void WinTheLastFight();
    void EndWith(const std::string& friends);
};

void BrokenWorld::FightRodazu() {
    Reach({36, 66});
    isArmed = false;
    const Ref<BunBoss> boss = Object::FindAny<BunBoss>();
    Reach({32, 68});
    REQUIRE(ReadUntil(30, [&] { return boss->aggro; }));
    // She rolls away from each slash. While her axe sticks in the ground where he has just stood, he gets her between it and him.
    for (int i = 0; i < 9000 && boss->phase == 1; ++i) {
        Eat();
        if (DialogManager::IsDialogQueued()) Listen();
        const BunBossAxe& axe = *boss->axe;
        const Vector2 she = boss->Position(), me = Vector2(Hero()) - she;
        const bool isFalling = axe.axeState == BunBossAxe::AxeState::SlamAttack && !axe.trackToPlayer;
        const Vector2 side = isFalling ? (she - Vector2(axe.Position())).Normalized() : me.Normalized();
        const bool isThere = Dot(me.Normalized(), side) > (isFalling ? 0.97f : 0.8f);
        if (isThere && isFalling && axe.canDealDamageToBun && me.Length() < 1.7f) {
            ActOn(boss->Position());
            continue;
        }
        // Round her, not through her.
        const Vector2 round = Rotated(me.Normalized(), Dot(Rotated(me, 90), side) > 0 ? 35.0f : -35.0f) * 1.4f;
        const Vector2 way = she + (isThere ? side * 1.4f : round) - Vector2(Hero());
        hands->Steer(way.Length() > 0.2f ? Towards(way) : Vector2());
        RunFrames(1);
    }
    hands->Steer({});
    REQUIRE(boss->phase == 2);
    for (int i = 0; i < 200 && !Story::befriendedRodazu; ++i) {
        Eat();
        Listen();
        Fight(30);
    }
    REQUIRE(Story::befriendedRodazu);
    REQUIRE(ReadUntil(30, [] { return GameController::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    Reach({52, 67}, 2);
    isArmed = true;
}

void BrokenWorld::ShowJoxxiTheNote() {
    isArmed = false;
    Reach({72, 30.5f});
    const Ref<StudentFox> joxxi = Object::FindAny<StudentFox>();
    const Ref<StudentFoxPlaygroundScene> fort = Object::FindAny<StudentFoxPlaygroundScene>();
    // She has four things to say first, and then sees what he has brought.
    for (int talk = 0; talk < 12 && !fort->inFight; ++talk) {
        WalkTo({72, 31.8f});
        ActOn(joxxi->Position());
        RunSeconds(0.6f);
        Listen();
        if (IsAsked()) Answer(0);
    }
    REQUIRE(fort->inFight);
    // Losing is quicker, and as good.
    GameController::player->health = 1;
    REQUIRE(ReadUntil(10, [&] { return !fort->inFight; }));
    REQUIRE(ReadUntil(60, [] { return GameController::PlayerControlEnabled(); }));
    Talk(joxxi, 0.9f);
    REQUIRE(ReadUntil(20, [] { return Story::befriendedJoxxi && GameController::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    isArmed = true;
}

void BrokenWorld::GoToTheParty() {
    Reach(Object::Find("ShatteredAreaEast")->Get<Collider>()->Bounds().center);
    REQUIRE(Arrives("Library"));
    RunSeconds(1);
    Reach({16.5f, 29.5f});
    WalkTo({16.5f, 34.6f});
    Reach(Object::Find("LibrarySurrealDoor")->Get<Collider>()->Bounds().center);
    REQUIRE(Arrives("SurrealShatteredArea"));
    RunSeconds(1);
}

void BrokenWorld::MeetTheBlob(bool takesRivizAlong) {
    isArmed = false;
    Reach({22, 70});
    isArmed = true;
    const Ref<SurrealBlob> blob = Object::FindAny<SurrealBlob>();
    REQUIRE(blob);
    for (int i = 0; i < 100 && blob; ++i) {
        Eat();
        Fight(20);
        ReadUntil(1, [] { return false; });
    }
    REQUIRE_FALSE(blob);
    const Ref<ExploreFriend> riviz = Nearest<ExploreFriend>();
    REQUIRE(riviz);
    REQUIRE(ReadUntil(20, [] { return GameController::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    // She asks on the third visit.
    isArmed = false;
    for (int talk = 0; talk < 8 && !riviz->HasSaidDialogLine("surrealMonsterFightPost1"); ++talk) Talk(riviz);
    Answer(takesRivizAlong ? 1 : 0);
    CHECK(Story::befriendedRiviz == takesRivizAlong);

    Reach(Nearest<PickupItem>()->Position());
    REQUIRE(ReadUntil(10, [] { return InventoryManager::HasItem("SurrealNeonCityKey") && GameController::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    const Ref<LockedDoor> gate = Object::FindAny<LockedDoor>();
    for (int i = 0; i < 5 && !IsAsked(); ++i) {
        Reach(Vector2(gate->Position()) + Vector2(0, 1.1f), 0.4f);
        ActOn(gate->Position());
        RunSeconds(0.6f);
        Listen();
    }
    Answer(0);
    RunSeconds(2);
}

void BrokenWorld::GoToTheDoor() {
    for (const Vector2& place : {Vector2(21, 50), Vector2(20, 36), Vector2(20, 28), Vector2(40, 21), Vector2(65, 25), Vector2(66, 45), Vector2(48, 60), Vector2(45.5f, 82.5f), Vector2(42, 92)}) {
        Reach(place, 1);
    }
    Reach(Object::Find("SurrealSealedDoor")->Get<Collider>()->Bounds().center);
    REQUIRE(Arrives("FinalBossArea"));
    RunSeconds(1);
}

void BrokenWorld::WinTheLastFight() {
    for (const Vector2& place : {Vector2(-1.5f, -21), Vector2(0, -17), Vector2(1, -12), Vector2(0.5f, -3)}) WalkTo(place, 150);
    // It has been worn down by somebody who took his time: that fight has a test of its own.
    Object::FindAll<AbyssalBoss>(true)[0]->health = 15;
    Duellist hero(*this);
    for (int i = 0; i < 20000 && Scenes::ActiveName() == "FinalBossArea"; ++i) {
        Eat();
        hero.Play();
    }
    REQUIRE(Scenes::ActiveName().starts_with("PostAbyssal"));
}

void BrokenWorld::EndWith(const std::string& friends) {
    RunSeconds(1);
    if (friends != "NoFriends") {
        REQUIRE(ReadUntil(60, [] { return GameController::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
        Reach({31, 18});
        WalkTo({31, 11});
    }
    REQUIRE(ReadUntil(150, [] { return !SaveManager::GetCurrentSceneName().starts_with("PostAbyssal"); }));
    CHECK(SaveManager::GetIntergameInt("Ending." + friends, 0) == 1);
    for (const char* other : {"NoFriends", "Rodazu", "Joxxi", "Riviz", "RodazuJoxxi", "RodazuRiviz", "JoxxiRiviz", "RodazuJoxxiRiviz"}) {
        if (other != friends) CHECK(SaveManager::GetIntergameInt(std::string("Ending.") + other, 0) == 0);
    }
    REQUIRE(Comes(100, [] { return Scenes::ActiveName() == "TitleScreen"; }));
    const std::string next = friends == "RodazuJoxxiRiviz" ? "PostgameScene" : "EndCrowCutscene";
    CHECK(SaveManager::GetCurrentSceneName() == next);
}
}

TEST_CASE("Each of the eight endings can be played to, from the breaking to the credits and on") {
    struct Ending {
        const char* name;
        bool rodazu, joxxi, riviz;
    };
    for (const Ending& ending : {Ending{"NoFriends", false, false, false}, {"Rodazu", true, false, false}, {"Joxxi", false, true, false}, {"Riviz", false, false, true},
                                 {"RodazuJoxxi", true, true, false}, {"RodazuRiviz", true, false, true}, {"JoxxiRiviz", false, true, true}, {"RodazuJoxxiRiviz", true, true, true}}) {
        CAPTURE(std::string(ending.name));
        BrokenWorld play;
        // She keeps a loser's companions, and so she comes first.
        if (ending.rodazu) play.FightRodazu();
        if (ending.joxxi) play.ShowJoxxiTheNote();
        play.GoToTheParty();
        play.MeetTheBlob(ending.riviz);
        play.GoToTheDoor();
        play.WinTheLastFight();
        play.EndWith(ending.name);
    }
}
