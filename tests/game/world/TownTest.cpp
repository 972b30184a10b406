/*
 * Plays Town as a player would, through talks, doors, a death and turns of the story, and checks
 * what its people then do. Play steers the hero and runs game time; Address, Read and Answer carry
 * the talks; the results are read from scene objects, Story, SaveManager and PlayerGear. The waits
 * between steps are game time that a test has to run itself, or nobody would move. The mayor, well
 * and gate tests write story values after Play has loaded Town, so they load it again and clear
 * the enemies anew before going on.
 */
#include <map>

#include "Play.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/Talk.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/story/town/Postwoman.h"
#include "game/story/town/RamenChef.h"
#include "game/story/town/RamenClerk.h"

namespace {
template <class T>
Ref<T> Person() {
    // The scene has to hold such a person, since callers use the result at once. If there were
    // several, it would be left open which one comes back.
    return Object::FindAny<T>();
}

/// From his left.
void SpeakTo(Play& play, const NPC& person) {
    // He is put 1.2 to the left, and the short press of "d" turns him right, towards the person,
    // without carrying him far. Address comes half a second later.
    play.PutHero(person.Position() + Vector3(-1.2f, 0));
    play.Hold("d", 0.04f);
    play.RunSeconds(0.5f);
    Address();
}
}

TEST_CASE("The postwoman asks who the player is, leads him home, and knows him on another day") {
    Play play("Town");
    const Ref<Postwoman> postwoman = Person<Postwoman>();
    // The first talk has three stages: three lines and a choice, then a text that ends in the
    // question for his name, then two closing lines. Answer(0) takes the first choice both times,
    // and after that his name is in the save.
    SpeakTo(play, *postwoman);
    CHECK(Read(play).size() == 3);
    Answer(0);
    CHECK(Read(play).back().ends_with(DialogManager::GetFormattedDialog("npc.Postwoman.dialogPoint.askName")));
    Answer(0);
    CHECK(Read(play).size() == 2);
    CHECK(SaveManager::NpcKnowsPlayerName("Postwoman"));
    // She waits for whoever doesn't come along.
    play.RunSeconds(8);
    // The hero has stood still for eight seconds. IsWaypointing stays true while she waits on her
    // way, so it is the distance that shows she has stopped for him.
    CHECK(Distance(postwoman->Position(), play.Hero()) < 11);
    CHECK(postwoman->IsWaypointing());
    // Nor does she arrive without him when he looks into a shop on the way.
    play.PutHero(postwoman->Position() + Vector3(0, -1.5f));
    play.RunSeconds(1);
    // The shop's inside belongs to the same scene, far off to the right, so he can be put there
    // without a scene change. Twelve seconds would be time enough for her to walk on.
    play.PutHero(Object::Find("RamenShopExit")->Position() + Vector3(0, 2));
    play.RunSeconds(12);
    CHECK(postwoman->IsWaypointing());
    // He is set down 1.5 below her again each half second, so she has no cause to wait. Forty
    // rounds make 20 seconds at most; if she got stuck, the loop would end and the distance check
    // would speak.
    for (int i = 0; i < 40 && postwoman->IsWaypointing(); ++i) {
        play.PutHero(postwoman->Position() + Vector3(0, -1.5f));
        play.RunSeconds(0.5f);
    }
    const Ref<Object> door = Object::Find("PlayersHouseDoor");
    CHECK(Distance(postwoman->Position(), door->Position()) < 2.5f);
    // She doesn't stand in it.
    play.Leave("PlayersHouseDoor");
    // Inside and outside are told apart by x: beyond 290 he is in his house, below 60 he is back
    // in the street.
    CHECK(play.Comes(2, [&play] { return play.Hero().x > 290; }));
    play.Leave("PlayersHouseExit");
    CHECK(play.Comes(2, [&play] { return play.Hero().x < 60; }));

    // Each call is a real talk, begun on her directly so that it doesn't matter where he stands,
    // and read to its end. It can therefore change what the next call returns, and the order of
    // the checks counts.
    const auto says = [&] {
        play.RunSeconds(6);
        postwoman->StartDialog();
        Read(play);
        return postwoman->GetCharacterString("dialogPoint");
    };
    CHECK(says() == "sameDay");
    // One time period later she says "nextDay", and that talk makes the day a known one, so the
    // call right after it gives "sameDay" again. The next period brings "anotherDayLetter".
    SaveManager::IncrementTimePeriod();
    CHECK(says() == "nextDay");
    CHECK(says() == "sameDay");
    SaveManager::IncrementTimePeriod();
    CHECK(says() == "anotherDayLetter");
}

