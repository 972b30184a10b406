/*
 * Plays Joxxi's election in the broken town, and once in the whole one: who gathers, who speaks,
 * who leaves and what the story keeps of it. BrokenTown starts in OpeningText, sets the flags and
 * the partner and only then loads the town, so that the scene begins with them. The first two
 * tests bring the hero to the square or to a speaker, listen until the talk is over, send him far
 * off to (100, 100) and look at who is left.
 */
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/characters/Talk.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/StoryValues.h"
#include "game/world/Play.h"

namespace {

/// The town in pieces, with what has become of Joxxi.
class BrokenTown : public Play {
public:
    explicit BrokenTown(JoxxiMachine joxxi, bool isWithPlayer = false) : Play("OpeningText") {
        Story::worldShattered = true;
        Story::joxxiMachine = joxxi;
        if (isWithPlayer) PartnerManager::AddPartner("StudentFox");
        Enter();
    }
    void Enter() {
        Scenes::Load("ShatteredTown");
        RunSeconds(1);
    }
    void TalkTo(const char* who) {
        const Ref<NPC> npc = Object::Find(who)->Get<NPC>();
        // He stands 1.4 below whom he speaks to, and OnInteract is called directly, so no key
        // plays a part. Listen also returns when an answer is wanted; a caller who expects a
        // question must choose and listen again.
        PutHero(Vector2(npc->Position()) + Vector2(0, -1.4f));
        RunSeconds(0.6f);
        npc->OnInteract();
        Listen();
    }
};
}

TEST_CASE("Who has elected Joxxi has a word about it, and goes home while nobody sees it") {
    for (const bool isBroken : {false, true}) {
        CAPTURE(isBroken);
        BrokenTown town(JoxxiMachine::JoxxiJoined, true);
        Vector2 square(27.5f, 26.6f);
        if (!isBroken) {
            // The constructor has just broken the world and loaded ShatteredTown, so the flag is
            // taken back before Town is loaded.
            Story::worldShattered = false;
            Scenes::Load("Town");
            REQUIRE(town.Arrives("Town"));
            // Who comes from the south is stopped where he hardly sees them.
            square = {30.5f, 18.6f};
        }
        const auto isHere = [](const char* name) { return Object::Find(name) && Object::Find(name)->IsActiveInScene(); };
        const auto atHome = [&](const char* where, const char* who) { return isBroken ? Object::Find(who) : Object::Find(where)->Child(who); };
        const Ref<Object> doctor = atHome("Practice", "ShadyDoctor"), regular = atHome("RamenShopInside", "RamenRegular");
        // The handle stays on this one doctor to the end. At the start, once the hero is on the
        // square, and after he has gone, he is expected to be inactive, inactive, active in the
        // whole town and active, inactive, inactive in the broken one.
        CHECK_MESSAGE(doctor->IsActive() == isBroken, "nobody comes to the square before the player's eyes");
        if (!isBroken) {
            // He may look into a house first.
            town.PutHero(Object::Find("RamenShopExit")->Position() + Vector3(0, 2));
            town.PutHero({29.5f, 13.5f});
        }
        town.PutHero(square);
        REQUIRE(town.Comes(5, DialogManager::IsDialogQueued));
        CHECK_FALSE(doctor->IsActive());
        town.Listen();
        // The comparison leans on the order of JoxxiMachine: whatever the election leads to must
        // stand behind JoxxiJoined in the enum.
        REQUIRE(town.Comes(8, [] { return Story::joxxiMachine > JoxxiMachine::JoxxiJoined && !DialogManager::IsDialogQueued(); }));
        town.RunSeconds(1);

        for (const char* each : {"ShadyDoctor", "EyepatchHomeowner", "RamenRegular", "RamenClerk", "BackalleyDude", "Postwoman", "FacelessLady"}) {
            INFO(std::string(each));
            REQUIRE(isHere(each));
            const Ref<NPC> voter = Object::Find(each)->Get<NPC>();
            voter->OnInteract();
            Read(town);
            CHECK(voter->HasSaidDialogLine(isBroken ? "toLibrary1" : "afterVote1"));
        }
        // In the broken world he sits by a fire elsewhere.
        CHECK(isHere("WheatMiller") == !isBroken);
        town.PutHero({100, 100});
        town.RunSeconds(2);
        CHECK_FALSE(isHere("WheatMiller"));
        CHECK(doctor->IsActive() == !isBroken);
        CHECK(regular->IsActive() == !isBroken);
        if (isBroken) continue;
        const Ref<Object> machine = Object::Find("TownMachine");
        REQUIRE(machine);
        CHECK_MESSAGE(!machine->Get<Collider>()->isTrigger, "nobody walks through what has come back");
    }
}

