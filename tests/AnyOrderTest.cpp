/*
 * Plays the game by the draws of a seeded generator and checks that it can still be brought to an
 * ending. Random steps come first, then a friend's story, the breaking of the world, more random
 * steps and the last fight. Nearly all of it rests on Settle, which runs frames until the player
 * is free again, and on TravelTo, which leads him from scene to scene along the ways read from the
 * scene files. Two flags change how these behave: isMischievous lets Settle break things off by
 * itself, and isPatient lets TravelTo wait and ask for help.
 */
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <sstream>

#include "Playthrough.h"
#include "engine/maths/Random.h"
#include "engine/platform/Files.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/bosses/library/LibraryBoss.h"
#include "game/characters/npc/Companion.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxCliffSidle.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"
#include "game/interface/screens/NameSelectScreen.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/machine/SadMachine.h"
#include "game/story/machine/SadMachineDialogDeckPlayer.h"
#include "game/story/merchants/LighthouseKeeper.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Elevator.h"
#include "game/world/ways/InterSceneWarp.h"
#include "game/world/ways/Minecart.h"

namespace {

/// Somebody who takes the story's steps in any order, breaks some of them off in the middle, and wants to come to an end at last.
class Wanderer : public Playthrough {
public:
    explicit Wanderer(int seed) : random(static_cast<uint64_t>(seed)) {
        // The shared generator gets the seed as well as his own, so neither starts from a number
        // that differs between runs.
        Random::Shared() = Random(static_cast<uint64_t>(seed));
        for (const std::string& file : Files::ListData("scenes", ".scene")) {
            std::stringstream text;
            text << std::ifstream(Files::DataPath(file)).rdbuf();
            // The matches below point into this string, so it needs a name and has to outlive the
            // loop.
            const std::string content = text.str();
            static const std::regex way("sceneName: (\\w+)");
            // Each match is a way from the file's stem to the word found. River.scene with
            // `sceneName: Town` in it gives ways["River"] the entry Town, and the set drops
            // repeats.
            for (std::sregex_iterator each(content.begin(), content.end(), way), end; each != end; ++each)
                ways[std::filesystem::path(file).stem()].insert((*each)[1]);
        }
    }

    void Wander(int steps) {
        isPatient = false;
        for (int i = 0; i < steps; ++i) {
            // A step may end in the middle of a talk or between two scenes, so the next one begins
            // only when he is free.
            if (!Settle(0)) return Fail("he can't go on");
            TakeStep();
        }
        Settle(0);
    }

    /// Takes the steps of a friend's story, as far as the world allows before it breaks.
    void Follow(const std::string& who);
    /// Those named by PLAY_FRIENDS, or one of them.
    void FollowSome() {
        const char* const wanted = std::getenv("PLAY_FRIENDS");
        // The names are split at blanks and followed in the order given: `Riviz Joxxi` makes two
        // stories. Without the variable a single name is drawn.
        std::istringstream friends(wanted ? wanted : Friends[Any(3)]);
        for (std::string who; friends >> who;) Follow(who);
    }
    /// By the shortest road, without mischief.
    void BreakTheWorld();
    void ComeToAnEnd();

    /// Where he is, with whom, and what may hold him.
    static std::string Now() {
        std::ostringstream now;
        now << Scenes::ActiveName() << " " << At(ScenePlayer::player);
        if (GameController::IsLeaving()) now << ", leaving";
        if (!ScenePlayer::player || !ScenePlayer::PlayerControlEnabled()) now << ", held";
        // Asking `typeid` of the item itself, not of the pointer, names the kind of item that is
        // waiting.
        if (const IDialogItem* const item = DialogManager::currentItem.get()) now << ", dialog waits for " << typeid(*item).name();
        for (const Ref<NPC>& each : Object::FindAll<NPC>()) now << "; " << each->object->GetName() << " " << At(each);
        return now.str();
    }
    /// What has happened so far.
    std::string course;

private:
    using Scene = std::string;
    static constexpr const char* Friends[] = {"Riviz", "Joxxi", "Rodazu"};

    // Cut to whole numbers: (41.5, 16.5) reads `41,16`.
    static std::string At(const Ref<Entity>& who) {
        return who ? std::to_string(static_cast<int>(who->Position().x)) + "," + std::to_string(static_cast<int>(who->Position().y)) : "nowhere";
    }
    // Scene and place are those at the moment of telling, so call it before the deed that may
    // change them.
    void Tell(const std::string& what) { course += "\n  " + what + " [" + Scenes::ActiveName() + " " + At(ScenePlayer::player) + "]"; }
    void Fail(const std::string& what) { FAIL("", what, " in ", Scenes::ActiveName()); }