TEST_CASE("Whoever follows the postwoman home can read all that she calls to him") {
    Play play("Town");
    const Ref<Postwoman> postwoman = Person<Postwoman>();
    SpeakTo(play, *postwoman);
    Read(play);
    Answer(0);
    Read(play);
    Answer(0);
    Read(play);
    // He looks after her for a moment.
    play.RunSeconds(1.5f);
    // Counted by text, so a call she repeats adds to the same number.
    std::map<std::string, int> calls;
    for (int i = 0; i < 1500; ++i) {
        play.WalkTo(postwoman->Position() - Vector3(0, 1.5f), 1);
        // He walks first and the end is tested next, so frames after her arrival aren't counted.
        // If she didn't arrive within 1500 rounds, the check after the loop would fail.
        if (!postwoman->IsWaypointing()) break;
        for (const Ref<TextBubble>& each : DialogManager::GetCurrentAsynchTextBubbles()) {
            // Other people's bubbles may be open at the same time. A bubble is hers if its target
            // lies inside her object.
            if (each && each->target && each->target->IsInside(postwoman->object)) ++calls[each->GetText()];
        }
    }
    CHECK_FALSE(postwoman->IsWaypointing());
    // A call has to be seen in more than 60 rounds to count as readable; the text is passed along
    // so that a failure names the call.
    for (const auto& [text, frames] : calls) CHECK_MESSAGE(frames > 60, text);
}

TEST_CASE("No golem follows the player along the garden's fence from the postwoman to the man who lives there") {
    Play play("BigSword");
    // Town is reached on foot here, and RemoveEnemies isn't called as it is after the second
    // loading in other tests, because the golems are what this one is about.
    play.Leave("BigSwordNorth");
    REQUIRE(play.Arrives("Town"));
    // As near the fence as he can stand
    play.PutHero({24.3f, 18.5f});
    play.RunSeconds(1);
    play.PutHero(Object::Find("EyepatchHomeowner")->Position() - Vector3(0, 1.2f));
    play.RunSeconds(8);
    CHECK_FALSE(Surroundings::AreEnemiesInAttackRange());
}

TEST_CASE("The postwoman tells whoever reads something at the end of the way which house is his, once he has read it") {
    Play play("Town");
    const Ref<Postwoman> postwoman = Person<Postwoman>();
    const std::string house = DialogManager::GetFormattedDialog("npc.Postwoman.dialogPoint.atHome.1");
    const auto isTold = [&house] {
        // Looks through all bubbles, not the current one, because at first the machine's text is
        // current and hers would stand beside it.
        return std::ranges::any_of(Object::FindAll<TextBubble>(), [&house](const Ref<TextBubble>& each) { return each->GetText() == house; });
    };
    const Ref<Object> machine = Object::Find("TownMachine");
    play.PutHero(machine->Position() - Vector3(0, 1));
    play.ActOn("TownMachine");
    // The machine's text must be open before she arrives, or the silence checked below would prove
    // nothing.
    REQUIRE(DialogManager::IsDialogQueued());
    // Starting her one unit left of the end spares the long walk, and NavigatePath still lets her
    // arrive in the usual way.
    postwoman->object->SetPosition(postwoman->wayHome->destination->Position() - Vector3(1, 0));
    postwoman->NavigatePath(postwoman->wayHome);
    REQUIRE(play.Comes(10, [&postwoman] { return !postwoman->IsWaypointing(); }));
    play.RunSeconds(3);
    CHECK_FALSE(isTold());
    // Closing the machine's text is the one thing that changes between the two checks, so it is
    // what sets her talking.
    DialogManager::CancelAllDialog();
    CHECK(play.Comes(2, isTold));
}

