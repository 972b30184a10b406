/*
 * Lets the hero jump down to a landing place and checks him before, during and after the fall.
 * While he falls, his movement, body, shadow and sorting layer are changed, so the tests note the
 * usual values first and compare them after the landing. Two further tests disturb the fall, by a
 * change of floor and by the loss of the landing place.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

TEST_CASE("He jumps off a ledge, falls past everything and stands on his feet again") {
    for (const bool quick : {false, true}) {
        CAPTURE(quick);
        // The wall lies between the start at 0 and the landing at -6, so he gets down only if it
        // doesn't stop him.
        Game game(GameScene("- {object: Landing, at: [0, -6]}\n- {object: Wall, at: [0, -3], BoxCollider: {size: [4, 1]}}\n- {object: Sky}"));
        game.RunFrames(3);
        PlayerControl& hero = *ScenePlayer::playerControl;
        const float drag = hero.myBody->drag, shadowPlace = hero.shadowObject->LocalPosition().y;
        const std::string layer = hero.GetRenderer()->sortingLayer.GetName();
        int landed = 0;
        hero.jumpDownEndEvent.Add(&hero, [&] { ++landed; });
        hero.SetJumpDownParallax(Object::Find("Sky"));
        hero.JumpDown(Object::Find("Landing"), quick);

        float highest = 0;
        // He rises before he falls, and the top of that arc is looked for in the first ten frames.
        for (int i = 0; i < 10; ++i) {
            game.RunFrames(1);
            highest = std::max(highest, hero.Position().y);
        }
        CHECK(highest > (quick ? 0.4f : 1));
        CHECK(highest < 2.5f);
        // The shadow waits at the landing place from the start, at its usual distance from his
        // feet, while he is still in the air.
        CHECK(hero.shadowObject->Position().y == doctest::Approx(-6 + shadowPlace).epsilon(0.1));
        CHECK(hero.GetRenderer()->sortingLayer.GetName() == "UpperLevel");
        CHECK(Object::Find("Sky")->Parent() == hero.object);
        CHECK_FALSE(hero.CanMove());
        // Nobody hits him there, nor pushes him beside his landing.
        CHECK_FALSE(hero.playerScript->TakeDamage(1));
        hero.playerScript->KnockBack({500, 0, 0});

        game.RunSeconds(2);
        CHECK(landed == 1);
        // An exact comparison: a trace of the sideways push given in the air would show in x.
        CHECK(hero.Position() == Vector3(0, -6));
        CHECK(hero.CanMove());
        CHECK(hero.myBody->drag == drag);
        CHECK(hero.shadowObject->LocalPosition().y == doctest::Approx(shadowPlace));
        CHECK(hero.GetRenderer()->sortingLayer.GetName() == layer);
        CHECK_FALSE(hero.Get<Collider>()->isTrigger);
        CHECK_FALSE(Object::Find("Sky")->Parent());
    }
}

TEST_CASE("Who changes the floor while he falls finds him there when he has landed") {
    Game game(GameScene("- {object: Landing, at: [0, -6]}"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    hero.JumpDown(Object::Find("Landing"), true);
    game.RunFrames(3);
    // The new floor is noted but must not show yet, as he is drawn on the upper level until he
    // lands. Afterwards it has to win over the layer he had before the jump.
    hero.playerScript->ChangeLayer(1);
    CHECK(hero.GetRenderer()->sortingLayer.GetName() == "UpperLevel");
    game.RunSeconds(2);
    CHECK(hero.GetRenderer()->sortingLayer.GetName() == "Default 2");
}

TEST_CASE("He lands even when the place he was to land on is gone") {
    // So deep a landing keeps him in the air when the place is destroyed five frames later.
    Game game(GameScene("- {object: Landing, at: [0, -60]}"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    hero.JumpDown(Object::Find("Landing"), false);
    game.RunFrames(5);
    Object::Find("Landing")->Destroy();
    game.RunFrames(2);
    // Losing the place ends the fall within two frames, with control given back and gravity off,
    // or he would fall on without an end.
    CHECK(hero.CanMove());
    CHECK(hero.myBody->gravityScale == 0);
}
