/*
 * Plays three country set pieces in small scenes written out as text: a guiding squirrel, a
 * crossing train and a calming clearing. Each case builds its own Game, moves the player or lets
 * time pass, and then reads the state of the objects. A moved player needs frames afterwards
 * before a trigger can react, so moving and running belong together.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"
#include "game/story/country/SurrealTrain.h"
#include "game/story/country/TutorialSquirrel.h"

namespace {

void PutPlayer(Game& game, float x, float y = 0) {
    ScenePlayer::player->object->SetPosition(Vector2(x, y));
    // Three frames let the trigger areas notice the new place before the caller moves him on;
    // without them a visit to South or North would leave no trace.
    game.RunFrames(3);
}
}

TEST_CASE("A squirrel runs ahead as fast as time goes, however many frames that takes") {
    for (const float frame : {0.01f, 0.04f}) {
        Game game(GameScene("- {use: props/guiding-squirrel.template, at: [-5, 3]}"));
        game.RunFrames(1, frame);
        const Ref<TutorialSquirrel> squirrel = Object::FindAny<TutorialSquirrel>();
        CHECK(squirrel->isMoving);
        const float start = squirrel->Position().x;
        // At 0.01 s this is 40 frames and at 0.04 s it is 10; both should cover 0.09 * 60 * 0.4 =
        // 2.16 units, with about 0.3 allowed either way by epsilon.
        game.RunFrames(static_cast<int>(0.4f / frame), frame);
        CHECK(squirrel->Position().x - start == doctest::Approx(0.09f * 60 * 0.4f).epsilon(0.1));
        game.RunFrames(static_cast<int>(2 / frame), frame);
        // It waits just ahead of him.
        CHECK(squirrel->Position().x > 0);
        CHECK(squirrel->Position().x < 0.5f);
        CHECK_FALSE(squirrel->isMoving);
    }
}

TEST_CASE("The surreal train goes through whoever comes from the north, and lets him go after seventeen seconds") {
    Game game(GameScene(R"(
- {object: Train, at: [0, 3], SpriteRenderer: {sprite: props/crate}}
- {object: South, layer: Area, at: [0, -20], BoxCollider: {isTrigger: true, size: [4, 4]}, PlayerAreaCheck: {}}
- {object: North, layer: Area, at: [0, 20], BoxCollider: {isTrigger: true, size: [4, 4]}, PlayerAreaCheck: {}}
- {object: Crossing, layer: Area, at: [10, 0], BoxCollider: {isTrigger: true, size: [4, 4]}, SurrealTrain: {train: ../Train, southTrigger: ../South, northTrigger: ../North}})"));
    game.RunFrames(3);
    const Ref<SurrealTrain> train = Object::FindAny<SurrealTrain>();
    // Coming from the south has to leave the train unperformed; the same object is then tried from
    // the north.
    PutPlayer(game, 0, -20);
    PutPlayer(game, 10);
    CHECK_FALSE(train->HasPerformed());
    PutPlayer(game, 0, 20);
    PutPlayer(game, 10);
    CHECK(train->HasPerformed());
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    // Control has to return between about 16.5 and 17.5 seconds after the start, which brackets
    // the seventeen.
    game.RunSeconds(16.5f);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    game.RunSeconds(1);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(Object::Find("Train"));
}

TEST_CASE("A clearing calms everybody, and some things wait for a third death") {
    Game game(GameScene(R"(
- {use: enemies/slime.template, at: [2, 0], JumpingEnemy: {noticeRange: 9}}
- {object: Calm, layer: Area, at: [0, 12], CircleCollider: {isTrigger: true, radius: 2}, BigSwordClearingDisableEnemies: {}}
- {object: Early}
- {object: Late}
- {object: Deaths, SpawnWithDeathCount: {objects: [{deathsToSpawn: 0, obj: ../Early}, {deathsToSpawn: 3, obj: ../Late}]}})"));
    game.RunSeconds(0.3f);
    CHECK(Object::Find("Early"));
    CHECK_FALSE(Object::Find("Late"));
    const Ref<Enemy> slime = Object::FindAny<Enemy>();
    REQUIRE(slime->IsNoticedTarget());
    // Moved away from (2, 0) so that the last check means something: the way back is about 5.8
    // units, and the slime has two frames for it.
    slime->SetPosition(Vector2(5, 5));
    ScenePlayer::player->object->SetPosition(Vector2(0, 12));
    game.RunFrames(2);
    CHECK_FALSE(slime->IsNoticedTarget());
    CHECK(Distance(slime->Position(), {2, 0, 0}) < 0.3f);
}