TEST_CASE("One walks into the ramen shop, buys something on a stick, and out again") {
    Play play("Town");
    const Ref<Object> door = Object::Find("RamenShopDoor");
    play.Leave("RamenShopDoor");
    REQUIRE(play.Comes(2, [&play] { return play.Hero().x > 190; }));

    const Ref<RamenClerk> clerk = Person<RamenClerk>();
    play.PutHero(clerk->Position() + Vector3(0, -2.5f));
    play.RunSeconds(1);
    play.Hold("w", 0.04f);
    // Brings his money to exactly 7 whatever he had: with 3 it adds 4, with 10 it takes 3. The 0
    // checked after the purchase thus shows that the skewer cost 7.
    PlayerGear::AddMoney(7 - PlayerGear::GetMoney());
    Address();
    CHECK(Read(play).size() == 3);
    Answer(0);
    Read(play);
    Answer(0);
    Read(play);
    CHECK(PlayerGear::GetMoney() == 0);
    CHECK(clerk->GetLastPurchasedItemName() == "MushroomSkewer");
    play.RunSeconds(1);

    const Ref<Object> exit = Object::Find("RamenShopExit");
    play.PutHero(exit->Position());
    play.Hold("s", 0.5f);
    REQUIRE(play.Comes(2, [&play] { return play.Hero().x < 60; }));
    play.RunSeconds(2);
    // The door was looked up before he went in. He has to come out by that same door, within 2
    // units of it.
    CHECK(Distance(play.Hero(), door->Position()) < 2);
}

TEST_CASE("Whoever stands beside the boy behind his counter isn't hidden while the goods are shown") {
    Play play("Town");
    play.PutHero(Person<RamenClerk>()->Position() + Vector3(-1, 0.1f));
    play.RunSeconds(1.5f);
    play.ActOn("RamenClerk");
    play.Listen();
    REQUIRE(play.IsAsked());
    play.hands->Choose(0);
    int hidden = 0;
    for (int i = 0; i < 100; ++i) {
        play.RunFrames(1);
        // The current bubble can change or be missing from one frame to the next, so it is fetched
        // anew each time. A frame counts as hidden if the bubble covers the point 0.4 above his
        // position; of 100 frames, 19 may do so.
        const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
        if (words && words->OnScreen().Contains(Play::OnScreen(play.Hero() + Vector3(0, 0.4f)))) ++hidden;
    }
    CHECK(hidden < 20);
}

TEST_CASE("Whoever sits down beside the mayor speaks to her, and then to the chef") {
    Play play("Town");
    Story::joxxiMachine = JoxxiMachine::JoxxiIsMayor;
    Story::swordHeadTown = SwordHeadTown::Third;
    Scenes::Load("Town");
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    const Vector3 stool = Object::Find("Stool1")->Position();
    play.PutHero(stool - Vector3(0, 0.9f));
    play.RunSeconds(1);
    play.ActOn(stool);
    play.RunSeconds(1);
    play.Tap("space");
    CHECK(Read(play).size() == 3);
    // The talk with the mayor itself moves the story from Third to Lament. He stays on his stool,
    // and the same key then reaches the chef instead.
    CHECK(Story::swordHeadTown == SwordHeadTown::Lament);
    play.RunSeconds(1);
    play.Tap("space");
    CHECK(Person<RamenChef>()->IsInteracting());
}

