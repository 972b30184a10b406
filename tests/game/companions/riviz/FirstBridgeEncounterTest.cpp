/*
 * Plays the bridge encounter in the real River scene, from the fight through the thrown lunch and
 * the jump to the walk on the sand. The Bridge fixture loads the scene and puts the hero three
 * units left of Riviz; the cases then raise scene events, kill the enemies and read dialogs, and
 * follow her stage, her saved dialog point and the calls that hang in the air. Control passes from
 * the encounter object to a separate lead object once her last talk is read. Most branches depend
 * on where the hero stands, so he is moved before time runs.
 */
#include "../../characters/Talk.h"
#include "../../world/Play.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/companions/riviz/ExploreFreindFirstBridgeEncounter.h"
#include "game/companions/riviz/ExploreFriendLead.h"
#include "game/companions/riviz/LandOnFaceSandwich.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/EnemyGate.h"

namespace {

/// The real bridge, with all who live on it.
class Bridge : public Play {
public:
    // The high health keeps stray hits from ending a case early, and the last 0.3 seconds give
    // Riviz time to notice the hero.
    Bridge() : Play("River") {
        Scenes::Load("River");
        RunFrames(5);
        PutHero(Riviz()->Position() + Vector3(-3, 0));
        ScenePlayer::player->health = 99;
        RunSeconds(0.3f);
    }
    // Looked up anew at each call, because cases reload the scene and a kept reference would then
    // point at the old object. An inactive Riviz is not found.
    Ref<ExploreFreindFirstBridgeEncounter> Riviz() { return Object::FindAny<ExploreFreindFirstBridgeEncounter>(); }
    /// One after the other, as they come.
    void Win() {
        // The next enemy is fetched afresh each round, and the loop ends when none is left below
        // LunchGuests. The half second lets the killed one go and the next arrive.
        while (const Ref<Enemy> each = Object::Find("LunchGuests")->GetBelow<Enemy>()) {
            each->Kill();
            RunSeconds(0.5f);
        }
    }
    // Her place in the story as it is kept in the save, such as "fightOver2".
    std::string Point() { return Riviz()->GetCharacterString("dialogPoint"); }
};

// Looks for the words anywhere in the bubbles that show without holding up the game. Empty
// references in the list are skipped.
bool IsCalled(const char* words) {
    const std::vector<Ref<TextBubble>>& calls = DialogManager::GetCurrentAsynchTextBubbles();
    return std::ranges::any_of(calls, [words](const Ref<TextBubble>& each) { return each && each->GetText().find(words) != std::string::npos; });
}
}

