// Joxxi's story as one plays it, in the places where it happens.
#include "../../world/Play.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Template.h"
#include "engine/graphics/Screen.h"
#include "game/bosses/lesser/FortJoxxi.h"
#include "game/characters/People.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFoxBookThrow.h"
#include "game/companions/joxxi/StudentFoxCliffSidle.h"
#include "game/companions/joxxi/StudentFoxMachine1CrossroadsScene.h"
#include "game/companions/joxxi/StudentFoxMayorScene.h"
#include "game/companions/joxxi/StudentFoxPlaygroundScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/merchants/LighthouseChair.h"
#include "game/world/things/DescriptionText.h"
#include "game/world/ways/JumpDownArea.h"

namespace {

/// A visit with what the save knows by then.
class Visit : public Play {
public:
    // The order matters: the values and partners have to be in place before the scene loads,
    // because its objects decide by them at the start. Enemies can be removed only once the scene
    // is there, and a case that loads a scene again has to clear it again itself.
    Visit(const std::string& scene, const std::map<std::string, int>& saved, const std::vector<std::string>& partners = {}) : Play("OpeningText") {
        for (const auto& [key, value] : saved) SaveManager::SetInt(key, value);
        for (const std::string& each : partners) PartnerManager::AddPartner(each);
        Scenes::Load(scene);
        RunSeconds(1);
        RemoveEnemies();
    }
};

/// A scene with what the save knows when it begins.
void Enter(Game& game, const std::string& objects) {
    // Counts on across all cases, giving Stage1, Stage2 and so on. With a name used before, the
    // wait below could take the old stage for the new one and stop at once.
    static int count = 0;
    const std::string scene = "Stage" + std::to_string(++count);
    // The given objects are appended to the same list, so their text has to start with "- " at the
    // beginning of the line, like the two entries before it.
    game.Write("scenes/" + scene + ".scene", "objects:\n- {use: stage/application.template}\n- {use: stage/play.template}\n" + objects);
    Scenes::Load(scene);
    // Runs single frames and lets a little real time pass with each. It gives up after 500 rounds
    // without failing; the case then stumbles over whatever it looks for next.
    for (int i = 0; i < 500 && Scenes::ActiveName() != scene; ++i) {
        game.RunFrames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    game.RunSeconds(1);
}

bool HasControl() { return ScenePlayer::PlayerControlEnabled(); }
/// The one who stands nearest.
Ref<StudentFox> Joxxi() {
    // Searches on each call, so a Joxxi who has been replaced is found as well. Null means that
    // there is none, which many cases below check for. The player is needed only when two or more
    // have to be compared.
    const std::vector<Ref<StudentFox>> all = Object::FindAll<StudentFox>();
    const auto isNearer = [](const Ref<StudentFox>& one, const Ref<StudentFox>& other) {
        const Vector3 hero = ScenePlayer::player->Position();
        return Distance(one->Position(), hero) < Distance(other->Position(), hero);
    };
    return all.empty() ? nullptr : *std::min_element(all.begin(), all.end(), isNearer);
}
}

TEST_CASE("Joxxi is pushed along her ledge, wants her book, and asks who got it for her") {
    Play play("WestCliffs");
    // The librarian has been beaten already.
    SaveManager::EnableJoxxiMachineScene();
    const Ref<StudentFoxCliffSidle> joxxi = Object::FindAny<StudentFoxCliffSidle>();
    REQUIRE(joxxi);
    // Who has died wakes beyond the ledge. Without her, the book stays in the rock.
    CHECK_FALSE(joxxi->book->Get<Hittable>()->TakeDamage(1));
    const float start = joxxi->Position().x;
    play.PutHero({41.5f, 16.5f});
    play.RunSeconds(1);

    // The clock is read right before the steering starts, so that the time per complaint covers
    // the pushing alone. Steering holds until it is set back to nothing after the wait.
    const float begin = Clock::Time();
    play.hands->Steer({1, 0});
    REQUIRE(play.Comes(40, [&] { return joxxi->endSidle; }));
    play.hands->Steer({});
    // There is time to read each of her complaints.
    CHECK(Clock::Time() - begin > 1.7f * joxxi->pushedDialogIndex);
    CHECK(joxxi->Position().x > start + 15);
    CHECK(joxxi->pushedToEnd);
    CHECK(joxxi->pushedDialogIndex > 5);
    play.Listen();
    REQUIRE(HasControl());

    const Vector2 book = joxxi->book->Position();
    // Subtracting a negative height goes up: he walks to a spot 1.4 left of the book and 0.6 above
    // it. For a book at (10, 5) that is (8.6, 5.6).
    play.WalkTo(book - Vector2(1.4f, -0.6f));
    play.ActOn(Vector3(book));
    play.Listen();
    REQUIRE(Play::IsAsked());
    play.hands->Choose(0);
    play.Listen();
    CHECK(Story::joxxiCliffBookScene);
    CHECK(Story::joxxiKnowsName);
    // She waits for him in the library first.
    CHECK_FALSE(SaveManager::IsJoxxiShowMachineScene());
    CHECK(HasControl());
    // She has it. Nobody knocks it out again.
    CHECK_FALSE(joxxi->book->Get<Hittable>()->TakeDamage(1));
    CHECK(HasControl());

    // Who only walks up to her is told nothing about the way back.
    play.WalkTo({joxxi->Position().x, 14.9f});
    play.WalkTo(Vector2(joxxi->Position()), 30);
    CHECK(joxxi->isBeingPushed);
    play.WalkTo({joxxi->Position().x + 2, 14.9f});
    play.RunSeconds(2.5f);
    CHECK_FALSE(joxxi->saidStopPushDialog);

    // Nor has he done it who begins, and goes on without her.
    play.WalkTo({joxxi->Position().x - 2, 16.5f}, 200);
    REQUIRE(joxxi->havePushedBack);
    // Remembered so that he can be put back exactly behind her after the detour and go on pushing
    // from there.
    const Vector2 behindHer = play.Hero();
    // This is the same place where the long push ends below. Standing there isn't enough for the
    // achievement; she has to have been brought along.
    play.PutHero({39, 16.5f});
    play.RunSeconds(1);
    CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::PushJoxxiBackAcrossCliff));
    play.PutHero(behindHer);

    // And all the way back.
    play.WalkTo({39, 16.5f}, 1600);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::PushJoxxiBackAcrossCliff));
}

TEST_CASE("Who doesn't push Joxxi is thanked as well, and shown to her book") {
    Play play("WestCliffs");
    const Ref<StudentFoxCliffSidle> joxxi = Object::FindAny<StudentFoxCliffSidle>();
    // Each subcase runs the whole body afresh and fills in the words expected for it, so the rest
    // of the case is shared by both.
    std::string thanks;
    SUBCASE("for not pushing") { thanks = "didn't push"; }
    SUBCASE("for having pushed a little") {
        play.PutHero({42.5f, 16.5f});
        play.WalkTo({46, 16.5f}, 60);
        thanks = "You pushed me";
    }
    // She waits for whoever looks round elsewhere first.
    play.PutHero({36, 18});
    play.RunSeconds(3);
    const float start = joxxi->Position().x;
    play.RunSeconds(10);
    CHECK(joxxi->Position().x < start + 0.2f);
    // The condition moves him as well: each time it is asked, he goes towards a spot three units
    // behind her. That keeps him near enough for her to go on, without his pushing her.
    REQUIRE(play.Comes(90, [&] {
        play.WalkTo({joxxi->Position().x - 3, 16.5f}, 5);
        return joxxi->endSidle;
    }));
    CHECK(joxxi->waitAfterNoPush);
    play.PutHero({63.2f, 18.6f});
    play.RunSeconds(0.3f);
    const std::vector<std::string> heard = Read(play);
    REQUIRE_FALSE(heard.empty());
    CHECK(heard.front().find(thanks) != std::string::npos);
    CHECK(HasControl());
    // Nowhere does the meadow lead on without it.
    for (const float x : {68.0f, 72.0f, 76.0f}) {
        play.PutHero({x, 19.5f});
        play.WalkTo({x, 25});
        CHECK(play.Hero().y < 21.5f);
    }
}