TEST_CASE("Whoever is there takes the broken town to the library, and Joxxi goes on with the player") {
    struct Case {
        const char* who;
        JoxxiMachine before;
        bool isWithPlayer;
        JoxxiMachine after;
    };
    const Case cases[] = {
        {"Joxxi, elected here", JoxxiMachine::JoxxiJoined, true, JoxxiMachine::JoxxiTravels},
        {"Joxxi, who was the mayor", JoxxiMachine::JoxxiIsMayor, false, JoxxiMachine::JoxxiTravels},
        {"EyepatchHomeowner", JoxxiMachine::Broken, false, JoxxiMachine::Broken},
        {"LighthouseKeeper", JoxxiMachine::Unknown, false, JoxxiMachine::Unknown},
    };
    for (const Case& each : cases) {
        INFO(std::string(each.who));
        BrokenTown town(each.before, each.isWithPlayer);
        // The text in who is a label and a switch. Rows that start with "Joxxi" wait for her on
        // the square; in the others it is the name of an object that TalkTo looks up, so it must
        // exist in the scene.
        const bool isJoxxi = std::string(each.who).starts_with("Joxxi");
        if (isJoxxi) {
            town.PutHero({27.5f, 26.6f});
            town.RunSeconds(1.5f);
            town.Listen();
            if (town.IsAsked()) {
                town.hands->Choose(0);
                town.Listen();
            }
            town.RunSeconds(4);
            town.Listen();
        } else {
            town.TalkTo(each.who);
        }
        town.RunSeconds(1);
        CHECK(Story::townsfolkInLibrary);
        CHECK(Story::joxxiMachine == each.after);
        CHECK(PartnerManager::IsCurrentPartner("StudentFox") == isJoxxi);
        CHECK(Story::befriendedJoxxi == isJoxxi);
        CHECK(ScenePlayer::PlayerControlEnabled());
        CHECK_FALSE(SceneCamera::CameraTargetNotPlayer());

        // They go as soon as nobody sees it. Only who comes along doesn't.
        town.PutHero({100, 100});
        town.RunSeconds(1);
        const Ref<Object> regular = Object::Find("RamenRegular");
        // The inner brackets make one bool of this, as doctest can't take an && apart. The first
        // half guards against a regular who is gone altogether.
        CHECK_FALSE((regular && regular->IsActiveInScene()));
        CHECK(Object::FindAll<StudentFox>().size() == (isJoxxi ? 1 : 0));

        // After a new load the check is stricter: he must not be found at all, while Joxxi is
        // there exactly once if she came along.
        town.Enter();
        CHECK_FALSE(Object::Find("RamenRegular"));
        CHECK(Object::FindAll<StudentFox>().size() == (isJoxxi ? 1 : 0));
    }
}

TEST_CASE("Joxxi comes to her election over the bridge, not over the abyss beside it") {
    BrokenTown town(JoxxiMachine::JoxxiJoined, true);
    town.WalkTo({21.4f, 14}, 40);
    town.WalkTo({21.4f, 25}, 120);
    const Ref<Object> joxxi = Object::FindAll<StudentFox>().front()->object;
    // Sixty steps of 0.1 seconds watch her for six seconds. A collider of the object ShatteredTown
    // under her feet counts as the abyss; triggers are left out.
    for (int i = 0; i < 60; ++i) {
        town.RunSeconds(0.1f);
        const Vector3 feet = joxxi->Position();
        const auto below = Physics::OverlapPoint(feet, LayerMask::All(), Physics::Triggers::Ignored);
        const bool isAdrift = std::ranges::any_of(below, [](const Ref<Collider>& each) { return each->object->GetName() == "ShatteredTown"; });
        CHECK_MESSAGE(!isAdrift, "she walks on nothing at ", feet.x, ", ", feet.y);
    }
    // Without this a Joxxi who never set out could pass the loop above: the hero walked up at x
    // 21.4, so she has to get well to the right of him.
    CHECK_MESSAGE(joxxi->Position().x > 27, "she stands before them");
}