TEST_CASE("Riviz watches the fight on her bridge, throws lunch, jumps, and leads the player on") {
    Bridge bridge;
    const Ref<ExploreFreindFirstBridgeEncounter> riviz = bridge.Riviz();
    CHECK(riviz->stage == 0);
    CHECK_FALSE(riviz->canInteract);
    // One attack is enough to bring her from stage 0 to 1; the win then brings her to 2, with all
    // five enemies counted.
    SceneEvents::enemyAttackEvent.Raise();
    CHECK(riviz->stage == 1);
    bridge.Win();
    CHECK(riviz->stage == 2);
    CHECK(riviz->enemyKilledCounter == 5);

    bool isHit = false;
    SUBCASE("which he misses") { bridge.PutHero(riviz->Position() + Vector3(-3, 1)); }
    SUBCASE("which he catches with his face, where most of them have won") {
        isHit = true;
        // This spot is in the path of a sandwich; the other branch stands clear of it.
        bridge.PutHero(riviz->Position() + Vector3(3.4f, -0.7f));
    }
    std::vector<std::string> said = Read(bridge);
    CHECK(bridge.Point() == "fightOver2");
    CHECK(Object::FindAll<LandOnFaceSandwich>().size() == 3);
    bridge.RunSeconds(1);
    // A hit takes control away for a while, a miss doesn't: after one second control is on exactly
    // when he was not hit. Seven seconds after the dialog it is back either way.
    CHECK(ScenePlayer::PlayerControlEnabled() != isHit);
    bridge.RunSeconds(6);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(riviz->HasSaidDialogLine("fightOver2hit") == isHit);
    // What has come down doesn't go on turning.
    const Ref<SpriteRenderer> sandwich = Object::FindAll<LandOnFaceSandwich>().back()->object->GetBelow<SpriteRenderer>();
    const Ref<Sprite> looks = sandwich->sprite;
    bridge.RunSeconds(0.1f);
    CHECK(sandwich->sprite == looks);
    // Nobody jumps before she does.
    const Ref<EnemyGate> gate = Object::FindAny<EnemyGate>();
    CHECK_FALSE(gate->opened);
    const Vector3 before = riviz->Position();
    Read(bridge);
    bridge.RunSeconds(1);
    CHECK(riviz->Position().y < before.y - 12);
    CHECK(gate->opened);
    // Who stays up there is called again.
    CHECK(bridge.Comes(12, [&] { return IsCalled("gate"); }));
    // Nobody is told to jump on his way down the steps.
    bridge.PutHero({59.5f, 29});
    // The call has to stop as soon as he is on his way, and another one, from where she now
    // stands, takes its place.
    bridge.RunSeconds(0.5f);
    CHECK_FALSE(IsCalled("gate"));
    CHECK(bridge.Comes(20, [&] { return IsCalled("Here I am"); }));
    bridge.PutHero(riviz->Position() - Vector3(2, 0));
    bridge.RunSeconds(0.5f);
    CHECK_FALSE(IsCalled("Here I am"));
    // Who runs past her has found the way down, but not her.
    bridge.PutHero(riviz->Position() + Vector3(11, 0));
    // Eleven units past her counts as away again, so the call that his coming near had silenced
    // returns.
    CHECK(bridge.Comes(12, [&] { return IsCalled("Here I am"); }));
    // Whoever jumps comes down behind her.
    bridge.PutHero(riviz->Position() + Vector3(0, 2));
    bridge.RunSeconds(0.5f);
    // He goes from two units above her to two below, so she has to turn: a negative ySpeed means
    // that she looks down.
    bridge.PutHero(riviz->Position() - Vector3(0, 2));
    bridge.RunSeconds(0.5f);
    CHECK(riviz->anim->GetFloat("ySpeed") < 0);
    CHECK(riviz->GetNextDialogKey(false) == "offBridgeWalkBack");
    riviz->OnInteract();
    bridge.RunSeconds(4);
    // One page is turned and then eight seconds have passed in all with the talk unfinished. She
    // must still be there, since her leaving hangs on the reading and not on a clock.
    DialogManager::Next();
    bridge.RunSeconds(4);
    // However slowly he reads, she goes when he knows where to.
    CHECK(riviz);
    Read(bridge);
    bridge.RunFrames(2);
    CHECK(Story::rivizBridgeScene);
    // The encounter object gives way to the lead: one has to appear and the other be gone, or
    // there would be two of her.
    REQUIRE(bridge.Comes(5, [] { return static_cast<bool>(Object::FindAny<ExploreFriendLead>()); }));
    CHECK_FALSE(riviz);
    const Ref<ExploreFriendLead> lead = Object::FindAny<ExploreFriendLead>();

    // She waits for who doesn't come, and walks on with who does.
    bridge.RunSeconds(6);
    CHECK(lead->waitingOnPlayer);
    bridge.PutHero(lead->Position() - Vector3(2, 0));
    bridge.RunSeconds(1);
    CHECK_FALSE(lead->waitingOnPlayer);
    // The hero is kept one unit behind her, so she has no cause to wait. The reference turns false
    // when she has gone at the end of her way, which ends the loop before it is used again; 200
    // rounds are the limit.
    for (int i = 0; i < 200 && lead; ++i) {
        bridge.PutHero(lead->Position() - Vector3(1, 0));
        bridge.RunFrames(10);
    }
    CHECK_FALSE(lead);
}

TEST_CASE("Who steps off the bridge while lunch flies is told the way down all the same") {
    Bridge bridge;
    SceneEvents::enemyHitEvent.Raise();
    bridge.Win();
    Read(bridge);
    REQUIRE(bridge.Point() == "fightOver2");
    // Standing 9.5 units to her right while the sandwiches are in the air must not break the
    // chain: she still jumps and still calls him to the gate.
    bridge.PutHero(bridge.Riviz()->Position() + Vector3(9.5f, 0));
    bridge.RunSeconds(4);
    Read(bridge);
    REQUIRE(bridge.Riviz()->jumpedOffBridge);
    CHECK(bridge.Comes(15, [] { return IsCalled("gate"); }));
}