    // `isDone` asks the state of the game, not whether `take` has run. So a story can be picked up
    // at any point, and a step that came about in another way is passed over. `take` expects him
    // to be in `scene` already.
    struct Step {
        const char* name;
        Scene scene;
        std::function<bool()> isDone;
        std::function<void()> take;
        /// Nobody who breaks it off could go on with it like that.
        bool isTakenAsAWhole = false;
    };
    std::vector<Step> RivizsStory();
    std::vector<Step> JoxxisStory();
    std::vector<Step> RodazusStory();

    /// Goes to see somebody until that has come of it.
    template <class Person, class Test>
    void Meet(Test&& isDone, float distance = 1.2f) {
        // Twelve talks at most. The person is looked up anew for each, since a talk may change the
        // scene or take the person away. It can end without success, so callers ask `isDone`
        // again.
        for (int talk = 0; talk < 12 && !isDone(); ++talk) {
            const Ref<Person> person = Nearest<Person>();
            if (!person) return;
            FillHearts();
            // He stops `distance` below the person: for one at (10, 20) the default leads to (10,
            // 18.8).
            FindTo(Vector2(person->Position()) - Vector2(0, distance), 1);
            // Both are tested again because the walk may have ended in another scene.
            if (person && ScenePlayer::player) ActOn(person->Position());
            RunFrames(10);
            Settle(0);
        }
    }
    void Use(const Vector3& thing) {
        Visit(Vector2(thing) - Vector2(0, 0.9f));
        if (ScenePlayer::player) ActOn(thing);
        RunFrames(20);
        Settle(0);
    }
    void TakeLantern() {
        // Walking onto it is all that is done here; nothing is pressed. Who has a lantern already
        // stays where he is.
        if (InventoryManager::GetLanternLevel() < 1) Visit(Place("SnakeLantern"));
    }
    void Visit(Vector2 place) {
        FillHearts();
        FindTo(place);
        Settle(0);
    }
    /// Where he is, if it isn't there.
    Vector2 Place(const char* name) const {
        // Without a player it is the origin. Steps rely on this fallback: if the thing is gone,
        // they walk about where they are, stay undone and can be tried again.
        const Ref<Object> object = Object::Find(name);
        return object ? Vector2(object->Position()) : ScenePlayer::player ? Vector2(Hero()) : Vector2();
    }

