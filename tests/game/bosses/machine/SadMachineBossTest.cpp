/*
 * Tests a boss fight in three acts inside its real scene, and the conversation that leads up to
 * it. The Chasm fixture loads the scene, destroys the other enemies it finds and keeps a reference
 * to the boss; BeginFight then opens the fight at any act, and Attack and Part reach single
 * attacks and their mechanisms. Tests run the game until something happens or a limit is reached,
 * and break parts by hand where playing would take too long. Enter may be called again for a fresh
 * start, after which references into the earlier scene have to be fetched anew.
 */
#include "engine/audio/AudioSource.h"
#include "game/bosses/machine/SadMachineBoss.h"

#include "../../world/Play.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/bosses/machine/Mechanic.h"
#include "game/bosses/machine/SadMachineBossAttack.h"
#include "game/bosses/machine/SadMachineBossScene.h"
#include "game/bosses/machine/SadMachineCrusherMechanism.h"
#include "game/bosses/machine/SadMachineLaserMechanism.h"
#include "game/bosses/machine/SadMachineTurretMechanism.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/hazards/Projectile.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/machine/SadMachine.h"

namespace {

/// The way to the machine is free of everybody else.
class Chasm : public Play {
public:
    // The constructor enters at once, so a test begins with the boss found and the hero two units
    // below him.
    Chasm() : Play("OpeningText") { Enter(); }
    void Enter() {
        Scenes::Load("Chasm");
        RunSeconds(0.5f);
        for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) {
            if (!each.As<SadMachineBoss>()) each->object->Destroy();
        }
        // Gives the destroyed enemies two frames to go before the boss is looked up.
        RunFrames(2);
        boss = Object::FindAny<SadMachineBoss>();
        PutHero(boss->Position() + Vector3(0, -2));
    }
    // Sets the act before the fight is enabled, so that it opens there and the earlier acts
    // needn't be played.
    void BeginFight(int phase = 1) {
        boss->phase = phase;
        boss->EnableFight();
        RunFrames(2);
    }
    // Acts count from 1 but the list from 0: Attack(3, 1) is attacks[2][1], the second attack of
    // the third act. Both have to exist.
    Ref<SadMachineBossAttack> Attack(int phase, size_t number) const { return boss->attacks[static_cast<size_t>(phase - 1)][number]; }
    template <class T>
    Ref<T> Part(int phase, size_t number) const {
        return Attack(phase, number)->object->GetBelow<T>();
    }
    static void Break(const Ref<SadMachineBossAttack>& attack) {
        // One blow of 99 is enough to break a mechanism, so the attack is dead when the loop ends.
        for (const auto& each : attack->GetMechanisms()) each->TakeDamage(99);
    }
    Ref<SadMachineBoss> boss;
};
}

TEST_CASE("The machine's parts come in turn, and with one attack left the next act begins") {
    Chasm game;
    game.BeginFight();
    const auto isAnyActive = [&](const Ref<SadMachineBossAttack>& attack) {
        return std::ranges::any_of(attack->GetMechanisms(), [](const auto& each) { return each->IsActive(); });
    };
    // Each wait begins where the one before succeeded, so the list 0, 1, 0 tests the order and the
    // return to the first attack.
    for (size_t number : {0u, 1u, 0u}) CHECK(game.Comes(8, [&] { return isAnyActive(game.Attack(1, number)); }));
    CHECK(game.boss->phase == 1);

    Chasm::Break(game.Attack(1, 0));
    CHECK_FALSE(game.Attack(1, 0)->IsAlive());
    REQUIRE(game.Comes(8, [&] { return game.boss->phase == 2; }));
    CHECK(game.Comes(3, [&] { return isAnyActive(game.Attack(2, 0)); }));

    // Nothing follows the last one, however little is left of it.
    Chasm::Break(game.Attack(2, 0));
    REQUIRE(game.Comes(20, [&] { return game.boss->phase == 3; }));
    Chasm::Break(game.Attack(3, 1));
    // Leaves a late change of act, or a late end of the fight, time to show itself before both are
    // ruled out.
    game.RunSeconds(16);
    CHECK(game.boss->phase == 3);
    CHECK(game.boss->fightEnabled);
}

