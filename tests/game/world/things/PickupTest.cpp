/*
 * Checks when a coin can be taken and how a thrown thing bounces. Coins can't be collected right
 * after they appear or while they are in the air, so the tests try too early first and then again
 * later. Bouncy moves the sprite child up and down, reports each touch of the ground and one end,
 * and keeps the thing on another physics layer meanwhile.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/PlayerGear.h"
#include "game/world/things/Bouncy.h"
#include "game/world/things/Coin.h"

TEST_CASE("A coin is taken once it has been seen and has come down") {
    Game game(GameScene("- {use: finds/silver-coin.template, at: [5, 0]}"));
    game.RunFrames(1);
    const int money = PlayerGear::money;
    const Ref<Coin> coin = Object::FindAny<Coin>();
    coin->CollectIfAble();
    CHECK(coin);
    game.RunSeconds(0.6f);
    // By now the coin is old enough, so it is lifted to a height of 2 to make the air the only
    // reason for a refusal.
    coin->Get<Bouncy>()->SetNewStartParameters(2, 0);
    game.RunFrames(1);
    coin->CollectIfAble();
    CHECK(coin);
    game.RunSeconds(2);
    coin->CollectIfAble();
    CHECK_FALSE(coin);
    CHECK(PlayerGear::money == money + 5);
}

TEST_CASE("The player takes what he walks over") {
    Game game(GameScene("- {use: finds/coin.template, at: [2, 0]}"));
    const Ref<Object> player = Object::Find("Player");
    game.RunSeconds(1);
    for (int i = 0; i < 30; ++i) {
        // The velocity is set before each frame so that he keeps walking whatever slows him.
        player->Get<Body>()->velocity = {4, 0};
        game.RunFrames(1);
    }
    CHECK_FALSE(Object::FindAny<Coin>());
}

TEST_CASE("The player doesn't push coins along that he reached too early") {
    // At 0.7 the player is there before the coin may be taken. It must be collected later without
    // running ahead of him.
    Game game(GameScene("- {use: finds/coin.template, at: [0.7, 0]}"));
    const Ref<Body> player = Object::Find("Player")->Get<Body>();
    for (int i = 0; i < 60; ++i) {
        player->velocity = {4, 0};
        game.RunFrames(1);
    }
    CHECK_FALSE(Object::FindAny<Coin>());
}

TEST_CASE("A thrown thing bounces lower each time, passes the player while high, and rests") {
    Game game(R"(
- {object: Shard, layer: Pickup, Body: {}, Bouncy: {gravity: 0.4}, children: [{object: Sprite, tag: MainSprite}]}
)");
    const Ref<Bouncy> shard = Object::FindAny<Bouncy>();
    shard->SetNewStartParameters(0.8f, 5);
    game.RunFrames(2);
    const Ref<Object> sprite = Object::Find("Sprite");
    // The last entry is the highest point of the flight under way. Each bounce adds a new 0 for
    // the next flight.
    std::vector<float> peaks{0};
    int ends = 0;
    shard->AddBounceListener({&*shard, [&] { peaks.push_back(0); }});
    shard->AddBounceEndListener({&*shard, [&] { ++ends; }});
    CHECK(shard->usingCustomPhysicalLayer);
    for (int i = 0; i < 400; ++i) {
        game.RunFrames(1, 0.01f);
        peaks.back() = std::max(peaks.back(), sprite->LocalPosition().y);
    }
    REQUIRE(peaks.size() > 3);
    // The peak is the start height plus v * v / 2g. A speed of 5 and a fall of 20 give 0.8 + 0.625
    // = 1.425.
    CHECK(peaks[0] == doctest::Approx(0.8f + 25.0f / 40).epsilon(0.1));
    for (size_t i = 1; i < peaks.size(); ++i) CHECK(peaks[i] < peaks[i - 1]);
    CHECK(ends == 1);
    CHECK_FALSE(shard->bouncing);
    CHECK_FALSE(shard->usingCustomPhysicalLayer);
    CHECK(sprite->LocalPosition().y == 0);
}

TEST_CASE("A pause at the moment when a thing touches the ground doesn't end its bouncing") {
    Game game("- {object: Shard, layer: Pickup, Body: {}, Bouncy: {gravity: 0.4}, children: [{object: Sprite, tag: MainSprite}]}\n");
    const Ref<Bouncy> shard = Object::FindAny<Bouncy>();
    shard->SetNewStartParameters(0.8f, 5);
    int bounces = 0;
    shard->AddBounceListener({&*shard, [&] { ++bounces; }});
    // Stops in the very frame of the first bounce, when the sprite is at the ground.
    for (int i = 0; i < 400 && bounces == 0; ++i) game.RunFrames(1, 0.01f);
    TimeHold hold;
    hold.Hold();
    // With time held the thing doesn't rise from the ground, which must count neither as another
    // bounce nor as coming to rest.
    game.RunFrames(3);
    CHECK(bounces == 1);
    CHECK(shard->bouncing);
}