    /// Reads, answers and wakes until he may go where he likes. With a number of frames, that is when he does something else instead.
    bool Settle(int mischiefAfter) {
        // One call in five gets an interruption of its own while he is mischievous, after 1 to 399
        // frames. The upper end of a range isn't drawn.
        if (isMischievous && mischiefAfter == 0 && random.Range(0, 5) == 0) mischiefAfter = random.Range(1, 400);
        int quiet = 0, held = 0;
        // After 12000 frames he counts as stuck, and the caller gets false.
        for (int frames = 0; frames < 50 * 240; ++frames) {
            // The countdown strikes once, when it reaches 0; the first test keeps it from striking
            // again.
            if (mischiefAfter > 0 && --mischiefAfter == 0) Interrupt();
            if (Scenes::ActiveName() == "TitleScreen") {
                Begin();
                Comes(5, [] { return Scenes::ActiveName() != "TitleScreen"; });
                Tell("goes on");
            } else if (ScenePlayer::player && Hero().x > 2900) {
                // Known by his place alone: whoever stands beyond x 2900 is taken to be dreaming.
                Tell("dreams");
                Dream();
            } else if (GameController::GetNameSelectScreen()) {
                WriteName();
            } else if (IsAsked()) {
                const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
                // With three bubbles this is 0, 1 or 2, each a valid index.
                const int answer = random.Range(0, static_cast<int>(question->optionBubbles.size()));
                Tell("answers " + std::to_string(answer));
                hands->Choose(answer);
            } else if (const Ref<TextBubble> line = DialogManager::currentTextBubble.As<TextBubble>();
                       line && !line->isEndTriggered && line->state == TextBubble::BubbleState::WaitingForInput && ScenePlayer::player) {
                hands->Act(OnScreen(Hero()));
            }
            RunFrames(1);
            // Frames alone can pass faster than a scene is left. With this pause, 12000 such
            // frames take at least 6 seconds of real time.
            if (GameController::IsLeaving()) std::this_thread::sleep_for(std::chrono::microseconds(500));
            const bool isFree = ScenePlayer::player && ScenePlayer::PlayerControlEnabled() && !GameController::IsLeaving() && !DialogManager::IsDialogQueued();
            // A single free frame may be just the gap between two events. One that isn't free sets
            // the count back to 0, and it takes 31 in a row to be settled.
            quiet = isFree ? quiet + 1 : 0;
            // Something else may wait for a button.
            held = isFree || DialogManager::IsDialogQueued() ? 0 : held + 1;
            // `held` grows while he is neither free nor in a talk. He tries to walk at 50, 150 and
            // so on, and chooses at 99, 199 and so on, so both remedies take turns.
            if (held % 100 == 99 && ScenePlayer::player) hands->Choose(0);
            // Who has been knocked out gets up by trying to.
            if (held % 100 == 50 && ScenePlayer::player) WalkTo(Vector2(Hero()) + random.PointInCircle() * 3, 10);
            // A pending interruption holds back the return. If 200 frames were asked for and he is
            // free from the start, he still stays until the 200th, so that it strikes.
            if (quiet > 30 && mischiefAfter <= 0) return true;
        }
        return false;
    }
    void WriteName() {
        Tell("writes his name");
        using Key = NameSelectScreenButton::Function;
        for (const Key key : {Key::AddChar, Key::ShowConfirm, Key::Finish}) {
            // Looked up before each key, as the screen may have closed in the 20 frames between.
            if (const Ref<NameSelectScreen> screen = GameController::GetNameSelectScreen()) screen->OnButtonPress(key, "Q");
            RunFrames(20);
        }
    }
    // Five mishaps with equal chances. Those that need a player, his control or an exit do nothing
    // without it, and the interruption is spent all the same.
    void Interrupt() {
        switch (random.Range(0, 5)) {
            case 0: Tell("quits to the title"); return GameController::QuitToTitle();
            case 1:
                Tell("stops the program");
                Stop();
                Start();
                // After the restart the title is loaded by hand. Settle, which is still running,
                // knows it by its name and goes on from there through Begin.
                return static_cast<void>(Scenes::Load("TitleScreen"));
            case 2:
                if (!ScenePlayer::player) return;
                Tell("dies");
                return static_cast<void>(ScenePlayer::player->TakeDamage(1000));
            case 3: {
                // He runs off.
                if (!ScenePlayer::player || !ScenePlayer::PlayerControlEnabled()) return;
                const std::vector<Ref<InterSceneWarp>> exits = Object::FindAll<InterSceneWarp>();
                if (exits.empty()) return;
                // Shut exits are drawn too: unlike StepTo, this doesn't ask whether the warp is
                // enabled.
                const Ref<InterSceneWarp> exit = exits[Any(exits.size())];
                if (!exit->Get<Collider>()) return;
                Tell("runs off through " + exit->object->GetName());
                return static_cast<void>(FindTo(exit->Get<Collider>()->Bounds().center));
            }
            default:
                Tell("walks away");
                // Each short walk aims from where he has got to by then, and they end early if the
                // player is gone.
                for (int i = 0; i < 50 && ScenePlayer::player; ++i) WalkTo(Vector2(Hero()) + random.PointInCircle() * 5, 5);
        }
    }

    // An index from 0 to count - 1. The count must not be 0; callers see to that before they draw.
    size_t Any(size_t count) { return static_cast<size_t>(random.Range(0, static_cast<int>(count))); }

    // Any name other than the first two gives Rodazu's story. The list is built anew for each
    // call, and its functions hold on to this wanderer.
    std::vector<Step> StoryOf(const std::string& who) { return who == "Riviz" ? RivizsStory() : who == "Joxxi" ? JoxxisStory() : RodazusStory(); }

    /// The next one with some friend, and in his own way.
    void TakeStoryStep() {
        const std::vector<Step> story = StoryOf(Friends[Any(3)]);
        // Steps can be done out of order: with the first and third done, the second is next.
        const auto next = std::find_if(story.begin(), story.end(), [](const Step& each) { return !each.isDone(); });
        if (next == story.end()) return;
        Tell(std::string("begins with ") + next->name);
        if (!TravelTo(next->scene)) return;
        // Set only after the journey, so that the way there isn't broken off but the step itself
        // may be. It has to be cleared again, or every later Settle would go on making mischief.
        isMischievous = true;
        // Such a step's own `take` is left to Follow. Here he merely talks to the nearest
        // Companion, which can be broken off at any time.
        if (next->isTakenAsAWhole) Meet<Companion>(next->isDone);
        else next->take();
        isMischievous = false;
        Tell(next->isDone() ? "has done it" : "hasn't done it");
    }

