/*
 * Pushes an NPC off his place and checks when he returns to it. Every run first holds a key until
 * the player has shoved the cook along the passage, then moves the player near or far. The cook
 * goes back only out of sight, and not if he has since been placed elsewhere or walked there
 * himself.
 */
#include "../People.h"
#include "engine/input/Input.h"
#include "game/core/scene/SceneCamera.h"

TEST_CASE("Somebody who was pushed aside is at his place again when the player comes back") {
    // In a passage so narrow that one can't go round him.
    Game game(GameSceneWithDevices(R"(
- {object: Cook, use: people/villager.template, at: [1.5, 0]}
- {object: UpperWall, at: [5, 0.8], BoxCollider: {size: [20, 0.6]}}
- {object: LowerWall, at: [5, -1], BoxCollider: {size: [20, 0.6]}}
)"));
    game.RunSeconds(0.5f);
    const Ref<NPC> cook = Object::FindAny<NPC>();
    // The camera jumps along, so the cook is in or out of view at once.
    const auto go = [&game](const Vector3& place) {
        ScenePlayer::player->SetPosition(place);
        SceneCamera::InstantJumpCameraToPlayer();
        game.RunSeconds(0.3f);
    };
    Input::InjectKey("keyboard/d", true);
    game.RunSeconds(4);
    Input::InjectKey("keyboard/d", false);
    game.RunSeconds(0.5f);
    // Without a real push from x 1.5 the subcases would prove nothing.
    REQUIRE(cook->Position().x > 2.5f);
    const auto isAt = [&cook](const Vector3& place) { return Distance(cook->Position(), place) < 0.2f; };

    SUBCASE("whom nobody has moved since") {
        // Not before his eyes.
        go({0, 0});
        CHECK(cook->Position().x > 2.5f);
        go({60, 0});
        CHECK(isAt({1.5f, 0}));
    }
    SUBCASE("unless a scene has put him elsewhere") {
        cook->SetPosition(Vector3(-4, 2));
        game.RunSeconds(0.2f);
        go({60, 0});
        CHECK(isAt({-4, 2}));
    }
    SUBCASE("unless a scene has put him elsewhere where nobody looks") {
        go({60, 0});
        // He is moved while out of view, and the tiny frame checks that the new place is kept even
        // if no physics step has seen it yet.
        cook->SetPosition(Vector3(-60, 0));
        // Shorter than a physics step
        game.RunFrames(1, 0.001f);
        game.RunSeconds(0.2f);
        CHECK(isAt({-60, 0}));
    }
    SUBCASE("unless he has walked away himself") {
        cook->Move(1, 0);
        game.RunSeconds(2);
        cook->StopMoving();
        const Vector3 stop = cook->Position();
        go({60, 0});
        CHECK(isAt(stop));
    }
}
