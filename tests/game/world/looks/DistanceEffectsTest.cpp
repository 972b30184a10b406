/*
 * Checks looks that depend on how near the player is, and sprites that fade over time. The player
 * is put at set distances from scenery at the origin, and after two frames colour, scale, size and
 * position are compared with worked values. Fading by time is started by calls and checked partway
 * and after its end.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/looks/FadeSprites.h"

TEST_CASE("Scenery fades, grows and trembles as the player comes near") {
    Game game(GameScene(R"(
- {object: Leaves, SpriteRenderer: {sprite: props/bush, color: [1, 1, 1, 0.5]}, FadeWithDistance: {}}
- {object: Stone, SpriteRenderer: {sprite: props/rock}, ScaleWithDistance: {minScale: 1, maxScale: 3, scaleY: false}}
- {object: Board, SpriteRenderer: {sprite: props/sign, mode: Sliced, size: [2, 5]}, ScaleWithDistance: {maxScale: 4, scaleY: false}}
- {object: Rock, at: [0, 0, 3], SpriteRenderer: {sprite: props/rock}, ShakeWithDistance: {maxDistance: 9, maxShake: 0.5}}
)"));
    struct Case {
        float distance, alpha, width, boardWidth;
    };
    // At 7.5 a quarter of the effect is left: alpha 0.25 * 0.5 = 0.125, Stone's width 1 + 0.25 *
    // (3 - 1) = 1.5, Board's width 0.25 * 4 = 1. Near by, Leaves get back their own 0.5, not 1.
    for (const Case& each : {Case{0, 0.5f, 3, 4}, Case{7.5f, 0.125f, 1.5f, 1}, Case{20, 0, 1, 0}}) {
        CAPTURE(each.distance);
        ScenePlayer::player->SetPosition(Vector2(each.distance, 0));
        game.RunFrames(2);
        CHECK(Object::Find("Leaves")->Get<SpriteRenderer>()->color.a == doctest::Approx(each.alpha));
        CHECK(Object::Find("Stone")->Scale() == Vector3(each.width, 1, 1));
        CHECK(Object::Find("Board")->Scale() == Vector3(1, 1, 1));
        // A sliced sprite changes its size and not its scale. The new width replaces the 2 it
        // began with, and the height stays.
        CHECK(Object::Find("Board")->Get<SpriteRenderer>()->size == Vector2(each.boardWidth, 5));
        const Vector3 rock = Object::Find("Rock")->Position();
        CHECK(rock.z == 3);
        CHECK(Vector2(rock).Length() <= 0.5f);
        // Beyond maxDistance, Rock has to lie exactly in its place again, not where the last shake
        // left it.
        CHECK((Vector2(rock).Length() > 0) == (each.distance < 9));
    }
}

TEST_CASE("Where near ends and far begins at once, scenery is seen or it isn't") {
    Game game(GameScene("- {object: Leaves, SpriteRenderer: {sprite: props/bush}, FadeWithDistance: {minDistance: 5, maxDistance: 5}}"));
    // With both limits at 5 there is no range to divide by. Exactly 5 still counts as near.
    for (const auto& [distance, alpha] : {std::pair(4.0f, 1.0f), std::pair(5.0f, 1.0f), std::pair(6.0f, 0.0f)}) {
        ScenePlayer::player->SetPosition(Vector2(distance, 0));
        game.RunFrames(2);
        CHECK(Object::Find("Leaves")->Get<SpriteRenderer>()->color.a == alpha);
    }
}

TEST_CASE("Sprites that have faded out stay, if they are to come back") {
    Game game("- {object: Ray, SpriteRenderer: {sprite: effects/glow, color: [1, 1, 1, 0.5]}, FadeSprites: {fadeInOnStart: false, destroyOnFadeOut: false}}");
    const Ref<FadeSprites> ray = Object::FindAny<FadeSprites>();
    const auto alpha = [&] { return ray->Get<SpriteRenderer>()->color.a; };
    ray->FadeOut();
    game.RunSeconds(0.5f);
    CHECK(alpha() == doctest::Approx(0.25f).epsilon(0.05));
    game.RunSeconds(1);
    CHECK(alpha() == 0);
    CHECK(ray->fadeState == 0);
    ray->FadeIn();
    game.RunSeconds(2);
    // FadeIn goes back to the alpha the sprite had at first, not to 1.
    CHECK(alpha() == 0.5f);
}