TEST_CASE("A crusher marks its place, comes equally fast at every frame rate, and can be struck while it is down") {
    for (const float frame : {0.02f, 0.007f}) {
        Chasm game;
        // A hero who can't be hurt doesn't end the fight while the times are taken.
        ScenePlayer::player->hittable = false;
        game.BeginFight();
        const Ref<SadMachineCrusherMechanism> crusher = game.Part<SadMachineCrusherMechanism>(1, 0);
        // Gives back seconds, not frames: 34 frames of 0.02 make 0.68. After 2000 frames it gives
        // up, and the 40 or 14 seconds it then returns fail the comparisons below.
        const auto framesUntil = [&](auto&& test) {
            int frames = 0;
            for (; frames < 2000 && !test(); ++frames) game.RunFrames(1, frame);
            return static_cast<float>(frames) * frame;
        };
        // It warns when it aims, and not when the fight begins.
        const Ref<AudioSource> warning = crusher->crosshairRenderer->Get<AudioSource>();
        CHECK_FALSE(warning->IsPlaying());
        // The time is dropped here; this wait only leads to the moment of aiming, from which the
        // next one is measured.
        framesUntil([&] { return crusher->crosshairRenderer->IsEnabled(); });
        CHECK(warning->IsPlaying());
        CHECK(crusher->col->isTrigger);
        // Approx multiplies epsilon by one plus the larger value, so 0.1 allows about 0.17 on
        // either side of 0.67, and 0.05 below about 0.16 around 2.1. One frame more or less
        // doesn't matter.
        CHECK(framesUntil([&] { return crusher->inPosition; }) == doctest::Approx(0.67f).epsilon(0.1));
        // The collider is solid only while the crusher is down: a trigger while it aims, and a
        // trigger again once it is inactive.
        CHECK_FALSE(crusher->col->isTrigger);
        CHECK(framesUntil([&] { return !crusher->active; }) == doctest::Approx(2.1f).epsilon(0.05));
        CHECK(crusher->col->isTrigger);
    }

    Chasm game;
    game.BeginFight();
    const Ref<SadMachineCrusherMechanism> crusher = game.Part<SadMachineCrusherMechanism>(1, 0);
    game.PutHero(crusher->startPos + Vector3(0, -0.6f));
    REQUIRE(game.Comes(4, [&] { return crusher->inPosition; }));
    // A few frames for the blow to reach the hero, who stands 0.6 below the crusher's starting
    // place.
    game.RunFrames(5);
    CHECK(ScenePlayer::player->health == 4);
    CHECK(ScenePlayer::player->lastHitBy == "SadMachine");
}

TEST_CASE("Whoever stays where he has talked to the machine is hit") {
    Chasm game;
    // As near to its console as one gets.
    game.PutHero(game.boss->Position() + Vector3(0, 4.05f));
    // Compared with the health before the fight, so that a hit from any part counts.
    const int health = ScenePlayer::player->health;
    game.BeginFight();
    CHECK(game.Comes(8, [&] { return ScenePlayer::player->health < health; }));
}

TEST_CASE("A broken turret falls silent, and the laser takes all shots with it when it ends the fight") {
    Chasm game;
    ScenePlayer::player->hittable = false;
    game.BeginFight(2);
    const auto shots = [] { return Object::FindAll<Projectile>().size(); };
    REQUIRE(game.Comes(5, [&] { return shots() == 8; }));
    // With the fight off and the turret broken, six seconds let the eight shots run out; a turret
    // that still fired would keep the count above 0.
    game.boss->DisableFight();
    game.Part<SadMachineTurretMechanism>(2, 0)->TakeDamage(99);
    game.RunSeconds(6);
    CHECK(shots() == 0);

    game.Enter();
    game.BeginFight(3);
    const Ref<SadMachineLaserMechanism> laser = game.Part<SadMachineLaserMechanism>(3, 0);
    const Ref<SadMachineTurretMechanism> turret = game.Part<SadMachineTurretMechanism>(3, 1);
    // Called directly instead of waiting for the turret's turn, so that exactly eight shots are
    // out when the laser breaks.
    turret->SpawnProjectiles();
    CHECK(shots() == 8);
    laser->TakeDamage(99);
    // Fires once more after the laser has broken: shots that come that late have to vanish in the
    // next frame as well.
    turret->SpawnProjectiles();
    game.RunFrames(1);
    CHECK(shots() == 0);
    // What is still on its way can't undo the victory.
    CHECK_FALSE(ScenePlayer::player->hittable);
    // The victory doesn't leave the scene at once; the way to WorldBreak is awaited at the end.
    CHECK_FALSE(GameController::IsLeaving());
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::BeatSadMachineQuickly));
    // It speaks once more, and is seen.
    game.PutHero(game.boss->Position() + Vector3(0, 1.5f));
    game.RunSeconds(2);
    CHECK(SceneCamera::IsPointInCamera(Object::FindAny<SadMachine>()->Position() + Vector3(0, 3.2f)));
    CHECK(game.Comes(9, [] { return Scenes::ActiveName() == "WorldBreak"; }));
}

TEST_CASE("A laser that breaks as it arrives doesn't fire any more") {
    Chasm game;
    game.BeginFight(3);
    const Ref<SadMachineLaserMechanism> laser = game.Part<SadMachineLaserMechanism>(3, 0);
    // Runs single frames to stop in the very one in which the laser arrives, so that the blow
    // falls before the next frame can go on to the firing.
    for (int i = 0; i < 250 && !laser->inPosition; ++i) game.RunFrames(1);
    REQUIRE(laser->inPosition);
    laser->TakeDamage(99);
    game.RunSeconds(0.2f);
    CHECK_FALSE(laser->trackPlayer);
}