    // While the world is whole, a third of the steps go to a friend's story, a fifth of the rest
    // to another scene, and what remains to something nearby: of 30 steps, about 10, 4 and 16.
    void TakeStep() {
        if (!Story::worldShattered && random.Range(0, 3) == 0) return TakeStoryStep();
        if (random.Range(0, 5) == 0) return VisitSome();
        struct Goal {
            std::string what;
            Ref<Object> object;
            Vector2 place;
        };
        // Each entry has the same chance, so the number of entries is the weight. One usable NPC
        // beside one other usable thing makes five entries against one.
        std::vector<Goal> goals;
        for (const Ref<Interactive>& each : Object::FindAll<Interactive>()) {
            // People are what it is about.
            for (int i = each->Get<NPC>() ? 5 : 1; each->canInteract && i > 0; --i) goals.push_back({"uses", each->object, each->Position()});
        }
        for (const Ref<PickupItem>& each : Object::FindAll<PickupItem>()) goals.push_back({"picks up", each->object, each->Position()});
        for (const Ref<PlayerAreaCheck>& each : Object::FindAll<PlayerAreaCheck>()) {
            if (each->GetCollider()) goals.push_back({"enters", each->object, each->GetCollider()->Bounds().center});
        }
        // An enemy is listed one time in four, so a crowd of them doesn't drown the other goals.
        for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) {
            if (random.Range(0, 4) == 0) goals.push_back({"beats", each->object, each->Position()});
        }
        // A goal out of reach costs one of six tries. When all are spent, or nothing is here, he
        // goes to another scene instead.
        for (int tries = 0; tries < 6 && !goals.empty(); ++tries) {
            const Goal goal = goals[Any(goals.size())];
            const bool isUsed = goal.what == "uses";
            const Vector2 place = goal.place - (isUsed ? Vector2(0, 1.2f) : Vector2());
            if (!CanFind(place)) continue;
            Tell(goal.what + " " + goal.object->GetName());
            isArmed = random.Bool();
            if (ScenePlayer::player) ScenePlayer::player->health = ScenePlayer::player->maxHealth;
            if (!FindTo(place, 1)) return;
            // If the walk has led into another scene, the goal may have gone with the old one.
            if (!ScenePlayer::player || !goal.object) return;
            if (isUsed) ActOn(goal.object->Position());
            if (goal.what == "beats") {
                const Ref<Enemy> enemy = goal.object->Get<Enemy>();
                // Half the time the enemy is nearly beaten already, which lets so short a fight
                // end in a victory; otherwise he may well leave it unfinished.
                if (random.Bool() && enemy) enemy->health = 1;
                Fight(4);
            }
            // One time in three something breaks in, 1 to 399 frames from now. Otherwise 0 asks
            // for nothing but an end to whatever was begun.
            Settle(random.Range(0, 3) == 0 ? random.Range(1, 400) : 0);
            return;
        }
        VisitSome();
    }

    /// Near or far.
    void VisitSome() {
        std::set<Scene> known{Scenes::ActiveName()};
        std::vector<Scene> open{Scenes::ActiveName()};
        // `open` grows while it is walked through, so the scenes stand in it by their distance,
        // with the present one first. `known` keeps rings of scenes from being walked for ever.
        for (size_t i = 0; i < open.size(); ++i) {
            for (const Scene& each : ways[open[i]]) {
                // What can't be undone comes last.
                if (each != "FinalBossArea" && known.insert(each).second) open.push_back(each);
            }
        }
        // Half the time the draw is among the first four, that is, this scene and the three found
        // next; otherwise among the first 99. Drawing this scene means staying.
        const Scene goal = open[Any(std::min<size_t>(open.size(), random.Bool() ? 4 : 99))];
        Tell("walks to " + goal);
        TravelTo(goal);
        Settle(random.Range(0, 4) == 0 ? random.Range(1, 200) : 0);
    }