TEST_CASE("In the library Joxxi comes along, finds her book and stays behind at the door") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"npc.StudentFox.KnowsPlayerName", 1}});
    play.PutHero({22.5f, 18.2f});
    // Fetched while she still sits on the shelf. The same reference is watched below to catch the
    // first frame in which the silhouette shows.
    const Ref<Object> silhouette = Joxxi()->object->Child("Sprite")->Child("Silhouette");
    CHECK_MESSAGE(!silhouette->IsActiveInScene(), "she sits on the shelf, not behind it");
    play.ActOn(Joxxi()->Position());
    play.Listen();
    REQUIRE(Play::IsAsked());
    const Vector3 shelf = Joxxi()->Position();
    play.hands->Choose(0);
    // Goes frame by frame, because her place has to be looked at in the very frame in which the
    // silhouette appears. Acting on every tenth frame moves the dialog on in the meantime.
    for (int i = 0; i < 1000 && !silhouette->IsActiveInScene(); ++i) {
        if (i % 10 == 0) play.hands->Act({});
        play.RunFrames(1);
    }
    CHECK_MESSAGE(Distance(shelf, Joxxi()->Position()) > 0.5f, "nor does she stand behind it before she has jumped down");
    REQUIRE(play.Comes(4, [] { return PartnerManager::IsCurrentPartner("StudentFox"); }));
    CHECK(Story::joxxiLibraryScene == JoxxiLibrary::Joined);

    // Speaks to her as a partner and expects the words in the first line she says. She has to be
    // with him, since the partner object is used unchecked, and the three seconds let earlier talk
    // run out.
    const auto hears = [&play](const char* words) {
        play.RunSeconds(3);
        PartnerManager::GetPartnerObject("StudentFox")->Get<StudentFox>()->OnInteract();
        CHECK(Read(play).front().find(words) != std::string::npos);
    };
    hears("memorised the carpet");
    // Along the wall to the carpet, as she says; not out of the door, but back in.
    play.WalkTo({30, 18.2f});
    play.RunSeconds(0.3f);
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    // First well inside, then at the door. At y 16.8 she has to have left him, and at 21.5 she has
    // to be with him again, so crossing back and forth switches her both ways.
    play.PutHero({27.5f, 22.5f});
    play.PutHero({27.5f, 16.8f});
    play.RunSeconds(0.3f);
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
    play.PutHero({27.5f, 21.5f});
    play.RunSeconds(0.3f);
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    hears("My book stands upstairs");

    // Both he and she are put on layer 1 for the upper floor, each by hand, because placing
    // somebody changes the position alone. He goes back to layer 0 before he is put at the door
    // below.
    ScenePlayer::player->Get<Entity>()->ChangeLayer(1);
    // On the carpet's upper half he stands in her way.
    play.PutHero({44.6f, 36.3f});
    PartnerManager::GetPartnerObject("StudentFox")->SetPosition(Vector3(43.4f, 36.3f, 0));
    PartnerManager::GetPartnerObject("StudentFox")->Get<Entity>()->ChangeLayer(1);
    REQUIRE(play.Comes(3, [] { return !HasControl(); }));
    const Vector3 there = play.Hero();
    play.Listen();
    CHECK_MESSAGE(Distance(there, play.Hero()) < 0.1f, "she goes past him");
    // Positive when she stands to his right. Multiplied by the way he faces, it is above zero only
    // if both signs agree: she at -1.2 and he facing -1 gives 1.2.
    const float way = PartnerManager::GetPartnerObject("StudentFox")->Position().x - there.x;
    CHECK_MESSAGE(way * ScenePlayer::playerControl->direction.x > 0, "and he looks after her");
    REQUIRE(Play::IsAsked());
    play.hands->Choose(1);
    play.Listen();
    CHECK(HasControl());
    CHECK(Story::joxxiMachine == JoxxiMachine::Announced);
    CHECK(Story::joxxiLibraryToldWillGoBack);

    ScenePlayer::player->Get<Entity>()->ChangeLayer(0);
    // Having said that he would go back, he now does so with her. This is what earns him
    // niceToJoxxiInLibrary, and she stays behind at the door as before.
    play.PutHero({27.5f, 16.8f});
    play.RunSeconds(0.3f);
    play.Listen();
    CHECK(Story::niceToJoxxiInLibrary);
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Joxxi finds her book, and lets the hero go on, whether he comes to it from the stairs or from the balcony") {
    for (const int answer : {0, 1}) {
        CAPTURE(answer);
        Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 1}}, {"StudentFox"});
        ScenePlayer::player->Get<Entity>()->ChangeLayer(1);
        // Turns the answer into a side, so two runs cover both answers and both ways. For answer 0
        // he starts at x 49.6 and walks to 45.6, with her behind him at 50.6; for answer 1 he
        // comes from 39.6 to 43.6, with her at 38.6.
        const float way = answer == 0 ? -1 : 1;
        play.PutHero({44.6f - 5 * way, 35.3f});
        PartnerManager::GetPartnerObject("StudentFox")->SetPosition(Vector3(44.6f - 6 * way, 35.3f));
        play.WalkTo({44.6f - way, 35.3f}, 200);
        REQUIRE(play.Comes(3, [] { return !HasControl(); }));
        play.Listen();
        REQUIRE(Play::IsAsked());
        // She has taken it out herself.
        CHECK(Distance(PartnerManager::GetPartnerObject("StudentFox")->Position(), {44.6f, 36.5f}) < 1.5f);
        play.hands->Choose(answer);
        // The condition reads on each time it is asked, since one answer may lead to several talks
        // in a row. It is done when he has control back.
        CHECK(play.Comes(20, [&play] {
            play.Listen();
            return HasControl();
        }));
    }
}

TEST_CASE("Whoever walks on to the library's door hears Joxxi's goodbye to its end") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 2}, {"JoxxiShowMachine1", 1}}, {"StudentFox"});
    play.PutHero({27.5f, 21.5f});
    play.RunSeconds(0.3f);
    // The target lies well beyond the door. He has to be held in the library, without control,
    // until the goodbye has been read.
    play.WalkTo({27.5f, 12}, 300);
    CHECK(Scenes::ActiveName() == "Library");
    CHECK_FALSE(HasControl());
    play.Listen();
    CHECK(play.Comes(3, HasControl));
}

