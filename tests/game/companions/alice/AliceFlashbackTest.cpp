/*
 * Plays a whole story scene the way a player would, with steering, key presses and answers, and
 * checks after each step where the hero stands, what Alice has said and what the save holds. A
 * helper built on Play loads the scene and offers the steps of the day in story order; each waits
 * until its dialog has been read, because the next one starts from there. The full playthrough
 * takes them one after another, while the shorter cases put the hero straight at a later place.
 * Save, story, dialog and player are reached through static access, so scene reloads can be
 * checked as well.
 */
#include "engine/animation/Animator.h"
#include "game/companions/alice/AliceFlashbackScene2.h"
#include "game/companions/alice/AliceFlashbackScene2Death.h"
#include "game/companions/alice/AliceFlashbackScene3.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/Play.h"

namespace {

/// Her day, with the player's own hands.
class AlicesDay : public Play {
public:
    // The prefs are initialised before anything is written to them, and everything is written
    // before the scene loads. The 50 coins tell two purses apart: the full playthrough reads 0
    // from PlayerGear right after this constructor and 50 again once it is in ShatteredArea.
    AlicesDay() : Play("TitleScreen") {
        SaveManager::InitializeGamePrefs();
        Story::introPortal = true;
        SaveManager::SetMoney(50);
        SaveManager::SetSpawnPointByName("SleepingBagRespawn");
        Scenes::Load("AliceFlashback");
        RunSeconds(3);
    }
    // Looked up anew on each call, so it still fits after a scene reload, when a reference kept
    // from before would not. A BunSister has to be in the scene, since the result is dereferenced
    // at once.
    BunSister& Alice() { return *Object::FindAny<BunSister>(); }
    /// Reads whatever comes, until it is so.
    template <class Test>
    bool Until(float seconds, Test&& test) {
        // One round is a tenth of a second, so Until(20, ...) allows 200 rounds; time that Listen
        // itself takes isn't counted. The test runs before each round and once more at the end:
        // what is already so costs nothing, and success in the last round still counts.
        for (int i = 0; i < static_cast<int>(seconds * 10) && !test(); ++i) {
            Listen();
            RunSeconds(0.1f);
        }
        return test();
    }
    void LearnToSlash() {
        Travel({{16, 12.6f}, {19, 13}});
        // Both halves are needed. An empty queue alone would be true before she has begun, and the
        // spoken line alone could be true while more dialog is still waiting.
        REQUIRE(Until(20, [this] { return Alice().HasSaidDialogLine("aliceFlashbackTwo1") && !DialogManager::IsDialogQueued(); }));
        RunSeconds(2);
    }
    void BeatDummies() {
        for (const char* each : {"First", "Second", "Third", "Fourth", "Fifth"}) {
            const Ref<Object> dummy = Object::Find("Dummies")->Child(each);
            PutHero(dummy->Position() + Vector3(-1, 0.2f));
            ScenePlayer::playerControl->FaceDirection(Direction::Right);
            // The reference turns false when the dummy is gone, which ends the loop early. Twelve
            // strokes with 0.4 seconds each leave a dummy nearly five seconds before the check
            // fails.
            for (int i = 0; i < 12 && dummy; ++i) {
                Tap("space");
                RunSeconds(0.4f);
            }
            CHECK_FALSE(dummy);
            // The animator's two speeds are read as the direction she faces. A positive dot
            // product means less than 90 degrees off the hero: facing (1, 0) with him at (2, 1)
            // from her gives 2, facing (-1, 0) gives -2.
            const Vector2 look(Alice().GetNpcAnimator()->GetFloat("xSpeed"), Alice().GetNpcAnimator()->GetFloat("ySpeed"));
            CHECK_MESSAGE(Dot(look, Vector2(Hero() - Alice().Position())) > 0, "she looks at whom she cheers on");
        }
        REQUIRE(Until(10, [this] { return Alice().HasSaidDialogLine("aliceFlashbackThree") && !DialogManager::IsDialogQueued(); }));
    }
    void Jump() {
        // Compared with the number of points in the list, so the climb counts only if he gets to
        // the last of them.
        REQUIRE(Travel({{28, 16.5f}, {30.5f, 17.6f}, {32.5f, 19.5f}, {38, 21.5f}, {41.5f, 27}, {41, 35}, {41, 42.6f}, {57, 43}}) == 8);
        // He aims at y 41 but has to end below 39, lower than he walked: he has dropped from the
        // ledge and isn't just standing at its edge.
        WalkTo({58, 41});
        RunSeconds(2.5f);
        REQUIRE(Hero().y < 39);
    }
    void HearAirOpen() {
        WalkTo({53.4f, 35.4f});
        REQUIRE(Until(30, [] { return Object::FindAny<AliceFlashbackScene2Death>() && ScenePlayer::player->health == 1 && !DialogManager::IsDialogQueued(); }));
    }
    Ref<Enemy> Blob() { return Object::FindAny<AliceFlashbackScene2>()->blob; }
};
}