    /// Whichever side of it he can get to; below it, if he has the choice.
    Vector2 Beside(Vector2 thing, float distance) const {
        // If no side can be reached, the thing's own place comes back, so the caller has to ask
        // CanFind about the result.
        for (const Vector2 side : {Vector2(0, -1), Vector2(1, 0), Vector2(-1, 0), Vector2(0, 1)}) {
            if (CanFind(thing + side * distance)) return thing + side * distance;
        }
        return thing;
    }

    /// Rides, or speaks to whoever is with him.
    bool AskForHelp() {
        // An elevator within 15 goes before an NPC, unless it can't be used now. True means that
        // somebody was asked, not that it helped.
        Ref<Interactive> helper = Nearest<Elevator>(15);
        if (!helper || !helper->canInteract) helper = Nearest<NPC>(15);
        if (!helper) return false;
        const Vector2 place = Beside(helper->Position(), 1.2f);
        if (!CanFind(place)) return false;
        Tell("asks " + helper->object->GetName() + " for help");
        FindTo(place, 1);
        if (helper && ScenePlayer::player) ActOn(helper->Position());
        // A ride needs a moment to take him on. Asked at once, the wait below might find him
        // without a parent and take the ride for finished.
        RunFrames(20);
        // Another press would send him back as he arrives.
        Comes(30, [] { return !ScenePlayer::player || !ScenePlayer::player->object->Parent(); });
        Settle(0);
        return true;
    }

    /// Who has jumped down into her round room doesn't get out of it while she fights.
    bool BeatLibrarian() {
        // True when there was a fight, which tells TravelTo not to ask for help in the same try.
        const Ref<LibraryBoss> librarian = Object::FindAny<LibraryBoss>();
        if (!librarian || !librarian->aggro) return false;
        Tell("fights the librarian");
        for (int rounds = 0; rounds < 20 && librarian && librarian->aggro && ScenePlayer::player; ++rounds) {
            FillHearts();
            // Set back to 1 before every round, so no round begins with a long fight ahead.
            librarian->health = 1;
            Fight(30);
        }
        Settle(0);
        return true;
    }

    /// By one of this place's ways.
    bool StepTo(const Scene& next) {
        for (const Ref<InterSceneWarp>& each : Object::FindAll<InterSceneWarp>()) {
            // The result isn't used. The call comes first because the scene's name is read from
            // the warp right after it.
            each->GetCurrentWarp();
            const Ref<Collider> area = each->Get<Collider>();
            // Passes over exits that lead elsewhere, are shut, are still guarded or can't be
            // walked to. Several exits may lead to the same scene, so the search goes on.
            if (each->currentSceneName != next || !area || !each->IsWarpEnabled() || !each->AreEnemiesDefeated() || !CanFind(area->Bounds().center)) continue;
            const Scene here = Scenes::ActiveName();
            FindTo(area->Bounds().center);
            Comes(5, [&] { return Scenes::ActiveName() != here; });
            // Judged by where he really is. After the walk no other exit is tried, for the list
            // may belong to a scene he has left.
            return Scenes::ActiveName() == next;
        }
        return false;
    }

    // Serves the told course only; nothing is decided by it.
    std::string WhatBlocksWayTo(const Scene& next) const {
        for (const Ref<InterSceneWarp>& each : Object::FindAll<InterSceneWarp>()) {
            if (each->currentSceneName == next && each->Get<Collider>())
                return ScenePlayer::player ? WhatBlocks(each->Get<Collider>()->Bounds().center) : "nobody is here";
        }
        return "there is none";
    }