TEST_CASE("Whoever has promised Joxxi to come back, and jumps, has lied") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 2}, {"JoxxiLibraryToldWillGoBack", 1}}, {"StudentFox"});
    ScenePlayer::player->Get<Entity>()->ChangeLayer(1);
    play.PutHero({52.5f, 35});
    play.WalkTo({52.5f, 33});
    play.RunSeconds(2);
    play.Listen();
    // The question may already stand there from walking up to the edge. Only if it doesn't, a key
    // press is added, and the wait after it fits both ways.
    if (!Play::IsAsked()) play.Tap("space");
    REQUIRE(play.Comes(4, Play::IsAsked));
    play.hands->Choose(0);
    // He stood at y 33 upstairs, so being below 25 means that he has really jumped, and the
    // promise in the save is broken.
    REQUIRE(play.Comes(8, [&play] { return play.Hero().y < 25; }));
    CHECK(play.Comes(5, [] { return AchievementController::IsAchievementUnlocked(AchievementController::LieToJoxxiInLibrary); }));
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Who dies in the library while Joxxi follows him finds her again beside the door, and she isn't as surprised each time") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 1}}, {"StudentFox"});
    // Both deaths happen in one visit, since the second greeting depends on the first having been
    // said. Each round also has to end with her beside him, or the next one stops at its first
    // REQUIRE.
    for (const char* words : {"LibraryDeathScene1", "LibraryDeathScene2"}) {
        CAPTURE(std::string(words));
        play.PutHero({27.5f, 21.5f});
        REQUIRE(PartnerManager::IsCurrentPartner("StudentFox"));
        const Ref<Player> dying = ScenePlayer::player;
        dying->TakeDamage(1000);
        REQUIRE(play.Comes(20, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
        play.RunSeconds(0.5f);
        CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
        // Visit cleared the place only once, at its own start. After a death it has to be cleared
        // again, or he could be hurt before she speaks.
        play.RemoveEnemies();
        play.PutHero({30, 19.4f});
        play.RunSeconds(0.3f);
        play.Listen();
        REQUIRE(PartnerManager::IsCurrentPartner("StudentFox"));
        CHECK(PartnerManager::GetCurrentPartnerNPC("StudentFox")->HasSaidDialogLine(words));
        CHECK(HasControl());
    }
}

TEST_CASE("Whoever leaves the library without Joxxi's book finds her near its door the next time") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 1}}, {"StudentFox"});
    play.PutHero({27.5f, 16.8f});
    play.RunSeconds(0.3f);
    REQUIRE_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));

    const auto enter = [&play] {
        const Ref<Player> before = ScenePlayer::player;
        Scenes::Load("Library");
        // The old reference has to be empty and a new player has to be there. Asking only for a
        // player would be satisfied by the old one before the scene has changed.
        REQUIRE(play.Comes(20, [&before] { return !before && ScenePlayer::player; }));
    };
    // Set before loading, because the place where he appears is chosen with it. The second entry
    // further down doesn't set it again, and there he has to appear inside, above y 20.
    SaveManager::SetSpawnPointByName("LibrarySouth");
    enter();
    play.hands->Steer({0, 1});
    REQUIRE(play.Comes(3, DialogManager::IsDialogQueued));
    play.hands->Steer({});
    // He hasn't died.
    CHECK(Read(play) == std::vector<std::string>{"Joxxi: You came back. i'd got as far as counting the hinges."});
    CHECK(play.Comes(2, [] { return PartnerManager::IsCurrentPartner("StudentFox"); }));
    CHECK(Object::FindAll<StudentFox>().size() == 1);

    // The door is still where she stays.
    play.Travel({{27.5f, 17.2f}});
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
    play.Travel({{27.5f, 22}});
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    // Whoever quits then goes on inside.
    enter();
    CHECK(play.Hero().y > 20);
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Who beats the librarian before he has found Joxxi's book finds her again wherever he has lost her") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 1}, {"JoxxiShowMachine1", 1}}, {"StudentFox"});
    play.PutHero({27.5f, 21.5f});
    SUBCASE("by his death") {
        const Ref<Player> dying = ScenePlayer::player;
        dying->TakeDamage(1000);
        REQUIRE(play.Comes(20, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
    }
    // Two ways of losing her that lead to the same place: after either one he walks to (30, 19.4)
    // and has to get her back there. The machine is already announced in this save, which must not
    // keep her from waiting.
    SUBCASE("at the door, on his way out") {
        play.Travel({{27.5f, 17.2f}});
        REQUIRE_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
        Scenes::Load("Library");
    }
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    play.PutHero({30, 19.4f});
    play.RunSeconds(0.3f);
    play.Listen();
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Joxxi stays at the library's door also when he keeps to the wall") {
    SUBCASE("on the way out, without her book") {
        Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 1}}, {"StudentFox"});
        // Along the wall he gets as low as y 17.6 and still has her. She leaves only when he turns
        // towards the door at x 26.6, so height alone doesn't decide it.
        play.Travel({{27.5f, 21.5f}, {22.6f, 21}, {22.6f, 17.6f}});
        REQUIRE(PartnerManager::IsCurrentPartner("StudentFox"));
        play.Travel({{26.6f, 17.2f}});
        CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
        // He changes his mind.
        play.Travel({{20.8f, 17.4f}, {20.8f, 22.5f}});
        CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    }
    SUBCASE("on the way in, once she travels") {
        // Here it is the other way round: with the story further on, she is lost by going in, not
        // by going out. All three points have to be reached, or the check would say nothing about
        // the way along the wall.
        Visit play("Library", {{"JoxxiShowMachine1", 6}}, {"StudentFox"});
        REQUIRE(play.Travel({{26.6f, 17.2f}, {20.8f, 17.4f}, {20.8f, 22.5f}}) == 3);
        CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
        // If he leaves by another way, she is at Rodazu's.
        CHECK(SaveManager::GetInt("PartnerRegain.StudentFox") == 1);
    }
}

TEST_CASE("Who quits below the library has Joxxi beside him again, and she leaves it only by herself") {
    // No partner is handed to Visit here. That she is beside him right after loading must come
    // from the saved values alone.
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 2}, {"JoxxiShowMachine1", 1}, {"PlayerAtLibraryBoss", 1}});
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    play.PutHero({27.5f, 16.8f});
    play.RunSeconds(0.3f);
    CHECK(Joxxi());
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Joxxi doesn't walk down the town's cliff after the player, and is with him as soon as it's out of view") {
    Visit play("Town", {{"JoxxiShowMachine1", 6}}, {"StudentFox"});
    const Ref<StudentFox> joxxi = PartnerManager::GetPartnerObject("StudentFox")->Get<StudentFox>();
    const Ref<Object> ledge = Object::Find("LedgeJump");
    play.PutHero(ledge->Position());
    ScenePlayer::playerControl->ClearPlayerTrail();
    // Placed one unit beside the ledge, after him, so that she is close to him when he jumps and
    // would follow at once if nothing kept her.
    joxxi->SetPosition(ledge->Position() - Vector3(1, 0));
    ledge->Get<JumpDownArea>()->PlayerJumpDown(0);
    play.RunSeconds(4);
    CHECK(play.Hero().y < ledge->Position().y - 4);
    CHECK(joxxi->Position().y > ledge->Position().y - 1);
    // Now he walks on from where he landed. Before that she had to stay above; from here she has
    // five seconds to be within five units of him.
    REQUIRE(play.Travel({{46, 37.5f}, {46, 31.5f}}) == 2);
    CHECK(play.Comes(5, [&] { return Distance(joxxi->Position(), play.Hero()) < 5; }));
}

TEST_CASE("Joxxi, left above in the library, doesn't turn up below") {
    Visit play("Library", {{"JoxxiShowMachine1", 6}}, {"StudentFox"});
    // There he soon sees no more of where he has landed.
    Screen::SetOrientation(Screen::Orientation::Portrait);
    const Ref<Object> joxxi = PartnerManager::GetPartnerObject("StudentFox"), balcony = Object::Find("Balcony");
    play.PutHero(Vector2(balcony->Position()) + Vector2(0, 1));
    ScenePlayer::playerControl->ClearPlayerTrail();
    joxxi->SetPosition(play.Hero());
    balcony->Get<JumpDownArea>()->PlayerJumpDown(0);
    play.RunSeconds(3);
    Input::InjectKey("keyboard/a", true);
    // The key stays down until it is released after the loop, so he keeps walking. In each frame
    // she has to be above still, and the loop ends as soon as her reference is empty: she goes
    // away up there and is never seen falling.
    for (int i = 0; i < 250 && joxxi; ++i) {
        CHECK(joxxi->Position().y > balcony->Position().y - 1);
        play.RunFrames(1);
    }
    Input::InjectKey("keyboard/a", false);
    CHECK_FALSE(joxxi);
}