TEST_CASE("Alice's day, from the sleeping bag to the broken world") {
    AlicesDay day;
    CHECK(PlayerGear::GetMoney() == 0);
    day.LearnToSlash();
    CHECK(day.Hero().x < 30);
    day.BeatDummies();
    day.Jump();
    // Nobody goes on without her.
    day.Travel({{62, 35}});
    // The same walk is made again after the soda. Now he has to be stopped before x 65 on his way
    // to 69; then it must bring him past x 120.
    day.WalkTo({69, 35});
    CHECK(day.Hero().x < 65);
    day.HearAirOpen();

    // Who stands still is eaten, spat out, and gets another try.
    const int deaths = SaveManager::GetDeathCount();
    const Ref<AliceFlashbackScene2Death> death = Object::FindAny<AliceFlashbackScene2Death>();
    REQUIRE(day.Comes(20, [] { return !ScenePlayer::player->hittable; }));
    CHECK_FALSE(day.Blob()->TakeDamage(99));
    // Nothing steers him between these two waits, so the rounds go by with him standing still. The
    // death count was taken beforehand because being eaten here must not add to it.
    REQUIRE(day.Comes(40, [&death] { return death->deathRound == 4; }));
    CHECK(ScenePlayer::player->health == 1);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(SaveManager::GetDeathCount() == deaths);
    CHECK_FALSE(SaveManager::PlayerIsDead());

    day.Blob()->TakeDamage(99);
    const Ref<Object> soda = Object::FindAny<AliceFlashbackScene2>()->vendingMachine;
    REQUIRE(day.Until(
        30, [&day] { return day.Alice().canInteract && day.Alice().HasSaidDialogLine("aliceFlashbackPortalTwo") && !DialogManager::IsDialogQueued(); }));
    day.RunSeconds(1);
    CHECK(soda->IsActiveInScene());
    day.Travel({{58, 36.8f}, {58.7f, 36.5f}, {58.2f, 35.9f}});
    CHECK(PlayerGear::GetMoney() > 1);
    // Taken after the coins have been gathered and before the machine is used, so the later
    // comparison shows that the soda was paid for.
    const int money = PlayerGear::GetMoney();
    day.PutHero({59.6f, 36.4f});
    ScenePlayer::playerControl->FaceDirection(Direction::Up);
    day.Tap("space");
    day.RunSeconds(0.5f);
    day.Listen();
    REQUIRE(Play::IsAsked());
    day.hands->Choose(0);
    day.RunSeconds(0.5f);
    REQUIRE(day.Until(40, [&day] { return day.Alice().HasSaidDialogLine("aliceFlashbackSoda") && !DialogManager::IsDialogQueued(); }));
    // A last coin may have lain in the way.
    CHECK(PlayerGear::GetMoney() < money);

    // From now on the little machine is silent.
    const Ref<Object> machine = Object::Find("Meadow")->Child("Machine");
    day.PutHero(machine->Position() - Vector3(0, 1));
    day.ActOn(machine->Position());
    CHECK(DialogManager::IsDialogQueued());
    CHECK_FALSE(machine->Get<NPC>()->HasSaidDialogLine("aliceFlashbackMeadow1"));
    day.Listen();

    day.Travel({{62, 35}});
    day.WalkTo({69, 35});
    day.RunSeconds(1);
    REQUIRE(day.Hero().x > 120);
    day.Travel({{130, 7}, {133, 8}});
    REQUIRE(day.Until(20, [] { return Play::IsAsked(); }));
    day.hands->Choose(0);
    day.RunSeconds(0.5f);
    day.Listen();
    CHECK_MESSAGE(!ScenePlayer::PlayerControlEnabled(), "nobody strikes while the evening tears apart");
    // The stations of the day lie far apart along x within one scene, so his x alone tells how far
    // the story has moved him.
    REQUIRE(day.Comes(6, [&day] { return day.Hero().x > 290; }));
    REQUIRE(day.Comes(12, [&day] { return day.Hero().x > 390; }));
    CHECK_MESSAGE(std::abs(SceneCamera::mainCamera->Position().x - day.Hero().x) < 5, "the graves are there at once");
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    day.RunSeconds(60);
    day.Until(20, [] { return SaveManager::GetCurrentSceneName() == "ShatteredArea"; });
    REQUIRE(day.Arrives("ShatteredArea"));
    CHECK(PlayerGear::GetMoney() == 50);
    day.RunSeconds(2);
    CHECK(ScenePlayer::player->health == SaveManager::GetMaxHealth());
}