    /// Scene after scene, round what is shut. False when all is.
    bool TravelTo(const Scene& goal) {
        // Searches the shortest chain of scenes, takes its first leg only, and searches again from
        // wherever he has come out. `shut` holds the legs that failed, so the next search goes
        // round them. It is forgotten after the journey, since a way may open later.
        std::set<std::pair<Scene, Scene>> shut;
        for (int legs = 0; legs < 60; ++legs) {
            if (!Settle(0)) Fail("he can't go on");
            const Scene here = Scenes::ActiveName();
            if (here == goal) return true;
            std::map<Scene, Scene> from{{here, here}};
            std::vector<Scene> open{here};
            for (size_t i = 0; i < open.size() && !from.contains(goal); ++i) {
                // A scene without ways gets an empty set here and is simply a dead end.
                for (const Scene& each : ways[open[i]]) {
                    if (!shut.contains({open[i], each}) && from.emplace(each, open[i]).second) open.push_back(each);
                }
            }
            if (!from.contains(goal)) return false;
            // Walks the chain back to its first leg. If Town led to River and River to Chasm, then
            // from Town the goal Chasm goes back to River, which was reached from here, and River
            // is next.
            Scene next = goal;
            while (from[next] != here) next = from[next];
            FillHearts();
            bool isThere = StepTo(next);
            // Somebody may stand in the way for a while, or offer help, which the random answer may decline.
            for (int tries = 0; !isThere && isPatient && tries < 8 && Scenes::ActiveName() == here; ++tries) {
                // Time is only let pass when there is neither a fight nor a helper: at most 8
                // tries of 8 seconds.
                if (!BeatLibrarian() && !AskForHelp()) RunSeconds(8);
                Settle(0);
                isThere = StepTo(next);
            }
            // He may have come out somewhere else.
            if (isThere || Scenes::ActiveName() != here) continue;
            if (isPatient) Tell("finds no way to " + next + ": " + WhatBlocksWayTo(next));
            // Shut in this direction only; the way back stays open to the search.
            shut.insert({here, next});
        }
        return false;
    }

    // What the files name, whether it can be walked now or not. StepTo finds that out.
    std::map<Scene, std::set<Scene>> ways;
    // Without it, a single failed StepTo shuts a leg. Wander clears it; the parts that have to
    // succeed set it.
    bool isPatient = false;
    /// Breaks off whatever is told to him.
    bool isMischievous = false;
    Random random;
};

// Follow takes the steps in this order. The plan also counts as done once the woods are over, so a
// story that has gone past it isn't sent back.
std::vector<Wanderer::Step> Wanderer::RivizsStory() {
    return {
        {"the bridge", "River", [] { return Story::rivizBridgeScene; }, [this] { FollowRivizOverTheRiver(); }, true},
        {"the secret path", "SecretPath", [] { return Story::bigSwordTalk != BigSwordTalk::Unknown; }, [this] { FindTheSecretPath(); }, true},
        {"the big sword", "BigSword", [] { return Story::rivizKnowsName; }, [this] { Meet<ExploreFriend>([] { return Story::rivizKnowsName; }); }},
        {"her plan", "Town", [] { return Story::rivizToldPlan || Story::nightmareFollowComplete; },
         [this] { Meet<ExploreFriend>([] { return Story::rivizToldPlan; }); }},
        {"the woods", "NightmareWoods", [] { return Story::nightmareFollowComplete || SaveManager::IsRivizInShattered(); }, [this] { MeetRivizInTheWoods(); },
         true},
    };
}

std::vector<Wanderer::Step> Wanderer::JoxxisStory() {
    // Relies on the values of JoxxiMachine rising with the story: a later state then leaves the
    // earlier steps done.
    const auto isAt = [](JoxxiMachine step) { return [step] { return Story::joxxiMachine >= step; }; };
    return {
        {"the gate", "Town", [] { return Story::townCliffGateOpen; },
         [this] {
             Meet<StudentFox>([] { return Story::townCliffGateOpen; });
             // It opens when nobody looks.
             Visit({30, 26});
         }},
        {"the ledge", "WestCliffs", [] { return Story::joxxiCliffBookScene; },
         [this] {
             Visit({41.5f, 16.5f});
             const Ref<StudentFoxCliffSidle> ledge = Object::FindAny<StudentFoxCliffSidle>();
             hands->Steer({1, 0});
             Comes(60, [&] { return !ledge || ledge->endSidle; });
             // Let go before Settle, or the held direction would go on pushing him.
             hands->Steer({});
             Settle(0);
             for (int blow = 0; blow < 5 && ledge && ledge->book && !Story::joxxiCliffBookScene; ++blow) {
                 // 1.4 to the left of the book and 0.6 above it: for a book at (50, 20), that is
                 // (48.6, 20.6).
                 Visit(Vector2(ledge->book->Position()) - Vector2(1.4f, -0.6f));
                 if (ledge && ScenePlayer::player) ActOn(ledge->book->Position());
                 RunFrames(20);
                 Settle(0);
             }
         }},
        {"the escort", "Library", isAt(JoxxiMachine::Announced),
         [this] {
             // She has to be with him before he goes to the book. If she is already, the talk is
             // left out.
             if (!PartnerManager::IsCurrentPartner("StudentFox")) Meet<StudentFox>([] { return PartnerManager::IsCurrentPartner("StudentFox"); }, 2.4f);
             Visit(Place("NumberlessBook") - Vector2(0, 1.2f));
             RunSeconds(3);
             Settle(0);
         }},
        {"the crossroads", "Crossroads", isAt(JoxxiMachine::Offered),
         [this] { Meet<StudentFox>([] { return Story::joxxiMachine >= JoxxiMachine::Offered; }); }},
        {"her machine", "MachineCave", [] { return Story::joxxiMachine >= JoxxiMachine::Shown && Story::joxxiMachineSaidYes; },
         [this] {
             TakeLantern();
             Visit({41.5f, 17.4f});
             Visit({36.5f, 49});
             Meet<StudentFox>([] { return Story::joxxiMachineSaidYes; });
         }},
        {"Gramps", "Lighthouse", isAt(JoxxiMachine::GrampsCame),
         [this] { Meet<LighthouseKeeper>([] { return Story::joxxiMachine >= JoxxiMachine::GrampsCame; }); }},
        {"the machine breaks", "MachineCave", isAt(JoxxiMachine::Broken),
         [this] {
             Visit({36.5f, 48.6f});
             Meet<StudentFox>([] { return Story::joxxiMachine >= JoxxiMachine::Broken; });
         }},
        {"the note", "Lighthouse", [] { return Story::foundGrampsNote; }, [this] { Use(Vector3(Place("KeepersChair"))); }},
        {"the fort", "Playground", isAt(JoxxiMachine::JoxxiJoined), [this] { ShowJoxxiTheNote(); }, true},
    };
}