TEST_CASE("However often one jumps down in the library, Joxxi stays above, and is found in the hall") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 1}}, {"StudentFox"});
    const Ref<JumpDownArea> balcony = Object::Find("Balcony")->Get<JumpDownArea>();
    for (int jump = 0; jump < 3; ++jump) {
        CAPTURE(jump);
        // Has to be repeated in each round, because after a jump he is below again. The round also
        // needs her as his partner, which the wait at the end of the round before makes sure of.
        ScenePlayer::player->Get<Entity>()->ChangeLayer(1);
        play.PutHero(Vector2(balcony->Position()) + Vector2(0, 1));
        PartnerManager::GetPartnerObject("StudentFox")->SetPosition(play.Hero() + Vector3(1, 0));
        balcony->PlayerJumpDown(0);
        play.RunSeconds(9);
        CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
        REQUIRE(Joxxi());
        // She is found at a fixed place in the hall after every jump, not where he landed. He is
        // then put just below her, near enough for the talk that brings her back.
        CHECK(Distance(Joxxi()->Position(), {31, 26.8f}) < 2);
        play.PutHero(Joxxi()->Position() + Vector3(0, -1.2f));
        REQUIRE(play.Comes(15, [&play] {
            play.Listen();
            return PartnerManager::IsCurrentPartner("StudentFox");
        }));
    }
}

