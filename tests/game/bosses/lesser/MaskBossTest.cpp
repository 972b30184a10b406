/*
 * Runs the mask's fight against fixed waits and reads the boss's flags after each one. Crypt finds
 * the boss, and BeginFight puts the hero at the door and steps frames until the boss moves toward
 * him; the tests count their seconds from that moment. The hero can't be hurt during those waits
 * unless a test turns it back on.
 */
#include "game/bosses/lesser/MaskBoss.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "game/bosses/BossGround.h"
#include "game/bosses/lesser/MaskBossFallingSpear.h"
#include "game/enemies/creatures/MaskHammer.h"
#include "game/save/SaveManager.h"

namespace {

constexpr Vector2 Door{41, 21};

class Crypt : public BossGround {
public:
    // The base is built before the member, so the search for the boss runs after the ground has
    // been set up.
    Crypt() : BossGround({41, 15}), boss(Object::FindAny<MaskBoss>()) {}
    /// He has come in, and it has got up.
    void BeginFight() {
        PutHero(Door);
        ScenePlayer::player->hittable = false;
        // Stops on the very frame it gets up, so the clock of each test starts together with that
        // of the boss. After 200 frames without it the REQUIRE ends the test.
        for (int i = 0; i < 200 && !boss->moveTowardPlayer; ++i) RunFrames(1);
        REQUIRE(boss->moveTowardPlayer);
    }
    Ref<MaskBoss> boss;
};
}

TEST_CASE("The mask is calm for six seconds, spins its spear for four, and then thrusts") {
    Crypt crypt;
    crypt.BeginFight();
    const Ref<Object> arms = crypt.boss->object->Child("Arm Layer");
    CHECK(arms->IsActive());
    crypt.RunSeconds(5.8f);
    CHECK_FALSE(arms->Get<Animator>()->IsIn("Spin"));
    crypt.RunSeconds(0.4f);
    CHECK(arms->Get<Animator>()->IsIn("Spin"));
    // It hurts whoever touches it once its spear is fast, and not before.
    CHECK_FALSE(crypt.boss->isHazardToTouch);
    // The waits add up to 5.8 + 0.4 + 3.5 = 9.7 seconds here and 10.2 after the next one, so the
    // checks stand on both sides of the tenth second, where the spinning ends.
    crypt.RunSeconds(3.5f);
    CHECK(crypt.boss->isHazardToTouch);
    CHECK_FALSE(crypt.boss->isAttacking);
    crypt.RunSeconds(0.5f);
    CHECK(crypt.boss->isAttacking);
    CHECK_FALSE(arms->IsActive());
    ScenePlayer::player->hittable = true;
    const int health = ScenePlayer::player->health;
    crypt.RunSeconds(1);
    CHECK(ScenePlayer::player->health < health);
    CHECK_FALSE(crypt.boss->isHazardToTouch);
    crypt.RunSeconds(1.5f);
    CHECK_FALSE(crypt.boss->isAttacking);
}

TEST_CASE("Half dead, the mask roars once and its brothers come. Its death ends both them and its time") {
    Crypt crypt;
    crypt.BeginFight();
    // One hit takes it from 16 to 15 and still counts. The next is refused and leaves 15, before
    // the roar has brought anybody.
    crypt.boss->health = 16;
    CHECK(crypt.boss->TakeDamage(1));
    CHECK_FALSE(crypt.boss->halfDeathSequenceOccurred);
    CHECK_FALSE(crypt.boss->TakeDamage(1));
    CHECK(crypt.boss->health == 15);
    CHECK_FALSE(Object::FindAny<MaskHammer>());
    crypt.RunSeconds(2.2f);
    CHECK(Object::FindAny<MaskHammer>());
    CHECK(crypt.boss->hittable);

    const int period = SaveManager::GetCurrentTimePeriod();
    crypt.boss->TakeDamage(15);
    CHECK(SaveManager::GetCurrentTimePeriod() == period + 1);
    CHECK_FALSE(crypt.boss->TakeDamage(1));
    for (int i = 0; i < 200 && !Object::FindAny<MaskBossFallingSpear>(); ++i) crypt.RunFrames(1);
    const Ref<MaskBossFallingSpear> spear = Object::FindAny<MaskBossFallingSpear>();
    REQUIRE(spear);
    CHECK_FALSE(Object::FindAny<MaskHammer>());
    {
        TimeHold pause;
        pause.Hold();
        // One frame passes under the hold before the place is noted, so both places compared
        // belong to held time.
        crypt.RunFrames(1);
        const Vector3 held = spear->Position();
        crypt.RunFrames(100);
        REQUIRE(spear);
        CHECK(spear->Position() == held);
    }
    crypt.RunSeconds(1);
    CHECK_FALSE(crypt.boss);
    Scenes::Load("FightingGround");
    crypt.RunSeconds(0.3f);
    CHECK_FALSE(Object::FindAny<MaskBoss>());
}

TEST_CASE("Whoever flees from the mask and comes back finds it at the beginning of its clock") {
    Crypt crypt;
    crypt.BeginFight();
    // Nine seconds lie within the spinning. Had the clock gone on, the two seconds after his
    // return would make eleven, and the thrust would have begun.
    crypt.RunSeconds(9);
    crypt.PutHero({41, -10});
    crypt.PutHero(Door);
    crypt.RunSeconds(2);
    CHECK(crypt.boss->moveTowardPlayer);
    CHECK_FALSE(crypt.boss->canAttack);
}

TEST_CASE("A plain player beats the mask without many mistakes") {
    Crypt crypt;
    crypt.BeginFight();
    ScenePlayer::player->hittable = true;
    Fencer fencer(crypt, {41, 104}, {4.5f, 3.5f});
    ScenePlayer::player->health = ScenePlayer::player->maxHealth = 40;
    CHECK(fencer.Fight(crypt.boss, 120));
    // The limit grows with the length of the fight: one of 60 seconds allows fewer than 20 hits.
    CHECK(static_cast<float>(fencer.hitsTaken) < fencer.fightSeconds / 3);
}
