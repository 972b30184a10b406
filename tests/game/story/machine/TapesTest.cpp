/*
 * Plays the machine's tapes in its cave and from the bag: putting them in, hearing them out,
 * walking away, and what becomes of them afterwards. A helper class drives the running game and
 * finds the machine and its tape player below one corner object. Gaining a tape, using the player
 * and answering yes puts it in; in the cave, using the machine then starts it. Loading the cave
 * again replaces its objects, so tests that go on with the helper look the corner up anew.
 */
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/story/machine/SadMachine.h"
#include "game/story/machine/SadMachineDialogDeckPlayer.h"
#include "game/world/Play.h"
#include "game/world/things/DescriptionText.h"

namespace {

/// Somebody with time, before the machine in its cave.
class CaveVisit : public Play {
public:
    // The cave is loaded before the corner is looked up, since the base class is built first. In
    // the story's later state the corner has another name, and a test has to set it after loading.
    explicit CaveVisit(const char* corner = "MachineCorner") : Play("MachineCave"), corner(Object::Find(corner)) {}

    // Searched below the corner at each call and not kept, so it follows when a test points the
    // corner at a newly loaded cave.
    Ref<SadMachine> Machine() { return corner->GetBelow<SadMachine>(); }
    Ref<SadMachineDialogDeckPlayer> Player() { return corner->GetBelow<SadMachineDialogDeckPlayer>(); }
    /// It wakes, and greets him.
    void MeetMachine() {
        PutHero({36.5f, 52});
        RunSeconds(7);
        Listen();
    }
    void Gain(int tape) { InventoryManager::GainItem(Tape(tape)); }
    static Ref<Item> Tape(int tape) { return InventoryManager::GetItemFromName("DialogDeck" + std::to_string(tape)); }
    // Places him just below the thing and lets the game run a little before he uses it. With
    // isHeard false the dialog stays open, for tests that break it off or look at it halfway.
    void Use(Ref<Interactive> what, bool isHeard = true) {
        PutHero(Vector2(what->Position()) + Vector2(0, -0.9f));
        RunSeconds(0.6f);
        what->OnInteract();
        if (isHeard) Listen();
    }
    void Choose(int answer) {
        hands->Choose(answer);
        Listen();
    }
    // The tape has to be in the bag before the player is used, since the player asks about it.
    // Answer 0 puts it in.
    void Insert(int tape) {
        Gain(tape);
        Use(Player());
        Choose(0);
    }
    // Looks at the direct children only. One that has the name but is switched off doesn't count
    // as lying there.
    bool Lies(const char* name) {
        for (const Ref<Object>& each : corner->Children()) {
            if (each->IsActive() && each->GetName() == name) return true;
        }
        return false;
    }
    Ref<Object> corner;
};
}

TEST_CASE("After the game the machine is in the player's bag, and hears its tapes from there") {
    CaveVisit cave;
    Story::postGame = true;
    Story::joxxiMachine = JoxxiMachine::JoxxiTravels;
    Scenes::Load("MachineCave");
    cave.RunSeconds(0.5f);
    cave.corner = Object::Find("BrokenCaveCorner");
    const Ref<SadMachine> machine = Object::FindAny<SadMachine>();
    CHECK_FALSE(machine->object->Child("Sprite")->IsActive());
    // He stands near the player for three seconds, and nothing may begin by itself: here the
    // machine doesn't greet him as it does in its cave.
    cave.PutHero(Vector2(cave.Player()->Position()) - Vector2(1, 2));
    cave.RunSeconds(3);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // Putting the tape in is enough here. Its line has been said right afterwards, without using
    // the machine, which the tapes in the cave need.
    cave.Insert(4);
    CHECK(machine->HasSaidDialogLine("deckDialog4"));
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(cave.Player()->isMachineActive);
}