std::vector<Wanderer::Step> Wanderer::RodazusStory() {
    return {
        {"her house", "ForestArea", [] { return SaveManager::GetInt("npc.TutorialBun.FirstTalkTimePeriod") >= 1 || Story::rodazuKnowsName; },
         [this] { Meet<TutorialBun>([] { return SaveManager::GetInt("npc.TutorialBun.FirstTalkTimePeriod") >= 1; }); }},
        {"the chest", "ForestArea", [] { return Story::sawBunSister; },
         [this] {
             Visit(Place("AliceChest") - Vector2(0, 0.9f));
             for (int blow = 0; blow < 6 && !Story::sawBunSister; ++blow) {
                 // Looked up for each blow. Once the chest is gone, the blow falls where he stands
                 // and does no harm to the step.
                 ActOn(Vector3(Place("AliceChest")));
                 RunFrames(15);
             }
             Settle(0);
         }},
        {"her name", "ForestArea", [] { return Story::rodazuKnowsName; }, [this] { Meet<TutorialBun>([] { return Story::rodazuKnowsName; }); }},
        {"the tape under the scrap", "MachineCave", [] { return InventoryManager::HasItem("DialogDeck4") || SaveManager::GetInt("DialogDeckPlayed.4") == 1; },
         [this] {
             TakeLantern();
             // With no tape to be found but a minecart about, a ride comes first.
             if (!Object::Find("FourthTape") && Object::FindAny<Minecart>()) {
                 Visit(Place("RailTop") - Vector2(0, 1.2f));
                 ActOn(Vector3(Place("RailTop") + Vector2(0, 0.5f)));
                 // The ride is over when he has control again and no longer hangs on another
                 // object.
                 Comes(20, [] { return ScenePlayer::PlayerControlEnabled() && !ScenePlayer::player->object->Parent(); });
                 Settle(0);
             }
             Visit(Place("FourthTape"));
         }},
        {"what is on it", "MachineCave", [] { return SaveManager::GetInt("DialogDeckPlayed.4") == 1; },
         [this] {
             for (int tries = 0; tries < 8 && SaveManager::GetInt("DialogDeckPlayed.4") != 1; ++tries) {
                 const Ref<SadMachineDialogDeckPlayer> player = Nearest<SadMachineDialogDeckPlayer>();
                 if (!player) return;
                 // Switched on only if it is off. The machine is then used in each try, as the
                 // tape may need several talks before it counts as played.
                 if (!player->isMachineActive) Use(player->Position());
                 if (const Ref<SadMachine> machine = Nearest<SadMachine>()) Use(machine->Position());
             }
         }},
        {"her sister's voice", "MachineCave", [] { return Story::rodazuFoundTapes; }, [this] { Meet<TutorialBun>([] { return Story::rodazuFoundTapes; }); }},
    };
}

