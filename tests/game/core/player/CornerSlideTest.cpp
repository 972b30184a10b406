/*
 * Walks the hero into walls, steps and people with an injected key and judges by his final place
 * whether he was led round them. The tests differ in what stands in the way, and the expected
 * places follow from the edges of the colliders. Keys stay down until they are released, so each
 * walk ends with a release before the next one can start.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Object.h"
#include "engine/data/Template.h"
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
        // The end is merely compared with 2: 3 stands for having come through, 1.5 for being held
        // up.
        float x;
        float end;
    };
    // The inner edges of the walls lie at -5 + 4.4 = -0.6 and 5 - 4.4 = 0.6. Starting at 0.8 he is
    // 0.2 beside the gap and is led in, but from -3 he must stay before the wall.
    for (const Start& start : {Start{-0.8f, 3}, Start{0.8f, 3}, Start{0, 3}, Start{-3, 1.5f}}) {
        CAPTURE(start.x);
        ScenePlayer::player->object->SetPosition(Vector2(start.x, 0));
        game.RunFrames(2);
        Input::InjectKey("keyboard/w", true);
        game.RunSeconds(2);
        Input::InjectKey("keyboard/w", false);
        const Vector3 hero = ScenePlayer::player->Position();
        // The walls end at 2.3, so beyond 2.4 he has left the gate behind.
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
    // The right edges of the three boxes lie at -0.5, 0.5 and 1.5, so from -0.1 he has to be
    // shifted sideways at both steps.
    ScenePlayer::player->object->SetPosition(Vector2(-0.1f, 0));
    game.RunFrames(2);
    Input::InjectKey("keyboard/w", true);
    game.RunSeconds(4);
    Input::InjectKey("keyboard/w", false);
    CHECK(ScenePlayer::player->Position().y > 9);
}

TEST_CASE("Who keeps walking against somebody goes round him, and pushes only those who complain about it") {
    Game game(GameSceneWithDevices("- {object: Cook, use: people/villager.template, at: [0, 2]}\n"));
    const Ref<Object> cook = Object::Find("Cook");
    const auto walk = [&game](std::initializer_list<const char*> keys, Vector2 from) {
        ScenePlayer::player->object->SetPosition(from);
        game.RunFrames(2);
        for (const char* key : keys) Input::InjectKey(key, true);
        game.RunSeconds(2);
        for (const char* key : keys) Input::InjectKey(key, false);
    };
    SUBCASE("straight") {
        walk({"keyboard/w"}, {0, 0});
        CHECK(ScenePlayer::player->Position().y > 4);
        CHECK(cook->Position().y < 2.5f);
    }
    SUBCASE("aslant") {
        // From here the cook lies 1.5 to the right and 1.5 up, exactly where the two keys lead.
        walk({"keyboard/w", "keyboard/d"}, {-1.5f, 0.5f});
        CHECK(ScenePlayer::player->Position().y > 3.5f);
        CHECK(cook->Position().y < 2.5f);
    }
    SUBCASE("on purpose") {
        // With this template added to the cook, the same straight walk has to move him and leave
        // the hero behind him.
        Instantiate(Template::Load("people/pushed-around.template"), cook);
        walk({"keyboard/w"}, {0, 0});
        CHECK(ScenePlayer::player->Position().y < cook->Position().y);
        CHECK(cook->Position().y > 2.5f);
    }
}