TEST_CASE("The machine in the cave wakes, and tells what is on each tape") {
    CaveVisit cave;
    // The first time it isn't itself at once, and he sees it from where he has to wait.
    cave.PutHero({36.5f, 47});
    cave.WalkTo({36.5f, 52.5f});
    cave.RunSeconds(2);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(SceneCamera::IsPointInCamera(cave.Machine()->Position() + Vector3(0, 2)));
    cave.RunSeconds(4);
    CHECK(DialogManager::IsDialogQueued());
    // What it writes leaves him free, down from his hat.
    cave.RunSeconds(0.5f);
    const Vector2 hat = Play::OnScreen(cave.Hero() + Vector3(0, 1, 0));
    CHECK(TextBubble::AreWordsAt({0, 0, 10000, 10000}));
    CHECK_FALSE(TextBubble::AreWordsAt({hat.x - 1, hat.y - 1, 2, 2}));
    cave.Listen();
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(cave.Machine()->GetCharacterInt("HasSeenScaryFlicker") == 1);

    // Its tapes, each with the answers that lead to its end.
    const std::vector<std::vector<int>> answers{{0}, {0, 1, 1}, {2}, {}, {}};
    // The line each tape must have reached once its answers are given. Tape 2, for example, asks
    // three times, is answered 0, 1, 1 and ends at deckDialog2Talk; tapes 4 and 5 ask nothing.
    const char* const ends[] = {"deckDialog1b", "deckDialog2Talk", "deckDialog3-3", "deckDialog4", "deckDialog5"};
    for (int tape = 1; tape <= 5; ++tape) {
        INFO(tape);
        cave.Insert(tape);
        CHECK(ScenePlayer::PlayerControlEnabled());
        CHECK(cave.Player()->isMachineActive);
        // The achievement must differ from tape < 5. For tapes 1 to 4 that is true, so it has to
        // be locked still; for tape 5 it is false, so it has to be there as soon as the tape is
        // in, before it is heard.
        CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::AllCassettes) == (tape < 5));
        cave.Use(cave.Machine());
        for (const int answer : answers[static_cast<size_t>(tape - 1)]) {
            REQUIRE(cave.IsAsked());
            cave.Choose(answer);
        }
        CHECK(cave.Machine()->HasSaidDialogLine(ends[tape - 1]));
        // The flag holds from putting a tape in until its last word, and is then cleared for the
        // next tape.
        CHECK_FALSE(cave.Player()->isMachineActive);
        CHECK(SaveManager::GetInt("DialogDeckPlayed." + std::to_string(tape)) == 1);
    }
    // The last one may be heard again.
    cave.Use(cave.Player());
    REQUIRE(cave.IsAsked());
    cave.Choose(0);
    CHECK(cave.Player()->isMachineActive);
}

TEST_CASE("The machine in the cave wakes only once nobody else has anything to say") {
    CaveVisit cave;
    Story::joxxiMachine = JoxxiMachine::Offered;
    Scenes::Load("MachineCave");
    cave.RunSeconds(0.5f);
    cave.RemoveEnemies();
    cave.corner = Object::Find("MachineCorner");
    // He walks on to the machine while Joxxi notices him.
    cave.PutHero({37, 46});
    cave.WalkTo({37, 50.2f});
    cave.Listen();
    REQUIRE(Play::IsAsked());
    // Joxxi's question stays open for as long as the machine needs on a first visit to wake and
    // speak. It must keep silent meanwhile, and gets up to ten seconds once she is answered.
    cave.RunSeconds(6);
    cave.Choose(0);
    CHECK(Story::joxxiMachineSaidYes);
    CHECK_FALSE(cave.Machine()->HasSaidDialogLine("noTapeDialog"));
    CHECK(cave.Comes(10, [&cave] { return cave.Machine()->HasSaidDialogLine("noTapeDialog"); }));
}

TEST_CASE("The machine's screen goes dark for its first tape, also if nobody has talked to it on this visit") {
    CaveVisit cave;
    // Set before the cave is loaded again, so that this visit begins as one after the long first
    // waking. Three seconds are then enough for the screen to show something.
    cave.Machine()->SetCharacterInt("HasSeenScaryFlicker", 1);
    Scenes::Load("MachineCave");
    cave.RunSeconds(0.5f);
    cave.RemoveEnemies();
    cave.corner = Object::Find("MachineCorner");
    const Ref<SpriteRenderer> screen = cave.Machine()->object->Child("Sprite/Screen")->Get<SpriteRenderer>();
    cave.PutHero({36.5f, 52});
    cave.RunSeconds(3);
    // Without this the check at the end would prove nothing, as the screen could have been dark
    // all along.
    REQUIRE(screen->sprite != Sprite::Load("sadmachine/face_none"));
    cave.Insert(1);
    CHECK(screen->sprite == Sprite::Load("sadmachine/face_none"));
}