void Wanderer::Follow(const std::string& who) {
    Tell("follows " + who);
    isArmed = false;
    isPatient = true;
    for (const Step& step : StoryOf(who)) {
        for (int tries = 0; !step.isDone(); ++tries) {
            Tell(std::string("tries ") + step.name);
            // Three tries are made, counted 0, 1 and 2; the fourth round fails.
            if (tries == 3) Fail(who + ": " + step.name + " can't be done");
            // Time passes.
            SaveManager::SetInt("TimePeriod", SaveManager::GetCurrentTimePeriod() + 6);
            if (!TravelTo(step.scene)) Fail("no way leads to " + step.scene);
            // Perhaps it was he who has left something in the middle.
            SleepOnIt();
            Settle(0);
            step.take();
        }
    }
}

void Wanderer::BreakTheWorld() {
    Tell("goes to the sad machine");
    isPatient = true;
    isArmed = false;
    if (!Story::worldShattered) {
        REQUIRE(TravelTo("Chasm"));
        BeatTheMachine();
    }
    // Either scene may follow. Only the flashback has a day to be played through before the break
    // is seen.
    REQUIRE(Comes(30, [] { return Scenes::ActiveName() == "AliceFlashback" || Scenes::ActiveName() == "ShatteredArea"; }));
    if (Scenes::ActiveName() == "AliceFlashback") SpendADayWithAlice();
    SeeTheWorldBreak();
}

// A coin decides for each friend who can still be won, so different seeds lead to different
// endings. What was really won then picks the ending that is expected.
void Wanderer::ComeToAnEnd() {
    Tell("wants to come to an end");
    isPatient = true;
    isArmed = false;
    // Those who are still there can be won.
    const Ref<BunBoss> rodazu = Object::FindAny<BunBoss>();
    // Nobody gets away from her lawn while she fights.
    const bool isFighting = rodazu && rodazu->aggro;
    if (Story::bunCrushed && !Story::befriendedRodazu && (random.Bool() || isFighting)) {
        REQUIRE(TravelTo("ShatteredArea"));
        Tell("wins Rodazu");
        // Who has lost to her sits in a cage until the troll has opened it.
        for (int tries = 0; tries < 8 && !CanFind({36, 66}); ++tries) {
            if (!AskForHelp()) RunSeconds(8);
            Settle(0);
        }
        FightRodazu();
    }
    // Exactly this state: earlier the machine isn't broken yet, and later states are past it.
    if (Story::joxxiMachine == JoxxiMachine::Broken && random.Bool()) {
        REQUIRE(TravelTo("ShatteredArea"));
        Tell("wins Joxxi");
        ShowJoxxiTheNote();
    }
    // Drawn once and kept, because the gate, the told course and the check below must all go by
    // the same toss.
    const bool winsRiviz = SaveManager::IsRivizInShattered() && !Story::befriendedRiviz && random.Bool();
    REQUIRE(TravelTo("SurrealShatteredArea"));
    if (winsRiviz) Tell("wins Riviz");
    OpenTheGate(winsRiviz);
    if (winsRiviz) CHECK(Story::befriendedRiviz);
    Tell("goes to the door");
    GoToTheDoor();
    WinTheLastFight(true);
    // Joined in a fixed order, whoever was won first: Rodazu and Riviz give `RodazuRiviz`.
    std::string friends =
        std::string(Story::befriendedRodazu ? "Rodazu" : "") + (Story::befriendedJoxxi ? "Joxxi" : "") + (Story::befriendedRiviz ? "Riviz" : "");
    if (friends.empty()) friends = "NoFriends";
    Tell("ends with " + friends);
    EndWith(friends);
}
}

TEST_CASE("Journey: in whatever order the story's steps are taken, and whatever breaks them off, there is a way to an ending") {
    const int seed = static_cast<int>(Setting("PLAY_SEED", 1));
    const int steps = static_cast<int>(Setting("PLAY_STEPS", 8));
    Wanderer play(seed);
    // Stands before the play, so that a failure on the way comes with the seed that repeats it.
    INFO("PLAY_SEED ", seed, ":", play.course, "\n", Wanderer::Now());
    play.usesDoors = true;
    play.BeginAtPortal();
    // He wanders once before the world breaks and once after, 16 steps in all by default.
    play.Wander(steps);
    play.FollowSome();
    play.BreakTheWorld();
    play.Wander(steps);
    play.ComeToAnEnd();
    // Whoever asks for a certain seed gets the course even when all goes well.
    if (std::getenv("PLAY_SEED")) MESSAGE(play.course);
}
