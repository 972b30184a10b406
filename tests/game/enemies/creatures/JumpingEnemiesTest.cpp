/*
 * Follows two enemies through noticing, losing and noticing again, by moving the player or the
 * prey and letting fixed times pass. The times lie a little below or above the delays under test,
 * so a change of those delays in the enemies or their templates can break a check here.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/ShadowBlob.h"
#include "game/enemies/creatures/TutorialJumpingEnemy.h"

TEST_CASE("A shadow blob rises for who walks into its area, sinks once it has lost him, and rises again") {
    Game game(GameScene("- {use: enemies/shadow-blob.template, at: [4, 0]}"));
    const Ref<Object> player = ScenePlayer::player->object;
    const Ref<ShadowBlob> blob = Object::FindAny<ShadowBlob>();
    game.RunSeconds(1);
    // It has noticed him, and stays where it is.
    CHECK(blob->IsNoticedTarget());
    CHECK_FALSE(blob->isAppeared);
    CHECK_FALSE(blob->hittable);
    CHECK_FALSE(blob->collider->IsEnabled());
    CHECK_FALSE(blob->TakeDamage(1));

    player->SetPosition(Vector2(1.3f, 0));
    // The player is now 2.7 away from the blob instead of 4. It appears first and can be hit a
    // little later, so the two are checked at separate times.
    game.RunSeconds(0.4f);
    CHECK(blob->isAppeared);
    CHECK_FALSE(Object::FindAny<ShadowBlobTrigger>());
    game.RunSeconds(0.3f);
    CHECK(blob->hittable);
    CHECK(blob->attackCooling);

    // Lost for less than a second: it stays up.
    const auto isUpAfter = [&](float distance, float seconds) {
        player->SetPosition(blob->Position() + Vector3(distance, 0));
        game.RunSeconds(seconds);
        return blob->isAppeared;
    };
    CHECK(isUpAfter(20, 0.8f));
    // Coming back has to stop the count: if the 0.8 seconds from before ran on, it would sink
    // during these 1.2.
    CHECK(isUpAfter(4, 1.2f));
    CHECK_FALSE(isUpAfter(20, 1.2f));
    game.RunSeconds(0.5f);
    CHECK_FALSE(blob->hittable);
    // A distance of 4 left it in the ground at the start, but now it is enough to bring it up
    // again.
    CHECK(isUpAfter(4, 0.1f));

    // Switched off it is back in the ground, until it notices him anew.
    game.RunSeconds(0.6f);
    blob->object->SetActive(false);
    CHECK_FALSE(blob->hittable);
    blob->object->SetActive(true);
    game.RunSeconds(0.7f);
    CHECK(blob->hittable);
}

TEST_CASE("A toad eats a squirrel, and hunts the player after it was out of sight") {
    // The far squirrel comes first in the scene, so a toad that took the first one found would
    // choose wrongly. It has to pick the one at 5, which is 2 away from it.
    Game game(GameScene(R"(
- {object: FarSquirrel, tag: Squirrel, at: [30, 0]}
- {use: enemies/marsh-toad.template, at: [3, 0]}
- {object: Squirrel, tag: Squirrel, at: [5, 0], layer: Enemy, CircleCollider: {isTrigger: true, radius: 0.2}})"));
    game.RunFrames(2);
    const Ref<TutorialJumpingEnemy> toad = Object::FindAny<TutorialJumpingEnemy>();
    const Ref<Object> squirrel = Object::Find("Squirrel");
    CHECK(toad->target == squirrel);
    game.RunSeconds(1.5f);
    CHECK(toad->Position().x > 3.05f);
    squirrel->SetPosition(toad->Position());
    game.RunSeconds(0.1f);
    CHECK_FALSE(squirrel);
    game.RunSeconds(0.5f);
    CHECK_FALSE(toad->IsNoticedTarget());

    toad->object->SetActive(false);
    toad->object->SetActive(true);
    game.RunSeconds(0.1f);
    // Being switched on doesn't make it notice the player right away. After it has been set to 2.8
    // it picks him as its target and gets to the left of x = 2.
    CHECK_FALSE(toad->IsNoticedTarget());
    toad->SetPosition(Vector2(2.8f, 0));
    game.RunSeconds(0.8f);
    CHECK(toad->target == ScenePlayer::player->object);
    CHECK(toad->Position().x < 2);
}
