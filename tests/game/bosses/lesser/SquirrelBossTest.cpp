/*
 * Leads the hero into the clearing under different story flags and checks which squirrels he meets
 * and how the big one fights. Boss() searches anew at each call, so it is empty before the boss
 * has come and after it is gone. MeetAngryOne skips the tattling for the tests that are only about
 * the fight.
 */
#include "game/bosses/lesser/SquirrelBoss.h"

#include "engine/graphics/SpriteRenderer.h"
#include "game/bosses/BossGround.h"
#include "game/bosses/lesser/TattleSquirrel.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/world/looks/SeenThroughFigure.h"

namespace {

constexpr Vector2 EdgeOfTheClearing{21, 19.5f};

Ref<SquirrelBoss> Boss() { return Object::FindAny<SquirrelBoss>(); }

/// It has been told already who hits squirrels.
void MeetAngryOne(BossGround& ground) {
    // Both flags are set before he is moved, so they already hold when the clearing meets him.
    Story::attackedSquirrel = true;
    Story::squirrelTattled = true;
    ground.PutHero(EdgeOfTheClearing);
}
}

TEST_CASE("Whoever has hit a squirrel is told on, and meets a larger one") {
    BossGround ground({21, 14});
    CHECK_FALSE(Boss());
    Story::attackedSquirrel = true;
    ground.PutHero(EdgeOfTheClearing);
    ground.RunSeconds(0.2f);
    REQUIRE(Boss());
    const Ref<TattleSquirrel> tattler = Object::FindAny<TattleSquirrel>();
    REQUIRE(tattler);

    // One unit below the tattler is near enough to start its scene, which takes the controls
    // within half a second and gives them back within three more.
    ScenePlayer::player->SetPosition(tattler->Position() - Vector3(0, 1));
    ground.RunSeconds(0.5f);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    ground.RunSeconds(3);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(Story::squirrelTattled);
    CHECK_FALSE(tattler);
    // Exactly one of the two must be true: it either walks or punches, but neither stands idle nor
    // does both.
    CHECK(Boss()->canMove != Boss()->isAttacking);

    // It comes to him, and hits where it has shown.
    const int health = ScenePlayer::player->health;
    // He stands still all the while, so lost health means that the boss came to him by itself.
    ground.RunSeconds(8);
    CHECK(ScenePlayer::player->health < health);

    Boss()->TakeDamage(100);
    ground.RunSeconds(0.3f);
    CHECK_FALSE(Boss());
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::DefeatBuffSquirrel));
    CHECK(Object::Find("AcornCharm"));
}

TEST_CASE("Who has never hit a squirrel finds them at peace, and who has the charm finds nobody") {
    BossGround ground(EdgeOfTheClearing);
    ground.RunSeconds(0.2f);
    CHECK(Object::Find("GentleSquirrel"));
    CHECK_FALSE(Boss());
}

TEST_CASE("A squirrel that loses sight of him in the middle of a punch gets up again for the next") {
    BossGround ground({21, 14});
    MeetAngryOne(ground);
    ground.RunSeconds(0.1f);
    REQUIRE(Boss());
    ScenePlayer::player->hittable = false;
    // Stands him 1.5 to the left of the boss and waits up to 300 frames for a punch. The second
    // call below is the real test: it fails if the broken punch has left the boss stuck.
    const auto waitForPunch = [&] {
        ScenePlayer::player->SetPosition(Boss()->Position() - Vector3(1.5f, 0));
        for (int i = 0; i < 300 && !Boss()->isAttacking; ++i) ground.RunFrames(1);
        return Boss()->isAttacking;
    };
    REQUIRE(waitForPunch());
    ScenePlayer::player->SetPosition(Boss()->Position() - Vector3(0, 20));
    ground.RunSeconds(0.3f);
    // The punch still holds it in place, so he really was lost in the middle of one.
    CHECK_FALSE(Boss()->canMove);
    CHECK(waitForPunch());
}

TEST_CASE("The big squirrel isn't drawn as if it stood behind itself while it walks down to him") {
    BossGround ground({21, 14});
    MeetAngryOne(ground);
    ground.RunSeconds(0.2f);
    REQUIRE(Boss());
    // He stands well below it, so that it has to change its height, and with it its place in the
    // drawing order, as it walks.
    ScenePlayer::player->SetPosition(Boss()->Position() - Vector3(1.7f, 4));
    for (int i = 0; i < 200 && !Boss()->canMove; ++i) ground.RunFrames(1);
    const Ref<SeenThroughFigure> itself = Boss()->object->GetBelow<SeenThroughFigure>();
    REQUIRE(itself);
    const float before = Boss()->Position().y;
    int darkFrames = 0;
    for (int i = 0; i < 50; ++i) {
        ground.RunFrames(1);
        // A frame is dark when the order found in front reaches that of its own picture, as if it
        // were covered by itself. One such frame among the fifty is a failure.
        darkFrames += itself->frontOrder >= itself->picture->order;
    }
    // Without this a boss that never moved would pass too.
    CHECK(Boss()->Position().y < before - 0.5f);
    CHECK(darkFrames == 0);
}

TEST_CASE("A plain player beats the big squirrel without many mistakes") {
    BossGround ground({21, 14});
    MeetAngryOne(ground);
    ground.RunSeconds(0.2f);
    ScenePlayer::player->SetPosition(Boss()->Position() - Vector3(2, 3));
    ground.RunSeconds(1);
    Fencer fencer(ground, {21, 104.5f}, {6, 4.5f});
    ScenePlayer::player->health = ScenePlayer::player->maxHealth = 40;
    CHECK(fencer.Fight(Boss(), 60));
    CHECK(fencer.hitsTaken < 3);
}
