/*
 * These cases follow two animals through their whole round: a shark that leaps from its pond and
 * goes back, and a snake that wakes, runs and falls asleep. The player serves as bait or is sent
 * far away, and the test waits until a state is reached or a time has passed. Both animals change
 * their own ranges, speed or target on the way, so the cases check that these return to their
 * resting values, also after being switched off midway.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/CatShark.h"
#include "game/enemies/creatures/CaveSnake.h"
#include "game/world/things/Coin.h"

TEST_CASE("A cat shark leaps out of its pond, lies where it lands, and gets back into the water") {
    Game game(GameScene("- {use: enemies/shark-pond.template, at: [6, 0]}"));
    game.RunSeconds(0.1f);
    const Ref<CatShark> shark = Object::FindAny<CatShark>();
    CHECK(shark->IsInWaterArea());
    // Counts 0.02 seconds for each frame. The condition is asked once more at the end, so one that
    // comes true in the last frame still counts.
    const auto waitFor = [&](float seconds, auto&& condition) {
        for (float waited = 0; waited < seconds && !condition(); waited += 0.02f) game.RunFrames(1);
        return condition();
    };
    // He stands 4.5 from the pond's middle, within the shark's notice range of 6, to lure it out.
    ScenePlayer::player->SetPosition(Vector2(1.5f, 0));
    REQUIRE(waitFor(9, [&] { return !shark->swimming; }));
    CHECK_FALSE(shark->hittable);
    CHECK(shark->IsDealDamageOnTouch());
    // He is taken out of the way in mid-leap, so that the shark lands without meeting him.
    ScenePlayer::player->SetPosition(Vector2(-4, 0));
    REQUIRE(waitFor(1, [&] { return shark->attackHitGround; }));
    CHECK_FALSE(shark->IsInWaterArea());
    CHECK(shark->hittable);
    CHECK_FALSE(shark->IsDealDamageOnTouch());

    // Hit, it makes off at once.
    CHECK(shark->TakeDamage(1));
    CHECK_FALSE(shark->attackHitGround);
    // It gets home by taking the pond as its target, in place of the player.
    CHECK(shark->target == shark->waterArea->object);
    REQUIRE(waitFor(60, [&] { return shark->swimming; }));
    // These have to be back at their hunting values once it swims, or it wouldn't come for the
    // player again below.
    CHECK(shark->noticeRange == 6);
    CHECK(shark->runToTargetWeight == 1);
    CHECK_FALSE(shark->CanAttack());

    // Switched off on the ground, it is back in its pond.
    ScenePlayer::player->SetPosition(Vector2(1.5f, 0));
    REQUIRE(waitFor(30, [&] { return shark->attackHitGround; }));
    shark->object->SetActive(false);
    shark->object->SetActive(true);
    game.RunFrames(3);
    CHECK(shark->swimming);
    CHECK(shark->IsInWaterArea());
    CHECK(shark->object->GetLayer() == shark->waterEnemyLayer);
    CHECK(shark->forgetRange == 9);
}

TEST_CASE("What a cat shark drops can be reached, even if it dies in the water") {
    Game game(GameScene("- {use: enemies/shark-pond.template, at: [6, 0]}", "systemCoins: [finds/coin.template]"));
    game.RunSeconds(0.1f);
    const Ref<CatShark> shark = Object::FindAny<CatShark>();
    REQUIRE(shark->IsInWaterArea());
    // Loot of 40 makes for plenty of coins, so that one falling in the wrong place is likely to
    // show.
    shark->lootValue = 40;
    shark->TakeDamage(100);
    game.RunSeconds(3);
    const std::vector<Ref<Coin>> coins = Object::FindAll<Coin>();
    REQUIRE_FALSE(coins.empty());
    for (const Ref<Coin>& each : coins) {
        const Vector2 fromMiddle = Vector2(each->Position()) - Vector2(6, 0);
        // The water counts as an ellipse around (6, 0) that reaches 3.4 sideways and 2.4 up and
        // down. A coin at (9, 2) gives about 1.21 and lies outside, while one at (8, 1) gives
        // about 0.72 and would fail.
        CHECK(Vector2(fromMiddle.x / 3.4f, fromMiddle.y / 2.4f).Length() > 1);
    }
}

TEST_CASE("A cave snake sleeps until light or a blow wakes it, runs about, tires, and sleeps again") {
    Game game(GameScene("- {use: enemies/cave-snake.template, at: [2, 0]}"));
    const Ref<CaveSnake> snake = Object::FindAny<CaveSnake>();
    game.RunSeconds(1);
    // Asleep it has no notice range at all, so a player two units away doesn't wake it.
    CHECK(snake->noticeRange == 0);
    CHECK(snake->Position() == Vector3(2, 0));

    // With him so far off, only the blow can be what wakes it.
    ScenePlayer::player->SetPosition(Vector2(60, 0));
    snake->TakeDamage(1);
    CHECK(snake->running);
    game.RunSeconds(2);
    CHECK(snake->Position() != Vector3(2, 0));
    game.RunSeconds(3.1f);
    // After 5.1 seconds it is tiring but still runs at full speed and keeps its target. Five
    // seconds later both are gone.
    CHECK(snake->fallingAsleep);
    CHECK(snake->runSpeed == 3);
    CHECK(snake->IsNoticedTarget());
    game.RunSeconds(5);
    CHECK_FALSE(snake->running);
    CHECK_FALSE(snake->IsNoticedTarget());
    CHECK(snake->runSpeed == 0);

    // A light close by doesn't let it go to sleep.
    snake->noticeRange = 4;
    // The snake is set three units from him, inside the range of 4 it has just been given.
    snake->SetPosition(ScenePlayer::player->Position() + Vector3(3, 0));
    game.RunFrames(2);
    CHECK(snake->running);
    snake->object->SetActive(false);
    CHECK_FALSE(snake->running);
    snake->object->SetActive(true);
    CHECK(snake->runSpeed == 0);
}