TEST_CASE("After the story, too, who jumps down in the library and dies there finds Joxxi in the hall") {
    Visit play("Library", {{"JoxxiShowMachine1", 7}, {"PostGame", 1}}, {"StudentFox"});
    const Ref<JumpDownArea> balcony = Object::Find("Balcony")->Get<JumpDownArea>();
    // The jump comes first and the death second, so two reasons for losing her fall together. She
    // still has to be found once, by the same spot near the door as in the cases before.
    play.PutHero(Vector2(balcony->Position()) + Vector2(0, 1));
    balcony->PlayerJumpDown(0);
    play.RunSeconds(8);
    const Ref<Player> dying = ScenePlayer::player;
    dying->TakeDamage(1000);
    REQUIRE(play.Comes(20, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
    // Also if he quits before he has met her.
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    play.PutHero({30, 19.4f});
    play.RunSeconds(0.3f);
    play.Listen();
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Whoever jumps down in the library finds one Joxxi above") {
    // Takes the visit as a parameter, because each subcase builds its own with another save. Eight
    // seconds leave time for the fall and for whatever she does upstairs.
    const auto jump = [](Play& play) {
        const Ref<JumpDownArea> balcony = Object::Find("Balcony")->Get<JumpDownArea>();
        play.PutHero(Vector2(balcony->Position()) + Vector2(0, 1));
        balcony->PlayerJumpDown(0);
        play.RunSeconds(8);
    };
    SUBCASE("who still waits in the hall") {
        // Starts in another scene, so that the spawn point can be set before the library is loaded
        // for the first time.
        Visit play("OpeningText", {{"StudentFoxLibraryScene", 1}, {"LostStudentFoxAtSurreal", 1}, {"PlayerDiedDuringStudentFoxLibraryEscort", 1}});
        // He comes back by the odd door upstairs.
        SaveManager::SetSpawnPointByName("LibrarySurrealDoor");
        Scenes::Load("Library");
        play.RunSeconds(1);
        REQUIRE(Joxxi());
        // He beats the librarian, and jumps again.
        SaveManager::EnableJoxxiMachineScene();
        // She is already waiting in the hall when he jumps. The jump must not set a second one
        // there, which the count below would show as 2.
        jump(play);
        CHECK(Object::FindAll<StudentFox>().size() == 1);
    }
    SUBCASE("who goes on with him after the game") {
        Visit play("Library", {{"StudentFoxLibraryScene", 2}, {"JoxxiShowMachine1", 7}, {"PostGame", 1}}, {"StudentFox"});
        jump(play);
        REQUIRE_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
        play.PutHero({33, 26});
        play.RunSeconds(1);
        Read(play);
        CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
        CHECK(Object::FindAll<StudentFox>().size() == 1);
    }
}

TEST_CASE("Joxxi welcomes nobody to the cave twice") {
    Visit play("MachineCave", {{"JoxxiShowMachine1", 2}, {"npc.StudentFox.said.machineCaveOutside2", 1}, {"LanternLevel", 1}});
    play.PutHero({41, 17.4f});
    // Who has died down here comes by again and again: she tells the way only if he asks.
    CHECK_FALSE(play.Comes(3, [] { return DialogManager::IsDialogQueued(); }));
    play.PutHero(Joxxi()->Position() - Vector3(0, 1.2f, 0));
    play.ActOn(Joxxi()->Position());
    REQUIRE(play.Comes(5, [] { return DialogManager::IsDialogQueued(); }));
    // What was said elsewhere has gone by then.
    play.RunSeconds(0.5f);
    // However slowly he reads, she speaks to him alone, and to the vending machine afterwards.
    CHECK_FALSE(play.Comes(8, [] { return Object::FindAll<TextBubble>().size() > 1; }));
    CHECK(Read(play).front() == "Joxxi: Ours stands at the north end, behind the dark.");
    CHECK(play.Comes(8, [] { return Object::FindAll<TextBubble>().size() == 1; }));
}

TEST_CASE("Who has no lantern yet hears from Joxxi where one lies, as often as he asks") {
    // The same save as in the case before, but without LanternLevel. That difference alone turns
    // her answer from the way to the machine into the advice about the lantern.
    Visit play("MachineCave", {{"JoxxiShowMachine1", 2}, {"npc.StudentFox.said.machineCaveOutside2", 1}});
    play.PutHero(Joxxi()->Position() - Vector3(0, 1.2f, 0));
    for (int i = 0; i < 2; ++i) {
        play.RunSeconds(1);
        play.ActOn(Joxxi()->Position());
        const std::vector<std::string> said = Read(play);
        // Her advice is looked for in the second line, so there have to be at least two before the
        // list is read at that place.
        REQUIRE(said.size() > 1);
        CHECK(said[1].find("You'll need a lantern.") != std::string::npos);
    }
}

TEST_CASE("Who quit when the roof had come down still hears from Gramps where Joxxi ran") {
    for (const bool hasHeard : {false, true}) {
        Visit play("MachineCave", {{"JoxxiShowMachine1", 5}, {"npc.LighthouseKeeper.said.machineSecondScene2PostLaugh", hasHeard ? 1 : 0}});
        play.PutHero({224.4f, 29.6f});
        // One line for both runs: if he hasn't heard it, dialog has to come within five seconds,
        // and if he has, none may come. Equal values on both sides would be the failure.
        CHECK(play.Comes(5, [] { return DialogManager::IsDialogQueued(); }) != hasHeard);
    }
}

TEST_CASE("Whoever takes the cart to Joxxi's machine leaves no second Joxxi at the entrance") {
    Visit play("MachineCave", {{"JoxxiShowMachine1", 2}, {"MachineCaveCart", 1}});
    const Vector3 cart = Object::Find("RailBottom")->Position();
    play.PutHero(cart - Vector3(0, 1.2f));
    play.RunSeconds(0.3f);
    play.ActOn(cart);
    // He has arrived when he has control and his object no longer hangs on another one. Only then
    // does his place compare with the upper end of the rails.
    REQUIRE(play.Comes(20, [] { return HasControl() && !ScenePlayer::player->object->Parent(); }));
    CHECK(Distance(play.Hero(), Object::Find("RailTop")->Position()) < 1);
    CHECK(Object::FindAll<StudentFox>().size() == 1);
}

TEST_CASE("After the world has broken nobody reads in the library as if nothing had happened") {
    Visit play("Library", {{"JoxxiCliffBookScene", 1}, {"WorldShattered", 1}});
    CHECK_FALSE(Joxxi());
}

TEST_CASE("Who has never found Joxxi's book with her goes through the broken library with her like everybody else") {
    Visit play("Library", {{"JoxxiShowMachine1", 8}, {"StudentFoxLibraryScene", 1}, {"WorldShattered", 1}}, {"StudentFox"});
    play.PutHero({27.5f, 21.5f});
    play.Travel({{27.5f, 17.2f}});
    // At this same spot she left him in the cases above. With WorldShattered saved she has to
    // stay, even though the book was never found.
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Whoever died in the library before Joxxi's eyes goes in alone, once she travels with him") {
    // The reverse of the earlier visits: now she is lost inside, at y 21.5, and comes back at the
    // door, at 16.8. The REQUIRE makes sure that she was with him to begin with.
    Visit play("Library", {{"JoxxiShowMachine1", 6}, {"StudentFoxLibraryScene", 2}, {"PlayerDiedDuringStudentFoxLibraryEscort", 1}, {"WorldShattered", 0}},
               {"StudentFox"});
    REQUIRE(PartnerManager::IsCurrentPartner("StudentFox"));
    play.PutHero({27.5f, 21.5f});
    play.RunSeconds(0.3f);
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
    play.PutHero({27.5f, 16.8f});
    play.RunSeconds(0.3f);
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Joxxi shows the player a machine, and the day Gramps helps, it takes the roof off") {
    Visit play("Crossroads", {{"JoxxiCliffBookScene", 1}, {"JoxxiShowMachine1", 1}, {"JoxxiShowMachine1Time", 0}, {"TimePeriod", 3}});
    REQUIRE(Joxxi());
    // Walks up, speaks to her and reads until the end; the result says whether a question is then
    // open. The talk below builds on it and chooses nothing if there is none.
    const auto ask = [&play] {
        play.PutHero(Joxxi()->Position() - Vector3(0, 1.2f, 0));
        play.ActOn(Joxxi()->Position());
        play.Listen();
        return Play::IsAsked();
    };
    const auto talk = [&](int answer) {
        if (!ask()) return false;
        play.hands->Choose(answer);
        play.Listen();
        return true;
    };
    REQUIRE(ask());
    play.hands->Choose(0);
    // He takes his time over each of her lines, and she doesn't walk away from the last one.
    for (int line = 0; line < 2; ++line) {
        play.RunSeconds(6);
        CHECK(DialogManager::IsDialogQueued());
        play.hands->Act({});
    }
    CHECK(Story::joxxiMachine == JoxxiMachine::Offered);
    CHECK(play.Comes(40, [] { return !Joxxi(); }));

    // Loads the cave anew each time, so what she says depends on the story values and not on what
    // happened in the scene before. The enemies return with it and have to be removed again.
    const auto visit = [&](Vector2 place) {
        Scenes::Load("MachineCave");
        play.RunSeconds(1);
        play.RemoveEnemies();
        play.PutHero(place);
        play.RunSeconds(0.5f);
        play.Listen();
    };
    visit({41.5f, 17.4f});
    visit({36.5f, 49});
    REQUIRE(Play::IsAsked());
    // No, then yes
    play.hands->Choose(1);
    play.Listen();
    CHECK(Story::joxxiMachine == JoxxiMachine::Shown);
    CHECK_FALSE(Story::joxxiMachineSaidYes);
    play.RunSeconds(1);
    REQUIRE(talk(1));
    // When he comes again, she doesn't show him round a second time.
    visit({36.5f, 49});
    REQUIRE(Play::IsAsked());
    CHECK(Joxxi()->lastDialogKey.ends_with("machineCaveInsideBadLoop"));
    play.hands->Choose(0);
    play.Listen();
    CHECK(Story::joxxiMachineSaidYes);

    // Set by hand, in place of the part of the story that lies between. The visit after it loads
    // the cave with this value and finds the next scene there.
    Story::joxxiMachine = JoxxiMachine::GrampsCame;
    visit({36.5f, 48.6f});
    // His lantern burns in the dark that he comes out of, and not in the daylight after the roof has fallen.
    InventoryManager::GainItem(Template::Load("items/TinLantern.template")->Get<Item>());
    // Lit while the question is still open, so it burns when the roof scene begins. After the
    // scene it has to be out without his having done anything about it.
    ScenePlayer::player->EnableLantern(true, false);
    REQUIRE(Play::IsAsked());
    play.hands->Choose(0);
    play.Listen();
    CHECK(Story::niceToJoxxiAtMachine);
    CHECK(Story::joxxiMachine == JoxxiMachine::Broken);
    REQUIRE(play.Comes(15, [] { return HasControl(); }));
    CHECK(Distance(play.Hero(), Object::Find("BrokenCaveAwakening")->Position()) < 1);
    CHECK_FALSE(ScenePlayer::player->IsLanternEnabled());
    play.Leave("BrokenCaveSouth");
    CHECK(play.Arrives("Crossroads"));
}

TEST_CASE("Rodazu comes to the cave for the tape once Joxxi has shown her machine there") {
    Visit play("MachineCave", {{"JoxxiShowMachine1", 2}, {"DialogDeckPlayed.4", 1}, {"npc.TutorialBun.KnowsPlayerName", 1}});
    play.PutHero({35.4f, 46.6f});
    REQUIRE(play.Comes(1, DialogManager::IsDialogQueued));
    play.PutHero({36.5f, 49});
    // Each line starts with its speaker, and "Joxxi: " has seven characters. That shows whose talk
    // it is: all of it is hers on the first visit, and all of it is Rodazu's, with eight
    // characters, after the reload.
    for (const std::string& each : Read(play)) CHECK(each.substr(0, 7) == "Joxxi: ");
    REQUIRE(play.Comes(2, Play::IsAsked));
    play.hands->Choose(0);
    for (const std::string& each : Read(play)) CHECK(each.substr(0, 7) == "Joxxi: ");
    CHECK(Story::joxxiMachineSaidYes);
    // Rodazu must not come in during the same visit. The reload that follows is what brings her
    // scene.
    CHECK_FALSE(play.Comes(3, DialogManager::IsDialogQueued));
    Scenes::Load("MachineCave");
    play.RunSeconds(1);
    play.RemoveEnemies();
    play.PutHero({36.5f, 49});
    REQUIRE(play.Comes(5, DialogManager::IsDialogQueued));
    for (const std::string& each : Read(play)) CHECK(each.substr(0, 8) == "Rodazu: ");
    CHECK(Story::rodazuFoundTapes);
}

TEST_CASE("Gramps' note lies in his chair for whoever sits down after the machine broke, and each visit has its words") {
    Visit play("Lighthouse", {{"JoxxiShowMachine1", 5}});
    const Vector3 chair = Object::Find("KeepersChair")->Position();
    // Waits first, so that earlier dialog and movement have ended, then goes one unit below the
    // chair and uses it. The result is taken at once and tells whether somebody has begun to
    // speak.
    const auto sitDown = [&] {
        play.RunSeconds(1);
        play.PutHero(chair - Vector3(0, 1, 0));
        play.ActOn(chair);
        return DialogManager::IsDialogRunning();
    };
    REQUIRE(sitDown());
    play.Listen();
    // Between the two dialogs he has no control, so the case just waits for the second one. The
    // note is looked for after he has control back.
    CHECK_FALSE(HasControl());
    REQUIRE(play.Comes(8, [] { return DialogManager::IsDialogRunning(); }));
    play.Listen();
    REQUIRE(play.Comes(10, [] { return HasControl(); }));
    CHECK(InventoryManager::HasItem("LighthouseKeeperNote"));
    play.hands->Steer({0, -1});
    CHECK(play.Comes(3, [&] { return play.Hero().y < chair.y - 1.5f; }));
    play.hands->Steer({});

    CHECK(sitDown());
    play.Listen();
    // Changed between two visits to the chair without a reload, so the chair has to look at the
    // story anew each time he sits down.
    Story::postGame = true;
    CHECK(sitDown());
}

namespace {
/// At the fort, with the note in the player's bag and all else said.
class AtTheFort : public Visit {
public:
    AtTheFort() : Visit("Playground", {{"JoxxiShowMachine1", 5}, {"npc.StudentFox.PlaygroundTalkIndex", 5}, {"npc.StudentFox.KnowsPlayerName", 1}}) {
        InventoryManager::GainItem(Template::Load("items/LighthouseKeeperNote.template")->Get<Item>());
        // Visits clear the place of enemies; here one of them is the fort.
        Scenes::Load("Playground");
        RunSeconds(1);
        fort = Object::FindAny<FortJoxxi>();
        scene = Object::FindAny<StudentFoxPlaygroundScene>();
        PutHero({43, 33});
        RunSeconds(1);
        ActOn(Joxxi()->Position());
        Listen();
    }
    // Expects the question to be open and gives its first answer. The short run afterwards lets
    // the fight begin before anybody looks at inFight.
    void ShowNote() {
        hands->Choose(0);
        Listen();
        RunSeconds(0.2f);
    }
    // Both points have to be reached; if the way up is barred, the count stays below two.
    bool IsLetUpstairs() { return Travel({{35, 32.5f}, {35, 37.4f}}) == 2; }
    Ref<FortJoxxi> fort;
    Ref<StudentFoxPlaygroundScene> scene;
};
}

TEST_CASE("Joxxi fights only whoever shows her the note, and can be asked again") {
    AtTheFort play;
    REQUIRE(Play::IsAsked());
    CHECK_FALSE(play.fort->TakeDamage(1));
    // The fight would close the sand behind him.
    CHECK_FALSE(HasControl());
    // First he declines. Nothing of a fight may be left behind, neither the flag nor an enemy
    // nearby, and the note must still count as unshown, or the question wouldn't come a second
    // time.
    play.hands->Choose(1);
    play.Listen();
    CHECK(HasControl());
    CHECK_FALSE(play.scene->inFight);
    CHECK_FALSE(play.scene->hasShownNote);
    CHECK_FALSE(Surroundings::AreEnemiesNearby());

    play.RunSeconds(1);
    play.hands->Act(Play::OnScreen(Joxxi()->Position()));
    play.RunSeconds(0.2f);
    play.Listen();
    REQUIRE(Play::IsAsked());
    play.ShowNote();
    CHECK(play.scene->inFight);
    CHECK(play.fort->hittable);
    // Hints keep out of the way, as in any fight.
    CHECK(Surroundings::AreEnemiesNearby());
    // A blow at the planks is a blow.
    CHECK_FALSE(Object::Find("LeftPlanks")->Get<DescriptionText>()->canInteract);
}

TEST_CASE("Once her fort is broken, Joxxi comes along for good") {
    AtTheFort play;
    REQUIRE(Play::IsAsked());
    play.ShowNote();
    REQUIRE(play.scene->inFight);
    play.PutHero({43, 27});
    // He stands under falling toys for more than ten seconds. If they could hurt him he might be
    // knocked out, which is the other ending and has a case of its own.
    ScenePlayer::player->hittable = false;
    // Toys are recognised by the list growing, not by its being filled, as it may hold other
    // things already. The newest is then the last entry.
    const size_t thrown = play.scene->despawnOnDefeat.size();
    const Vector3 battlement = Joxxi()->Position();
    REQUIRE(play.Comes(5, [&] { return play.scene->despawnOnDefeat.size() > thrown; }));
    // It comes down where he stands, a second later.
    const Ref<Object> toy = play.scene->despawnOnDefeat.back();
    play.RunSeconds(1);
    CHECK(Distance(toy->Position(), play.Hero()) < 1.5f);
    // What she throws doesn't push her down.
    play.RunSeconds(10);
    CHECK(Distance(Joxxi()->Position(), battlement) < 0.02f);

    // As often as he likes: it breaks once.
    play.fort->TakeDamage(80);
    play.fort->Kill();
    CHECK(play.scene->despawnOnDefeat.empty());
    CHECK_FALSE(HasControl());
    play.RunSeconds(6.5f);
    play.Listen();
    REQUIRE(play.Comes(3, [] { return HasControl(); }));
    CHECK(Story::joxxiMachine == JoxxiMachine::JoxxiJoined);
    CHECK(Story::befriendedJoxxi);
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    CHECK(Object::FindAll<StudentFox>().size() == 1);
    play.WalkTo({31, 27}, 200);
    play.RunSeconds(3);
    CHECK(Distance(Joxxi()->Position(), play.Hero()) < 5);
    CHECK(Joxxi()->canInteract);
    CHECK(play.IsLetUpstairs());
}

TEST_CASE("Who is knocked out by a toy doesn't die, and Joxxi comes along all the same") {
    AtTheFort play;
    REQUIRE(Play::IsAsked());
    play.ShowNote();
    REQUIRE(play.scene->inFight);
    const int deaths = SaveManager::GetDeathCount();
    // Held through the whole scene to show that he is the same player afterwards. In a real death,
    // as in the library, a new one takes his place.
    const Ref<Player> player = ScenePlayer::player;
    play.PutHero({38, 24});
    player->TakeDamage(player->health);
    REQUIRE(play.Comes(40, [&] { return player->health > 0; }));
    CHECK(player->object->GetBelow<Animator>()->IsIn("WakeFromKo1"));
    REQUIRE(play.Comes(8, [] { return HasControl(); }));
    CHECK(ScenePlayer::player == player);
    CHECK(SaveManager::GetDeathCount() == deaths);
    CHECK(player->health == SaveManager::GetMaxHealth());
    CHECK(player->hittable);
    // The fight is over: he can't win it afterwards.
    CHECK_FALSE(play.fort->TakeDamage(80));
    CHECK_FALSE(Story::playgroundBroken);

    // Nobody leaves while she sleeps. Once she is awake, nobody says that she does.
    CHECK(Object::Find("WakeHerFirst"));
    // He wakes beside her and looks at her: one press is enough.
    play.hands->Act(Play::OnScreen(play.Hero()));
    play.RunSeconds(0.3f);
    CHECK_FALSE(Object::Find("WakeHerFirst"));
    play.Listen();
    CHECK(Story::joxxiMachine == JoxxiMachine::JoxxiJoined);
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    CHECK(play.IsLetUpstairs());
}

TEST_CASE("Who leaves in the middle of the fight finds Joxxi lying there, and nothing left of it") {
    AtTheFort play;
    REQUIRE(Play::IsAsked());
    play.ShowNote();
    REQUIRE(play.scene->inFight);
    // Switching the scene off takes the place of leaving. All that the fight had changed has to be
    // undone in that call: the fort can't be hit, she can be spoken to, and no death scene stays
    // registered. Her pose is given two frames.
    play.scene->SetEnabled(false);
    CHECK_FALSE(play.scene->inFight);
    CHECK_FALSE(play.fort->hittable);
    CHECK(Joxxi()->canInteract);
    CHECK(GameController::gameController->playerDeathScenes.empty());
    play.RunFrames(2);
    CHECK(Joxxi()->GetNpcAnimator()->IsIn("LieSad1"));
}

TEST_CASE("The town elects Joxxi, who stays: but where the world has broken, she goes on with the player") {
    Game game;
    SaveManager::InitializeGamePrefs();
    SaveManager::SetInt("JoxxiShowMachine1", 6);
    PartnerManager::AddPartner("StudentFox");
    Enter(game, R"(
- {object: Bystander, use: people/villager.template, at: [4, 0]}
- {object: Square, use: people/mayor-election.template, at: [30, 0]}
)");
    REQUIRE(Joxxi());
    const Ref<StudentFoxMayorScene> election = Object::FindAll<StudentFoxMayorScene>(true).front();

    // Empty on purpose: with the second subcase alone, the body would run once and always enter
    // it. This one provides the run with the template's own settings.
    SUBCASE("As a rule") {}
    SUBCASE("In pieces") {
        // Changed before the hero is put on the square, because his arrival there starts the scene
        // with whatever version is set.
        election->version = StudentFoxMayorScene::Version::AlreadyMayor;
        election->startingDialogKey = "alreadyMayorShatteredStart";
    }
    const bool isBroken = election->version != StudentFoxMayorScene::Version::Normal;
    Story::niceToJoxxiInLibrary = true;
    Story::niceToJoxxiAtMachine = true;
    ScenePlayer::player->SetPosition(Vector3(30, 0, 0));
    game.RunSeconds(1);
    CHECK_FALSE(Object::Find("Bystander"));
    CHECK(Object::Find("ShadyDoctor"));
    // He stays to see it.
    CHECK_FALSE(HasControl());
    // Presses on in every frame until the raised hand shows, for at most 3000 frames. In the
    // broken world the loop is skipped, since no vote takes place there.
    for (int frame = 0; !isBroken && frame < 3000 && !Object::Find("RaisedHand"); ++frame) {
        DialogManager::Next();
        game.RunFrames(1);
    }
    // One check for both runs: the hand has to be there exactly when the world is whole.
    CHECK((Object::Find("RaisedHand") != nullptr) != isBroken);
    std::vector<std::string> heard = Read(game);
    CHECK_FALSE(Object::Find("RaisedHand"));
    if (isBroken) {
        Answer(0);
        heard = Read(game);
    }
    game.RunSeconds(1);
    CHECK_FALSE(election->IsPlaying());
    CHECK(Story::joxxiMachine == (isBroken ? JoxxiMachine::JoxxiTravels : JoxxiMachine::JoxxiIsMayor));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox") == isBroken);
    CHECK(Story::townsfolkInLibrary == isBroken);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::BeNiceToJoxxi) == isBroken);
    CHECK(HasControl());
}