TEST_CASE("Who leaves Riviz after the fight is greeted when he comes back, and never stuck") {
    Bridge bridge;
    const Ref<ExploreFreindFirstBridgeEncounter> riviz = bridge.Riviz();
    SceneEvents::enemyHitEvent.Raise();
    bridge.Win();
    const Vector3 near = riviz->Position() - Vector3(2, 0);
    // The talk is cancelled before he leaves, so nothing of it goes on when he returns. The half
    // seconds let her lose sight of him and notice him again.
    const auto walkAwayAndBack = [&] {
        DialogManager::CancelAllDialog();
        bridge.PutHero({12, 33});
        bridge.RunSeconds(0.5f);
        bridge.PutHero(near);
        bridge.RunSeconds(0.5f);
    };
    bridge.RunSeconds(0.2f);
    walkAwayAndBack();
    CHECK(riviz->GetNextDialogKey(false) == "fightOverWalkBack");
    // Calls the throw directly, as a dialog action would. Talking to her during the flight must
    // neither block nor skip what follows, so reading on has to end with her jump.
    riviz->PerformCustomAction("throwSandwich");
    // She can say no more about it until it has come down.
    CHECK_FALSE(riviz->canInteract);
    riviz->OnInteract();
    Read(bridge);
    CHECK(riviz->jumpedOffBridge);
}

TEST_CASE("Who doesn't want to jump after Riviz and comes back another day gets no second lunch") {
    Bridge bridge;
    // Set when the scene is already loaded, so the value has to be read when the fight ends. It
    // leads to the short version: no throw, but the jump and the directions remain.
    SaveManager::SetInt("npc.ExploreFriend.ToldOfPlan", 1);
    const Ref<ExploreFreindFirstBridgeEncounter> riviz = bridge.Riviz();
    SceneEvents::enemyHitEvent.Raise();
    bridge.Win();
    const Spoken said = Read(bridge);
    CHECK(bridge.Point() == "fightOverAgain");
    CHECK_FALSE(riviz->hasThrownSandwich);
    CHECK(riviz->jumpedOffBridge);
    // From down there she still tells him where to go, and then he may.
    CHECK(said.back().find("Come down to the sand") != std::string::npos);
    CHECK(bridge.Comes(2, [] { return ScenePlayer::PlayerControlEnabled(); }));
}

TEST_CASE("Who leaves in the middle of lunch is told everything the next time") {
    Bridge bridge;
    const auto beginLunch = [&] {
        SceneEvents::enemyHitEvent.Raise();
        bridge.Win();
    };
    beginLunch();
    // The condition itself turns the pages and lets time pass, half a second per try, until the
    // line is reached. She hasn't jumped by then, so the plan doesn't count as told.
    CHECK(bridge.Comes(60, [&] {
        DialogManager::Next();
        bridge.RunSeconds(0.5f);
        return bridge.Riviz()->HasSaidDialogLine("showYouSomething");
    }));
    REQUIRE_FALSE(bridge.Riviz()->jumpedOffBridge);
    Scenes::Load("River");
    bridge.RunFrames(5);
    bridge.PutHero(bridge.Riviz()->Position() + Vector3(-3, 0));
    bridge.RunSeconds(0.3f);
    beginLunch();
    CHECK(bridge.Point() != "fightOverAgain");
}

TEST_CASE("Whoever wins where Riviz can't see it is praised all the same") {
    Bridge bridge;
    bridge.PutHero({8, 33});
    bridge.RunSeconds(0.5f);
    REQUIRE_FALSE(bridge.Riviz()->IsNoticedPlayer());
    // Nobody raised an event and she sees nothing, so the stage stays 0 although every enemy is
    // dead. The praise has to come once he is near.
    bridge.Win();
    CHECK(bridge.Riviz()->stage == 0);
    bridge.PutHero(bridge.Riviz()->Position() - Vector3(2, 0));
    bridge.RunSeconds(0.5f);
    Read(bridge);
    CHECK(bridge.Riviz()->HasSaidDialogLine("fightOver"));
}

TEST_CASE("A death before her eyes changes what Riviz says") {
    Bridge bridge;
    // The death moves her to stage 1 just as an attack does, and is remembered in the save beyond
    // this scene.
    bridge.Riviz()->OnPlayerDeath();
    CHECK(bridge.Riviz()->stage == 1);
    CHECK(SaveManager::KnowsPlayerIsImmortal("ExploreFriend") == 1);
    bridge.Win();
    Read(bridge);
    CHECK(bridge.Point() == "fightOver2_died");
    // Switched off in the middle, she would sit down again; after the fight she stands.
    bridge.Riviz()->object->SetActive(false);
    CHECK(bridge.Riviz() == nullptr);

    // Who has heard her plan since isn't greeted as a dead man again.
    SaveManager::SetInt("npc.ExploreFriend.ToldOfPlan", 1);
    Scenes::Load("River");
    bridge.RunFrames(5);
    bridge.PutHero(bridge.Riviz()->Position() + Vector3(-3, 0));
    bridge.RunSeconds(0.1f);
    CHECK(bridge.Riviz()->IsNoticedPlayer());
    // The save still knows of the death, but the plan told since outweighs it. Otherwise she would
    // be at stage 1 on noticing him.
    CHECK(bridge.Riviz()->stage == 0);
}