TEST_CASE("The doctor takes whoever dies in town home") {
    Play play("Town");
    const Ref<Object> doctor = Object::Find("ShadyDoctor");
    play.PutHero({19.5f, 19.5f});
    bool isFriendBeside = false;
    // doctest runs the whole test once for each subcase, so he dies twice: once alone and once
    // with the postwoman 0.9 to his right.
    SUBCASE("alone") {}
    SUBCASE("where somebody stands beside him") {
        isFriendBeside = true;
        Object::Find("Postwoman")->SetPosition(Vector2(20.4f, 19.8f));
    }
    play.RunSeconds(0.5f);
    const Ref<Player> dying = ScenePlayer::player;
    dying->TakeDamage(1000);
    play.RunSeconds(2.5f);
    CHECK(Distance(doctor->Position(), Vector3(19.5f, 19.5f)) < 2);
    // Alone, he finds the doctor on his right or level with him; with the postwoman on the right,
    // the doctor has to take the left.
    CHECK((doctor->Position().x < 19.5f) == isFriendBeside);
    // Waking up makes a new Player. The old one is kept in order to tell them apart, and for a
    // while there may be none at all.
    REQUIRE(play.Comes(20, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
    CHECK(Scenes::ActiveName() == "Town");
    CHECK(Distance(play.Hero(), Object::Find("PlayersBed")->Position()) < 2);
}

TEST_CASE("Joxxi leans into the well too far, and is back beside it after the cut") {
    Play play("Town");
    SaveManager::SetInt("TownCliffGate1Open", 1);
    SaveManager::SetInt("JoxxiCliffBookScene", 1);
    Scenes::Load("Town");
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    const Ref<Object> joxxi = Object::Find("JoxxiListens")->Child("Joxxi");
    const Ref<SpriteRenderer> looks = joxxi->Child("Sprite")->Get<SpriteRenderer>();
    SpeakTo(play, *joxxi->Get<NPC>());
    Read(play);
    // The three waits follow one another: her sprite goes within 4 seconds, is back within 6 more,
    // and a dialog opens within 1 after that.
    CHECK(play.Comes(4, [&looks] { return !looks->IsEnabled(); }));
    CHECK(play.Comes(6, [&looks] { return looks->IsEnabled(); }));
    CHECK(play.Comes(1, [] { return DialogManager::IsDialogQueued(); }));
}

TEST_CASE("The wooden walk is reached by its stairs, and left by them or with a jump") {
    Play play("Town");
    play.PutHero({34, 37});
    play.WalkTo({34, 43.5f});
    // Layer 1 is up on the walk and layer 0 the ground. Both ways down must change the layer along
    // with the place, or he would go on colliding as if he were still up there.
    CHECK(ScenePlayer::player->GetEntityLayer() == 1);
    CHECK(play.Hero().y > 43);
    SUBCASE("by the stairs") { play.WalkTo({34, 37}); }
    SUBCASE("with a jump") {
        play.WalkTo({37, 42.8f});
        // Stepping down to 41.8 away from the stairs brings up a question, and the first answer is
        // the jump. The four seconds leave time for it to end.
        play.WalkTo({37, 41.8f});
        play.RunSeconds(0.5f);
        Read(play);
        Answer(0);
        play.RunSeconds(4);
    }
    CHECK(ScenePlayer::player->GetEntityLayer() == 0);
    CHECK(play.Hero().y < 39);
    // On the ground the cliff is in the way.
    play.PutHero({37, 38});
    play.WalkTo({37, 42});
    CHECK(play.Hero().y < 39.2f);
}

TEST_CASE("The gate to the cliffs is shut until the story has opened it") {
    Play play("Town");
    const Vector2 road = Object::Find("CliffGate")->Position();
    // Sets him 1.5 above the gate, steers him to 2 below it and tells whether he got more than 1
    // past it. He is placed afresh on each call, so the first try doesn't affect the second.
    const auto goSouth = [&] {
        play.PutHero(road + Vector2(0, 1.5f));
        play.WalkTo(road - Vector2(0, 2));
        return play.Hero().y < road.y - 1;
    };
    CHECK_FALSE(goSouth());
    SaveManager::SetInt("TownCliffGate1Open", 1);
    Scenes::Load("Town");
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    CHECK(goSouth());
}

TEST_CASE("Whoever comes to the election from the road goes on seeing Joxxi while she speaks, and himself among the voters") {
    Play play("Crossroads");
    Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
    PartnerManager::AddPartner("StudentFox");
    play.Leave("CrossroadsWest");
    REQUIRE(play.Arrives("Town"));
    REQUIRE(play.Travel({{38, 30.5f}, {34.5f, 29.5f}}) == 2);
    play.WalkTo({34.5f, 26});
    const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
    REQUIRE(words);
    const Ref<NPC> joxxi = PartnerManager::GetCurrentPartnerNPC("StudentFox");
    // Joxxi must speak as the partner who came along, not as some other figure in the scene.
    CHECK(words->target->GetAbove<NPC>() == joxxi);
    const Ref<Collider> stall = Object::Find("BlueStall")->Get<Collider>();
    int unseen = 0, inStall = 0;
    // A hundred looks, 0.1 s apart, cover ten seconds, in which her words must stay in view and
    // she must not be standing inside the stall.
    for (int i = 0; i < 100; ++i) {
        play.RunSeconds(0.1f);
        if (!SceneCamera::IsPointInCamera(words->GetTargetPosition())) ++unseen;
        if (stall->Contains(joxxi->Position())) ++inStall;
    }
    CHECK(unseen == 0);
    CHECK(inStall == 0);
    // The view then goes to the voters, and he is in it.
    play.Tap("space");
    play.RunSeconds(4);
    // A Ref turns false once its object is gone, so this says that her bubble has closed.
    CHECK_FALSE(words);
    CHECK(SceneCamera::IsPointInCamera(play.Hero()));
}
