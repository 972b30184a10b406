/*
 * Starts a squirrel in two ways, by coming near and by a hit, and expects it to vanish at the
 * hedge hole either way.
 */
#include "game/save/StoryValues.h"
#include "game/world/scenery/RunSquirrel.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

TEST_CASE("A squirrel sits until the player is near, and is gone through the hedge") {
    Game game(GameScene(R"(
- {use: props/squirrel.template, at: [10, 0]}
- {use: props/hedge-hole.template, at: [18, 0]}
)"));
    game.RunSeconds(1);
    const Ref<RunSquirrel> squirrel = Object::FindAny<RunSquirrel>();
    CHECK(squirrel->Position().x == 10);
    SUBCASE("seen") { ScenePlayer::player->SetPosition(Vector2(7, 0)); }
    SUBCASE("hit while it runs, it is faster and remembers") {
        squirrel->SetRun(true);
        CHECK(squirrel->TakeDamage(1));
        game.RunSeconds(0.5f);
        // From 10 to 14 in half a second is a speed of about 8.
        CHECK(squirrel->Position().x == doctest::Approx(14).epsilon(0.03));
        CHECK(Story::attackedSquirrel);
    }
    // Both subcases run this ending, each in a fresh game.
    game.RunSeconds(2);
    CHECK_FALSE(squirrel);
}