TEST_CASE("The laser burns the machine's own desk if it is lured over it") {
    Chasm game;
    // The hero draws the laser to himself: from 5 units aside it misses the console, from straight
    // below it passes over it. So the console has to remain for 5 and be gone for 0.
    for (const float aside : {5.0f, 0.0f}) {
        game.Enter();
        ScenePlayer::player->hittable = false;
        game.PutHero(game.boss->Position() + Vector3(aside, -3));
        game.BeginFight(3);
        const Ref<SadMachineLaserMechanism> laser = game.Part<SadMachineLaserMechanism>(3, 0);
        REQUIRE(game.Comes(8, [&] { return laser->isLaserActive; }));
        CHECK(static_cast<bool>(laser->console) == (aside > 0));
    }
}

TEST_CASE("Whoever leaves the marked places and stands between shots beats the machine with five hearts") {
    bool hasWon = false;
    // One victory in three games is enough, and the loop ends with the first.
    for (int attempt = 0; attempt < 3 && !hasWon; ++attempt) {
        Chasm game;
        game.BeginFight();
        const Ref<SadMachineLaserMechanism> laser = game.Part<SadMachineLaserMechanism>(3, 0);
        Mechanic hero(game);
        float seconds = 0;
        // The player is tested before his health, as he may be gone. Each Play counts as 0.02
        // seconds, so 300 seconds are 15000 frames.
        for (; seconds < 300 && ScenePlayer::player && ScenePlayer::player->health > 0 && !laser->isDead; seconds += 0.02f) hero.Play();
        hasWon = laser->isDead;
        // A victory within a minute would mean that the fight was cut short somewhere.
        if (hasWon) CHECK(seconds > 60);
    }
    CHECK(hasWon);
}

TEST_CASE("What the machine says goes by who is there and how often one has come") {
    // The visits go into the story's counter, and riviz decides whether ExploreFriend is a
    // partner. Each of the points has to lead to the next.
    struct Case {
        int visits;
        bool riviz;
        std::vector<std::string> points;
    };
    const std::vector<Case> cases{
        {0, true, {"bossDialog1", "bossDialog1aside", "bossDialog1b", "bossDialog1c", "bossDialog1removePartner", "bossDialog2", ""}},
        {0, false, {"bossDialog1", "bossDialog1b", "bossDialog1c", "bossDialog2", ""}},
        {1, true, {"bossDialog1repeat", "bossDialog1repeat2", "bossDialog1repeatRemovePartner", "bossDialog1repeat3", ""}},
        {1, false, {"bossDialog1repeat", "bossDialog1repeat2", "bossDialog1repeat3", ""}},
        {2, true, {"bossDialog1repeat", "bossDialog1repeatRemovePartner", "bossDialog1repeatLoop3", ""}},
        {5, false, {"bossDialog1repeat", "bossDialog1repeatLoop3", ""}},
    };
    Chasm game;
    const Ref<SadMachineBossScene> scene = Object::FindAny<SadMachineBossScene>();
    for (const Case& each : cases) {
        CAPTURE(each.visits);
        CAPTURE(each.riviz);
        Story::sadMachineBossDialogRepeat = each.visits;
        SaveManager::SetPartners(each.riviz ? "ExploreFriend" : "");
        // Asks link by link instead of playing the talk: the first point is given and must yield
        // the second, which then must yield the third.
        for (size_t i = 1; i < each.points.size(); ++i) CHECK(scene->GetNextPoint(each.points[i - 1]).point == each.points[i]);
    }
}

TEST_CASE("The machine moves whoever disturbs its conversation, and fights when it has said everything") {
    Chasm game;
    Story::rodazuFoundTapes = true;
    PartnerManager::AddPartner("ExploreFriend");
    // Enters again because the story value and the partner have to be there before the scene
    // starts.
    game.Enter();
    const Ref<SadMachineBossScene> scene = Object::FindAny<SadMachineBossScene>();
    REQUIRE(scene->tutorialBun);
    // Rodazu is heard first.
    game.WalkTo({58, 33});
    game.RunSeconds(0.5f);
    game.Listen();
    CHECK_FALSE(Story::bunCrushed);
    game.WalkTo({58, 38});
    game.Hold("w", 0.1f);
    game.hands->Act({});
    game.RunSeconds(0.3f);
    CHECK(scene->isPlaying);
    game.Listen();
    // Control stays withheld between the last word and the fight, and is back once the fight is
    // enabled.
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(Story::bunCrushed);
    CHECK_FALSE(scene->tutorialBun);
    CHECK(Story::rivizGrabbed);
    CHECK_FALSE(PartnerManager::IsCurrentPartner("ExploreFriend"));
    CHECK(Story::sadMachineBossDialogRepeat == 1);

    REQUIRE(game.Comes(8, [&] { return game.boss->fightEnabled; }));
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(PartnerManager::GetPartnerObject("ExploreFriend"));

    // Who comes back finds it alone.
    game.Enter();
    // The crushed bun stays away on the return, and the fight doesn't simply go on but waits.
    CHECK_FALSE(Object::FindAny<TutorialBun>());
    CHECK_FALSE(game.boss->fightEnabled);
}