TEST_CASE("Who walks away from a tape can hear on, and it ends with him") {
    CaveVisit cave;
    cave.MeetMachine();
    cave.Insert(4);
    cave.Use(cave.Machine(), false);
    // Goes on line by line until the tape's line has been said, but doesn't close it. He has to
    // leave while the dialog is still open.
    for (int i = 0; i < 20 && !cave.Machine()->HasSaidDialogLine("deckDialog4"); ++i) {
        cave.RunSeconds(0.5f);
        DialogManager::Next();
    }
    cave.PutHero({36.5f, 46});
    cave.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    CHECK_FALSE(cave.Player()->isMachineActive);

    // The tape was cut off and not used up: using the machine again starts it once more, and this
    // time it is heard to its end.
    cave.Use(cave.Machine(), false);
    cave.RunSeconds(0.5f);
    CHECK(cave.Player()->isMachineActive);
    CHECK(DialogManager::IsDialogQueued());
    cave.Listen();
    CHECK_FALSE(cave.Player()->isMachineActive);
}

TEST_CASE("A tape that has come out lies beside the player until somebody takes it") {
    CaveVisit cave;
    cave.Insert(2);
    CHECK_FALSE(cave.Lies("SecondEjected"));
    cave.Use(cave.Machine());
    while (cave.IsAsked()) cave.Choose(1);
    // It is the next tape that pushes the last one out. Tape 2 has been heard by now but stays
    // inside until tape 3 goes in, and tape 3 then stays inside in turn.
    cave.Insert(3);
    CHECK(cave.Lies("SecondEjected"));
    CHECK_FALSE(cave.Lies("ThirdEjected"));

    // Taken along it isn't there at the next visit; given back it is, though it has been taken before.
    const auto comesBack = [&cave] {
        Scenes::Load("MachineCave");
        cave.RunSeconds(0.5f);
        cave.RemoveEnemies();
        bool lies = false;
        for (const Ref<Object>& each : Object::Find("MachineCorner")->Children()) lies |= each->IsActive() && each->GetName() == "SecondEjected";
        return lies;
    };
    CHECK(comesBack());
    InventoryManager::GainItem(CaveVisit::Tape(2));
    // The note that it was taken stays at 1 for both visits that follow. Only the bag differs
    // between them, so having the tape is what decides whether it lies there.
    SaveManager::SetInt("SecondEjected.MachineCorner.MachineCave.taken", 1);
    CHECK_FALSE(comesBack());
    InventoryManager::LooseItem(CaveVisit::Tape(2));
    CHECK(comesBack());
}

TEST_CASE("A new tape is played before one that the player has taken along again") {
    CaveVisit cave;
    cave.Insert(1);
    cave.Use(cave.Machine());
    cave.Choose(0);
    // Tape 1 has been heard to its end by now. So the bag holds an old tape and a new one when the
    // player is used, and the new one must go in.
    cave.Gain(1);
    cave.Insert(2);
    CHECK(InventoryManager::HasItem(CaveVisit::Tape(1)));
    CHECK_FALSE(InventoryManager::HasItem(CaveVisit::Tape(2)));
}

TEST_CASE("A tape lies under the scrap on the rails, and only the cart gets through") {
    CaveVisit cave;
    // Looked up at each call, because the tape isn't there at first, appears after the ride, and
    // has to be looked for again in the newly loaded cave.
    const auto tape = [] { return Object::Find("FourthTape"); };
    CHECK_FALSE(tape());
    cave.PutHero(Vector2(Object::Find("RailTop")->Position()) - Vector2(0, 1.2f));
    cave.RunSeconds(0.3f);
    cave.Hold("w", 0.1f);
    cave.hands->Act({});
    // Control alone isn't enough to tell that the ride is over. He must also have no parent object
    // any more before the test may place him elsewhere.
    REQUIRE(cave.Comes(20, [] { return ScenePlayer::PlayerControlEnabled() && !ScenePlayer::player->object->Parent(); }));
    CHECK_FALSE(Object::Find("Scrap"));
    // Nor does anything tell of it any more.
    CHECK_FALSE(Object::Find("TapeScrap")->GetBelow<DescriptionText>());
    REQUIRE(tape());
    cave.PutHero(tape()->Position());
    cave.RunSeconds(0.5f);
    CHECK(InventoryManager::HasItem("DialogDeck4"));
    Scenes::Load("MachineCave");
    cave.RunSeconds(0.5f);
    CHECK_FALSE(tape());
}