TEST_CASE("After the story, Joxxi climbs out of the keeper's chair when she is asked to") {
    Game game;
    SaveManager::InitializeGamePrefs();
    Story::postGame = true;
    Enter(game, "- {object: Chair, use: people/joxxi-keeps-the-lamp.template, at: [0, 2]}");
    // The one in the chair is kept, as another Joxxi becomes the partner. At the end this first
    // one has to look empty and take no more talk.
    const Ref<StudentFox> sitting = Joxxi();
    REQUIRE(sitting);
    sitting->OnInteract();
    Read(game);
    Answer(1);
    // By the time one has read her answer she stands beside the chair, and so do her words.
    game.RunSeconds(1.5f);
    REQUIRE(PartnerManager::IsCurrentPartner("StudentFox"));
    REQUIRE(DialogManager::GetCurrentTextBubble());
    // Compared with the partner's object, so words still hanging at the chair after she has got up
    // would fail here.
    CHECK(DialogManager::GetCurrentTextBubble()->GetTarget() == PartnerManager::GetPartnerObject("StudentFox"));
    Read(game);
    CHECK(sitting->GetNpcAnimator()->IsIn("Empty"));
    CHECK_FALSE(sitting->canInteract);
}

TEST_CASE("After the story, Joxxi is neither in town nor at the lamp while she waits at Rodazu's") {
    for (const bool waits : {false, true}) {
        for (const std::string scene : {"Town", "Lighthouse"}) {
            CAPTURE(waits);
            CAPTURE(scene);
            const Visit visit(scene, {{"PostGame", 1}, {"TownCliffGate1Open", 1}, {"PartnerRegain.StudentFox", waits}});
            // Waiting at Rodazu's and being here exclude each other, so the two values always have
            // to differ. The keeper's chair below goes the other way and is there just when she
            // isn't.
            CHECK(static_cast<bool>(Joxxi()) != waits);
            // Then the keeper's own chair is back.
            if (scene == "Lighthouse") CHECK(static_cast<bool>(Object::FindAny<LighthouseChair>()) == waits);
        }
    }
}