TEST_CASE("Who leaves Alice's day on the meadow finds it there again") {
    AlicesDay day;
    day.PutHero({56.5f, 35});
    day.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("Ribbon"));
    Scenes::Load("AliceFlashback");
    day.RunSeconds(1);
    CHECK(day.Hero().y > 30);
    CHECK(Distance(day.Alice().Position(), day.Hero()) < 8);
    day.HearAirOpen();

    // The blob needn't be beaten twice.
    day.Blob()->TakeDamage(99);
    // Fetches Alice and the scene object on each call, which lets the same condition serve before
    // and after the two reloads below.
    const auto sodaFell = [&day] { return day.Alice().canInteract && Object::FindAny<AliceFlashbackScene2>()->vendingMachine->IsActiveInScene(); };
    REQUIRE(day.Until(30, sodaFell));
    for (int i = 0; i < 2; ++i) {
        Scenes::Load("AliceFlashback");
        day.RunSeconds(1);
    }
    day.WalkTo({53.4f, 35.4f});
    CHECK(day.Until(30, sodaFell));
    CHECK_FALSE(day.Blob()->object->IsActiveInScene());
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Alice calls whoever goes on from a save in her day, too") {
    AlicesDay day;
    const auto calls = [&day] {
        // A bubble belongs to her if its target lies anywhere inside her object. Empty bubbles and
        // bubbles without a target are sorted out before the target is used.
        return std::ranges::any_of(DialogManager::GetCurrentAsynchTextBubbles(),
                                   [&day](auto& each) { return each && each->target && each->target->IsInside(day.Alice().object); });
    };
    CHECK(day.Comes(10, calls));
    day.LearnToSlash();
    Scenes::Load("AliceFlashback");
    day.RunSeconds(1);
    CHECK(day.Comes(10, calls));
}

TEST_CASE("Alice leaves the talk of the house in the house") {
    AlicesDay day;
    day.LearnToSlash();
    day.BeatDummies();
    day.PutHero({207.5f, 4});
    day.RunSeconds(5);
    day.Alice().OnInteract();
    day.Listen();
    REQUIRE(day.Alice().HasSaidDialogLine("aliceFlashbackHouse1"));
    day.PutHero({33.5f, 24});
    day.RunSeconds(0.5f);
    // Several talks in a row, so that a house line that would come up only at the second or third
    // one is caught too.
    for (int i = 0; i < 4; ++i) {
        day.Alice().OnInteract();
        day.Listen();
    }
    CHECK_FALSE(day.Alice().HasSaidDialogLine("aliceFlashbackHouse2"));
}

