#include "Game.h"
#include "GameScene.h"
#include "engine/core/Object.h"
#include "engine/input/Input.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

TEST_CASE("Who walks against a gate post gets through the gate, and not round what he wants to use") {
    // A way 1.2 wide between two walls, and a sign beside the upper one
    Game game(GameSceneWithDevices(R"(
- {object: LeftWall, at: [-5, 2], BoxCollider: {size: [8.8, 0.6]}}
- {object: RightWall, at: [5, 2], BoxCollider: {size: [8.8, 0.6]}}
- {object: Sign, at: [0, 4], use: props/sign.template, Sign: {dialog: [sign.town]}}
)"));
    struct Start {
        float x;
        float end;
    };
    for (const Start& start : {Start{-0.8f, 3}, Start{0.8f, 3}, Start{0, 3}, Start{-3, 1.5f}}) {
        CAPTURE(start.x);
        ScenePlayer::player->object->SetPosition(Vector2(start.x, 0));
        game.RunFrames(2);
        Input::InjectKey("keyboard/w", true);
        game.RunSeconds(2);
        Input::InjectKey("keyboard/w", false);
        const Vector3 hero = ScenePlayer::player->Position();
        CHECK((hero.y > 2.4f) == (start.end > 2));
        // Nor does he slide along a wall, or past the sign.
        CHECK(hero.y < 3.9f);
    }
}

TEST_CASE("Who walks along the edge of a forest isn't held up by its steps") {
    // The forest stands on the left, and comes forward by a tile twice.
    Game game(GameSceneWithDevices(R"(
- {object: Forest, at: [-3, 0], BoxCollider: {size: [5, 4]}}
- {object: FirstStep, at: [-2.5, 4], BoxCollider: {size: [6, 4]}}
- {object: SecondStep, at: [-2, 8], BoxCollider: {size: [7, 4]}}
)"));
    ScenePlayer::player->object->SetPosition(Vector2(-0.1f, 0));
    game.RunFrames(2);
    Input::InjectKey("keyboard/w", true);
    game.RunSeconds(4);
    Input::InjectKey("keyboard/w", false);
    CHECK(ScenePlayer::player->Position().y > 9);
}