TEST_CASE("Who makes friends with Joxxi before he has seen the fence and the ledge doesn't find a second one there") {
    for (const JoxxiMachine step : {JoxxiMachine::Broken, JoxxiMachine::JoxxiJoined, JoxxiMachine::JoxxiIsMayor}) {
        CAPTURE(static_cast<int>(step));
        const bool isStranger = step == JoxxiMachine::Broken;
        const auto enter = [&](const char* scene) { return Visit(scene, {{"JoxxiShowMachine1", static_cast<int>(step)}}); };
        {
            // Its own block, so that this visit ends before the next one begins. Otherwise two
            // games would exist at once, sharing the same save and scenes.
            const Visit visit = enter("Town");
            CHECK(static_cast<bool>(Object::FindAny<StudentFoxBookThrow>()) == isStranger);
            CHECK(static_cast<bool>(Object::Find("CliffGate")->Child("Shut/Bars")) == isStranger);
            CHECK(static_cast<bool>(Object::Find("CliffGate")->Child("OpenedByHer/Gate")) != isStranger);
        }
        // The ledge follows the same rule as the fence: only while she is still a stranger does
        // the scene for meeting her there exist.
        const Visit visit = enter("WestCliffs");
        CHECK(static_cast<bool>(Object::FindAny<StudentFoxCliffSidle>()) == isStranger);
    }
}

TEST_CASE("Who has seen Joxxi's goods in the lighthouse is asked again what he wants") {
    for (const bool isAfterwards : {false, true}) {
        CAPTURE(isAfterwards);
        Game game;
        SaveManager::InitializeGamePrefs();
        Story::joxxiMachine = JoxxiMachine::JoxxiIsMayor;
        Story::postGame = isAfterwards;
        Enter(game, "- {object: Chair, use: people/joxxi-keeps-the-lamp.template, at: [0, 2]}");
        for (int visit = 0; visit < 3; ++visit) {
            CAPTURE(visit);
            Joxxi()->OnInteract();
            Read(game);
            // She comes along only once the world is mended.
            REQUIRE(Answers() == (isAfterwards ? std::vector{0, 1, 2} : std::vector{0, 2}));
            Answer(0);
            Read(game);
            REQUIRE(Answers().size() > 1);
            // The last answer ends the look at her goods, whatever their number. The next of the
            // three visits must start with the full question again.
            Answer(Answers().back());
            Read(game);
            game.RunSeconds(0.5f);
        }
    }
}