TEST_CASE("From wherever one speaks to Alice in the meadow, the air opens") {
    AlicesDay day;
    day.PutHero({56.5f, 35});
    Scenes::Load("AliceFlashback");
    day.RunSeconds(1);
    day.PutHero(Vector2(day.Alice().Position()) + Vector2(0, 1.8f));
    day.ActOn(day.Alice().Position());
    CHECK(Object::FindAny<AliceFlashbackScene2>()->hasPlayedOnce);
}

TEST_CASE("Who drinks himself to death in Alice's day wakes in it") {
    AlicesDay day;
    // Elsewhere he would dream now.
    Story::expediateNightmares = true;
    // Kept so that the new player can be told from the old one. Waiting for any player at all
    // would succeed at once, with the one who is just dying.
    const Ref<Player> dying = ScenePlayer::player;
    dying->TakeDamage(1000);
    REQUIRE(day.Comes(20, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
    CHECK(Scenes::ActiveName() == "AliceFlashback");
    day.RunSeconds(3);
    day.LearnToSlash();
}

TEST_CASE("Alice runs past who stands in her way, and waits where one can jump beside her") {
    AlicesDay day;
    day.LearnToSlash();
    day.BeatDummies();
    day.PutHero({31.2f, 18});
    day.RunSeconds(20);
    CHECK(Distance(day.Hero(), Vector3(31.2f, 18, 0)) < 1);
    day.PutHero(Vector2(day.Alice().Position()) + Vector2(-1, 0));
    // She jumps with him, wherever he has pushed her, and runs to her place. Nowhere is she all at once.
    BunSister& alice = day.Alice();
    alice.SetPosition(alice.Position() + Vector3(0.5f, 0));
    alice.OnInteract();
    day.WalkTo({day.Hero().x, 41});
    Vector3 last = alice.Position();
    for (int i = 0; i < 100; ++i) {
        day.RunFrames(2);
        // The exchange hands back her place of two frames ago and stores the present one, so each
        // round measures one short stretch. A jump from (56, 43) to (56, 35) would give 8 and
        // fail.
        CHECK(Distance(std::exchange(last, alice.Position()), alice.Position()) < 1);
        if (i % 10 == 0) day.Tap("space");
    }
    CHECK_MESSAGE(!alice.HasSaidDialogLine("aliceFlashbackPortalOne"), "first the air has to open");
    CHECK(day.Hero().y < 39);
    CHECK(Distance(alice.Position(), Object::Find("AlicesPlace")->Position()) < 1);
    CHECK_MESSAGE(!DialogManager::IsDialogQueued(), "what she said on the ledge stays there");
}

TEST_CASE("Whoever jumps just before Alice has come to the ledge finds her beside him") {
    AlicesDay day;
    day.LearnToSlash();
    day.BeatDummies();
    const BunSister& alice = day.Alice();
    day.PutHero({57, 43.6f});
    // He waits at the edge until she is nearly there, and drops at that moment, while she is still
    // on her way to the ledge.
    REQUIRE(day.Comes(30, [&alice] { return alice.Position().y > 40 && alice.Position().x > 55.3f; }));
    day.Hold("s", 0.9f);
    Vector3 last = alice.Position();
    for (int i = 0; i < 250; ++i) {
        day.RunFrames(2);
        CHECK(Distance(std::exchange(last, alice.Position()), alice.Position()) < 1);
    }
    CHECK(day.Hero().y < 39);
    CHECK(Distance(alice.Position(), Object::Find("AlicesPlace")->Position()) < 1);
}
