/*
 * Rides lifts and a minecart between points of a shaft. Starting one makes its passengers children
 * of the vehicle, changes what they may do, and moves them from point to point until they are set
 * down and released. The cases watch the route, the passengers' place aboard, who may start a
 * lift, and what becomes of them when the ride is cut short. Loops that wait for the end of a ride
 * stop after 1000 frames, so a stuck lift fails instead of hanging.
 */
#include "game/world/ways/Elevator.h"

#include <cmath>

#include "Game.h"
#include "GameScene.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/Minecart.h"

namespace {

// The heights fall from 0 over -6 and -9 to -12. Ledge and Niche lie 3 to either side, so a route
// that includes them isn't a straight drop.
const char* const Shaft = R"(
- {object: Top, at: [0, 0]}
- {object: Ledge, at: [3, -6]}
- {object: Niche, at: [-3, -9]}
- {object: Bottom, at: [0, -12]}
)";

Ref<Object> Hero() { return ScenePlayer::player->object; }
}

TEST_CASE("A lift takes the player down through walls and up again, past all its points") {
    // Rock lies across the shaft, so the ride has to pass through something solid. Call is centred
    // at (0, -7.5), exactly halfway between Ledge and Niche, so the ride also crosses a trigger
    // that calls this same lift.
    Game game(GameScene(Shaft + std::string(R"(
- {use: props/lift.template, Elevator: {topPoint: /Top, midPoints: [/Ledge, /Niche], bottomPoint: /Bottom, bottomFloor: 1}}
- {object: Rock, at: [0, -3], BoxCollider: {size: [20, 1]}}
- {object: Call, layer: Area, at: [0, -7.5], BoxCollider: {size: [2, 2], isTrigger: true}, ElevatorCallTrigger: {elevator: /Lift}}
)")));
    game.RunFrames(2);
    const Ref<Elevator> lift = Object::FindAny<Elevator>();
    const int layer = Hero()->GetLayer();
    int stops = 0;
    lift->OnElevatorStop(Listener<>([&] { ++stops; }));
    std::string way;
    const auto ride = [&] {
        lift->OnInteract();
        // The second use comes during the ride and must not turn or restart it.
        lift->OnInteract();
        CHECK_FALSE(ScenePlayer::playerControl->PlayerDodgeEnabled());
        // A passenger has a parent for as long as he rides, which makes this the sign of arrival.
        // A point is added to the route when it differs from the last one noted.
        for (int i = 0; i < 1000 && lift->currentObjects[0]->Parent(); ++i) {
            if (!way.ends_with(lift->currentPoint->GetName())) way += " " + lift->currentPoint->GetName();
            game.RunFrames(1);
        }
    };
    // He rolls aboard.
    ScenePlayer::playerControl->DodgeRoll({0, 1});
    ride();
    CHECK(way == " Ledge Niche Bottom");
    CHECK(Distance(Hero()->Position(), Vector3(0, -12)) < 0.3f);
    CHECK(ScenePlayer::playerControl->PlayerDodgeEnabled());
    // The 1 is the bottomFloor given in the scene.
    CHECK(ScenePlayer::player->currentEntityLayer == 1);
    way.clear();
    ride();
    CHECK(way == " Niche Ledge Top");
    CHECK(Hero()->GetLayer() == layer);
    // The count covers both rides: the listener is called once in all, not once for each stop.
    CHECK(stops == 1);
}

TEST_CASE("Whoever rides can walk about, but not off the lift") {
    Game game(GameScene(Shaft + std::string("- {use: props/lift.template, Elevator: {topPoint: /Top, bottomPoint: /Bottom}}\n")));
    game.RunFrames(2);
    const Ref<Elevator> lift = Object::FindAny<Elevator>();
    lift->OnInteract();
    for (int i = 0; i < 100; ++i) {
        // The speed is set anew in each frame, as a held stick would do. His place is then taken
        // relative to the lift, which is sinking meanwhile: he must have got away from the middle,
        // but not past the edge.
        Hero()->Get<Body>()->velocity = {6, 0};
        game.RunFrames(1);
    }
    const Vector3 place = Hero()->Position() - lift->Position();
    CHECK(place.x > 0.5f);
    CHECK(place.x < 1.6f);
    CHECK(std::abs(place.y) < 0.5f);
}

TEST_CASE("Who rides along finds a place beside the player, wherever he stands") {
    Game game(GameScene(Shaft + std::string(R"(
- {use: props/lift.template, Elevator: {topPoint: /Top, bottomPoint: /Bottom}}
- {object: Friend, at: [0.9, 0.3]}
)")));
    game.RunFrames(2);
    const Ref<Object> rider = Object::Find("Friend");
    // The two stand about 0.11 apart, close to one edge. The lift has to move them to more than
    // 0.7 apart, though there is little room on that side.
    Hero()->SetPosition(Vector2(1, 0.35f));
    game.RunFrames(2);
    Object::FindAny<Elevator>()->ActivateElevator({Hero(), rider});
    game.RunSeconds(2);
    CHECK(Distance(Hero()->Position(), rider->Position()) > 0.7f);
}

TEST_CASE("Nobody starts a lift from beside it, to hang in the air") {
    Game game(GameScene(Shaft + std::string("- {use: props/lift.template, Elevator: {topPoint: /Top, bottomPoint: /Bottom}}\n")));
    const Ref<Elevator> lift = Object::FindAny<Elevator>();
    // The middle and a place near a corner count as aboard. Standing 1.5 below, 1.3 above or 1.8
    // to the right does not.
    const std::pair<Vector2, bool> places[]{{{0, 0}, true}, {{1.1f, -0.7f}, true}, {{0, -1.5f}, false}, {{0, 1.3f}, false}, {{1.8f, 0}, false}};
    for (const auto& [place, isAboard] : places) {
        CAPTURE(place.x);
        CAPTURE(place.y);
        Hero()->SetPosition(place);
        game.RunFrames(3);
        CHECK(lift->CanBeUsed() == isAboard);
    }
}

TEST_CASE("A lift that is switched off or goes on the way leaves nobody in the shaft, and stands still with time") {
    Game game(GameScene(Shaft + std::string("- {use: props/lift.template, Elevator: {topPoint: /Top, bottomPoint: /Bottom}}\n")));
    game.RunFrames(2);
    const Ref<Elevator> lift = Object::FindAny<Elevator>();
    lift->OnInteract();
    game.RunSeconds(1);
    const Vector3 place = lift->Position();
    CHECK(place.y < -0.5f);
    {
        // No time passes until the end of this block, so the lift must not move. A pitch worked
        // out by dividing by the frame's time would stop being finite here.
        TimeHold hold;
        hold.Hold();
        game.RunFrames(5);
        CHECK(lift->Position() == place);
        CHECK(std::isfinite(lift->loopSource->pitch));
    }
    SUBCASE("switched off") { lift->object->SetActive(false); }
    SUBCASE("gone") { lift->object->Destroy(); }
    // The player is a child of the lift during the ride and would go with it if he weren't
    // released first. He is put at the bottom, not where the lift was, with his roll and his usual
    // physical layer restored.
    game.RunFrames(2);
    REQUIRE(ScenePlayer::player);
    CHECK(Hero()->IsActiveInScene());
    CHECK(Distance(Hero()->Position(), Vector3(0, -12)) < 0.3f);
    CHECK(ScenePlayer::playerControl->PlayerDodgeEnabled());
    CHECK_FALSE(ScenePlayer::player->usingCustomPhysicalLayer);
}

TEST_CASE("A minecart shuts its doors, rolls, lets the player out and waits until he has stepped away") {
    Game game(GameScene(Shaft + std::string(R"(
- {use: props/rail-cart.template, Minecart: {topPoint: /Top, midPoints: [/Ledge], bottomPoint: /Bottom}}
- {object: Call, layer: Area, at: [20, 0], BoxCollider: {isTrigger: true}, ElevatorCallTrigger: {elevator: /RailCart, toBottom: false, makeHorizontal: true}}
)")));
    game.RunFrames(2);
    const Ref<Minecart> cart = Object::FindAny<Minecart>();
    cart->OnInteract();
    // The doors take this long at least: the player is already held, but the cart hasn't left.
    game.RunSeconds(1.4f);
    CHECK(cart->Position() == Vector3(0, 0));
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    for (int i = 0; i < 1000 && Hero()->Parent(); ++i) game.RunFrames(1);
    CHECK(cart->Position() == Vector3(0, -12));
    // He is let off the cart before he gets control back, which takes between 0.8 and 1.1 seconds
    // more.
    game.RunSeconds(0.8f);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    game.RunSeconds(0.3f);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(cart->CanActivate());
    // Until he moves away the cart can't be started again. This place lies in the Call area, so
    // the same step also brings the cart to the top at once and turns it horizontal.
    Hero()->SetPosition(Vector2(20, 0));
    game.RunFrames(3);
    CHECK(cart->CanActivate());
    CHECK(cart->Position() == Vector3(0, 0));
    CHECK_FALSE(cart->isVertical);
}