TEST_CASE("On the beach Gramps lies in the sun, or behind the palm from whoever brings Joxxi") {
    Game game;
    SaveManager::InitializeGamePrefs();
    SaveManager::SetInt("JoxxiShowMachine1", 7);
    // Each visit builds a new stage from the same template at the same place, so positions can be
    // compared between visits, while the save carries over what he has already said. Silence gives
    // an empty text, and the search for words then fails.
    const auto visit = [&game](Vector2 place) {
        Enter(game, "- {object: Shore, use: people/gramps-on-holiday.template, at: [6, 0]}");
        ScenePlayer::player->SetPosition(place);
        game.RunSeconds(0.3f);
        Object::Find("LighthouseKeeper")->Get<NPC>()->OnInteract();
        const std::vector<std::string> heard = Read(game);
        return heard.empty() ? "" : heard.front();
    };
    CHECK(visit({6, -1}).find("can't see me") != std::string::npos);
    const Vector3 chair = Object::Find("LighthouseKeeper")->Position();
    CHECK(visit({6, -1}).find("done nothing") != std::string::npos);

    PartnerManager::AddPartner("StudentFox");
    CHECK(visit({6, -1}).find("I saw her!") != std::string::npos);
    // Measured against the chair of the earlier stage: more than three units away means that he is
    // behind the palm.
    CHECK(Distance(Object::Find("LighthouseKeeper")->Position(), chair) > 3);
    // He says so once.
    Object::Find("LighthouseKeeper")->Get<NPC>()->OnInteract();
    CHECK(Read(game).front().find("done nothing") != std::string::npos);
    CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::GrampsHideBehindTree));
    // Only now does the hero go to the hiding place. Having been told about her isn't enough for
    // the achievement, as the check just before shows.
    visit({10.6f, 2.6f});
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GrampsHideBehindTree));
    CHECK(Story::tookJoxxiToBeachGramps == 2);
}

TEST_CASE("Whom Rodazu has killed gets cocoa, and is told once why") {
    Game game;
    SaveManager::InitializeGamePrefs();
    const char* place = "- {use: people/joxxi-makes-cocoa.template, at: [0, 2]}";
    Enter(game, place);
    CHECK_FALSE(Joxxi());
    // Both deaths are set at once, and the stage is built anew, as she wasn't there without them.
    // Her first talk has to speak of them, and the second must not begin again.
    Story::killedByBunWithJoxxi = true;
    Story::killedByBunWithRiviz = true;
    Enter(game, place);
    const auto hears = [&game] {
        Joxxi()->OnInteract();
        std::string heard;
        // Joined into one text, so it doesn't matter in which line the words stand or in what
        // order they come.
        for (const std::string& each : Read(game)) heard += each;
        game.RunSeconds(1);
        return heard;
    };
    const std::string first = hears();
    CHECK(first.find("You were dead") != std::string::npos);
    CHECK(first.find("Tied up") != std::string::npos);
    CHECK(first.find("Two cups") != std::string::npos);
    CHECK(hears().find("You were dead") == std::string::npos);
}

TEST_CASE("After the game nobody elects a mayor") {
    Visit play("Town", {{"TownCliffGate1Open", 1}, {"JoxxiShowMachine1", 6}, {"PostGame", 1}}, {"StudentFox"});
    play.PutHero({30.5f, 21});
    CHECK_FALSE(play.Comes(5, DialogManager::IsDialogQueued));
}

TEST_CASE("Joxxi, who waits in the library for her book, isn't at the crossroads, and the other way round") {
    std::map<std::string, int> save{
        {"JoxxiCliffBookScene", 1}, {"StudentFoxLibraryScene", 1}, {"JoxxiShowMachine1", 1}, {"JoxxiShowMachine1Time", 0}, {"TimePeriod", 9}};
    // Each subcase alters the save and says where she ought to be. The two deaths differ in
    // TimePeriod alone: with 1 she still waits in the library, with 9 she has gone to the
    // crossroads.
    bool waits = false;
    SUBCASE("after her promise") {
        save["JoxxiWaitsForBook"] = 1;
        waits = true;
    }
    SUBCASE("right after his death") {
        save["PlayerDiedDuringStudentFoxLibraryEscort"] = 1;
        save["TimePeriod"] = 1;
        waits = true;
    }
    SUBCASE("long after his death") { save["PlayerDiedDuringStudentFoxLibraryEscort"] = 1; }
    Visit play("Crossroads", save);
    // Of the two places exactly one has her: here she must be missing if she waits, and in the
    // library she must be there.
    CHECK(static_cast<bool>(Joxxi()) != waits);
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    CHECK(static_cast<bool>(Joxxi()) == waits);
}

TEST_CASE("At the crossroads Joxxi speaks of a death only if there was one") {
    for (const bool isLostAtDoor : {false, true}) {
        CAPTURE(isLostAtDoor);
        Visit play("Crossroads", {{"JoxxiCliffBookScene", 1},
                                  {"StudentFoxLibraryScene", 2},
                                  {"JoxxiShowMachine1", 1},
                                  {"JoxxiShowMachine1Time", 0},
                                  {"TimePeriod", 9},
                                  {"PlayerDiedDuringStudentFoxLibraryEscort", 1},
                                  {"LostStudentFoxAtSurreal", isLostAtDoor}});
        const Ref<StudentFoxMachine1CrossroadsScene> scene = Object::FindAny<StudentFoxMachine1CrossroadsScene>();
        REQUIRE(scene);
        // The first line goes on to a point ending in AndDied only if she wasn't lost at the odd
        // door. The save says in both runs that he died, so that value alone must not decide it.
        CHECK(scene->GetNextPoint("Machine1CrossroadsIntro1").point.ends_with("AndDied") != isLostAtDoor);
    }
}

TEST_CASE("Whoever has asked Joxxi along from the keeper's chair still buys from its drawer, and nobody before it is hers") {
    for (const bool isHers : {false, true}) {
        CAPTURE(isHers);
        // The flag sets both the step of the story and PostGame, so the two runs are before and
        // after the end. She is his partner in both, and only afterwards may she offer the
        // drawer's goods.
        Visit play("Lighthouse", {{"JoxxiShowMachine1", isHers ? 7 : 6}, {"PostGame", isHers}}, {"StudentFox"});
        play.PutHero({204.5f, 5.5f});
        play.RunSeconds(2);
        Joxxi()->OnInteract();
        play.Listen();
        CHECK(Play::IsAsked() == isHers);
        CHECK(static_cast<bool>(Joxxi()->shop) == isHers);
    }
}

TEST_CASE("Who left Joxxi behind before the world broke finds her at the lamp once it is mended") {
    // Goes through PostgameScene first and only then to the lighthouse. Loaded directly with the
    // same PartnerRegain value, as in the case further up, the lighthouse has no Joxxi.
    Visit play("PostgameScene", {{"JoxxiShowMachine1", 8}, {"PartnerRegain.StudentFox", 1}});
    Scenes::Load("Lighthouse");
    play.RunSeconds(1);
    CHECK(Joxxi());
}

TEST_CASE("Who falls in the chasm gets up beside Riviz, also while Joxxi travels") {
    Visit play("Chasm", {{"JoxxiShowMachine1", 6}, {"RegainPartners", 1}}, {"StudentFox", "ExploreFriend"});
    play.Travel({{22, 22}, {24, 18}, {24, 15}});
    // The way down already costs him her company, so only Riviz can be beside him after the death.
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));
    const Ref<Player> dying = ScenePlayer::player;
    dying->TakeDamage(1000);
    REQUIRE(play.Comes(20, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    // Only that one death: from the next one his friends go home.
    play.RunSeconds(0.5f);
    CHECK(Story::regainPartners);
}

TEST_CASE("After the game whoever has been down in the chasm still finds his friends at Rodazu's after a death") {
    Visit play("Chasm", {{"JoxxiShowMachine1", 7}, {"PostGame", 1}, {"RegainPartners", 1}}, {"ExploreFriend"});
    // Down and up again by the same three points. Having been below must not switch off
    // regainPartners for the deaths that come later.
    play.Travel({{22, 22}, {24, 18}, {24, 15}, {24, 18}, {22, 22}});
    CHECK(Story::regainPartners);
}
