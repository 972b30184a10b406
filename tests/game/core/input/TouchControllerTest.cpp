/*
 * Plays fingers on a touch screen and checks whether the game takes them for a tap, a roll or a
 * push of the stick. TouchGame counts taps and rolls through the game's events and moves a finger
 * one frame at a time, so the distance per frame sets the speed. Tests that care about exact times
 * report device events with their own clock instead. Distances are in pixels, with y growing
 * upwards. The limits between the gestures are pinned down by pairs of cases just below and just
 * above them.
 */
#include "game/core/entities/Hittable.h"
#include "game/core/input/TouchController.h"

#include "../../characters/People.h"
#include "engine/core/Clock.h"
#include "engine/graphics/Camera.h"
#include "engine/input/DeviceEvent.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"

namespace {
using Phase = Touch::Phase;

/// The screen is 1000 pixels high unless a test wants another one: then ten of them are a percent.
class TouchGame : public Game {
public:
    int taps = 0;
    int rolls = 0;

    explicit TouchGame(int height = 1000) : Game(GameSceneWithDevices(), {.width = 1600, .height = height}) {
        Surroundings::interactEvent.Add(Listener<>([this] { ++taps; }));
        SceneEvents::playerRollEvent.Add(Listener<>([this] { ++rolls; }));
        // Gives the scene a few frames to start before the first finger comes down.
        RunFrames(3);
    }
    // The events outlive the game and their listeners point to this object, so they are cleared
    // here. That removes all listeners, so two such games can't exist side by side.
    ~TouchGame() {
        Surroundings::interactEvent.Clear();
        SceneEvents::playerRollEvent.Clear();
    }

    void Move(Phase phase, Vector2 position, int finger = 1) {
        Input::InjectTouch(finger, phase, position);
        RunFrames(1);
    }
    static Vector2 Stick() { return {VirtualInput::GetAxis("Horizontal"), VirtualInput::GetAxis("Vertical")}; }
};
}

TEST_CASE("A short touch that stays in its place is a tap") {
    struct Case {
        float seconds, distance;
        int taps;
    };
    // The distance must stay below 20 pixels, two percent of the height. The time limit lies
    // between 0.48 and 0.54 seconds.
    for (const Case& each : {Case{0.3f, 19, 1}, Case{0.3f, 20, 0}, Case{0.48f, 0, 1}, Case{0.54f, 0, 0}}) {
        CAPTURE(each.seconds);
        CAPTURE(each.distance);
        TouchGame game;
        game.Move(Phase::Began, {500, 400});
        game.Move(Phase::Moved, {500 + each.distance, 400});
        // The two moves above have already taken a frame each, 0.04 seconds together, so the
        // finger is lifted after exactly the seconds of the case.
        game.RunSeconds(each.seconds - 0.04f);
        game.Move(Phase::Ended, {500 + each.distance, 400});
        CHECK(game.taps == each.taps);
    }
}

TEST_CASE("Who is near and tapped on is spoken to, wherever the player looks") {
    Game game(GameSceneWithDevices(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Miller, at: [0, 1.7], NPC: {useNoticeEffect: false}}
- {object: Carter, at: [1, 1.4], NPC: {useNoticeEffect: false}}
- {object: Baker, at: [0.5, -1], NPC: {useNoticeEffect: false}}
- {object: Smith, at: [4, 0], NPC: {useNoticeEffect: false}}
)"));
    Write(
        "npc.Miller.dialogPoint.1.1 = Up here.\nnpc.Baker.dialogPoint.1.1 = Down here.\nnpc.Smith.dialogPoint.1.1 = Over here.\n"
        "npc.Carter.dialogPoint.1.1 = Behind him.");
    game.RunFrames(3);
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Left);
    const auto tap = [&](const char* person) {
        // Aims 0.7 above the position of the person, and turns that place into pixels, as fingers
        // are given on the screen.
        const Vector2 place(SceneCamera::mainCamera->WorldToScreen(Object::Find(person)->Position() + Vector3(0, 0.7f, 0)));
        Input::InjectTouch(1, Phase::Began, place);
        game.RunFrames(1);
        Input::InjectTouch(1, Phase::Ended, place);
        game.RunFrames(1);
    };
    // Smith is too far away. The tap must neither start a talk nor turn the hero, who still looks
    // left.
    tap("Smith");
    CHECK(Heard(game) == "");
    CHECK(ScenePlayer::playerControl->direction.x < 0);
    tap("Miller");
    CHECK(Heard(game) == "Miller: Up here.");
    // Miller stands straight above, so the hero has turned to him before he speaks.
    CHECK(ScenePlayer::playerControl->direction.y > 0.9f);
    game.RunSeconds(1);
    // The Miller stands nearer.
    tap("Carter");
    // From the middle of the scene Carter is 1.72 away and Miller 1.7. The person under the finger
    // wins over the nearest one.
    CHECK(Heard(game) == "Carter: Behind him.");
}

TEST_CASE("Who taps on what can be struck strikes, whoever stands before him. Other taps are for whom he looks at") {
    // The places are the dummy at the hero's back, the hero himself, and empty ground. Only the
    // first is a strike. The others go to Miller, whom he faces.
    for (const auto& [place, isStruck] : {std::pair{Vector3(-1, 0.5f), true}, {{0, 0.6f}, false}, {{-3.5f, 0.5f}, false}}) {
        Game game(GameSceneWithDevices(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {use: props/dummy.template, at: [-1, 0]}
- {object: Miller, at: [1, 0], NPC: {useNoticeEffect: false}}
)"));
        Write("npc.Miller.dialogPoint.1.1 = Over here.");
        game.RunFrames(3);
        ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Right);
        const Vector2 finger(SceneCamera::mainCamera->WorldToScreen(place));
        Input::InjectTouch(1, Phase::Began, finger);
        game.RunFrames(1);
        Input::InjectTouch(1, Phase::Ended, finger);
        // A strike needs some frames before it lands, so the health is read half a second later.
        game.RunSeconds(0.5f);
        CHECK(Heard(game) == (isStruck ? "" : "Miller: Over here."));
        CHECK((Object::Find("Dummy")->Get<Hittable>()->health < 3) == isStruck);
    }
}

TEST_CASE("A fast stroke is a roll") {
    struct Case {
        /// Pixels a frame of a fiftieth of a second.
        float step;
        int rolls;
        /// Of the picture.
        int height = 1000;
    };
    // On the high screen the limit is 68 pixels a frame, or 3400 a second. On one of 360 it is 34,
    // not the 24.5 that the height alone would give, so it shrinks less than the screen does.
    for (const Case& each : {Case{67.9f, 0}, Case{68.1f, 1}, Case{33.9f, 0, 360}, Case{34.1f, 1, 360}}) {
        CAPTURE(each.step);
        TouchGame game(each.height);
        Vector2 place{500, 200};
        game.Move(Phase::Began, place);
        for (int i = 0; i < 3; ++i) game.Move(Phase::Moved, place += Vector2(each.step, 0));
        game.Move(Phase::Ended, place);
        CHECK(game.rolls == each.rolls);
        // A roll leaves nothing else behind: the stick is back at rest and no tap was counted.
        CHECK(game.Stick() == Vector2());
        CHECK(game.taps == 0);
    }
}

TEST_CASE("A stroke is as fast as the finger was, however few frames the game makes") {
    struct Case {
        const char* what;
        /// Seconds from touch to lift, and pixels.
        double lasts;
        float length;
        int rolls;
    };
    // What decides is the top speed, not the average. The swipe makes 2667 pixels a second on
    // average but 4000 in the middle, above the limit of 3400. The drag reaches only 2000 there.
    for (const Case& each : {Case{"flick", 0.07, 250, 1}, Case{"swipe", 0.15, 400, 1}, Case{"drag", 0.3, 400, 0}}) {
        for (const float frame : {0.016f, 0.05f, 0.09f, 0.15f}) {
            CAPTURE(std::string(each.what));
            CAPTURE(frame);
            TouchGame game;
            double frameEnd = 0;
            const auto report = [&](Phase phase, double time) {
                // Runs the frames that end before this event, so that the event falls into the
                // frame it belongs to. With frames of 0.15 seconds, all moves of the flick and its
                // end arrive together.
                for (; frameEnd < time; frameEnd += frame) game.RunFrames(1, frame);
                // Fingers are fastest in the middle of their way.
                const auto part = static_cast<float>(time / each.lasts);
                // The curve starts and ends at rest and is one and a half times as fast as the
                // average halfway.
                const Vector2 place{500 + each.length * part * part * (3 - 2 * part), 400};
                DeviceEvent::Report({.kind = DeviceEvent::Kind::Touch, .source = 1, .value = place, .phase = phase, .time = time});
            };
            report(Phase::Began, 0);
            for (double time = 0.008; time < each.lasts; time += 0.008) report(Phase::Moved, time);
            report(Phase::Ended, each.lasts);
            game.RunFrames(3, frame);
            CHECK(game.rolls == each.rolls);
            CHECK(game.taps == 0);
        }
    }
}

TEST_CASE("A stroke is a roll, too, if the device tells all of it at once") {
    TouchGame game;
    // No frame runs between the three events, so the stroke has to be judged from the events
    // themselves and not from a finger seen in one frame after another.
    for (const auto& [phase, x] : {std::pair{Phase::Began, 500.0f}, {Phase::Moved, 600.0f}, {Phase::Ended, 700.0f}}) Input::InjectTouch(1, phase, {x, 400});
    game.RunFrames(3, 0.1f);
    CHECK(game.rolls == 1);
    CHECK(game.taps == 0);
}

TEST_CASE("A slow stroke that begins while a hit freezes time isn't a roll") {
    TouchGame game;
    TimeHold freeze;
    freeze.Hold();
    Vector2 place{500, 400};
    game.Move(Phase::Began, place);
    // These are 40 pixels a frame, or 2000 a second, too slow for a roll. Measured by the game's
    // own time, which stands still here, the stroke would take no time at all and seem endlessly
    // fast.
    for (int i = 0; i < 3; ++i) game.Move(Phase::Moved, place += Vector2(40, 0));
    freeze.Release();
    game.Move(Phase::Ended, place);
    CHECK(game.rolls == 0);
}

TEST_CASE("A stick appears under the finger that drags, and follows it when it goes far") {
    TouchGame game;
    game.Move(Phase::Began, {500, 400});
    game.Move(Phase::Moved, {540, 400});
    // The move only turns the touch into a drag and sets the base of the stick at 540. The stick
    // is pushed from there on.
    CHECK(game.Stick() == Vector2());
    game.Move(Phase::Moved, {590, 400});
    // Fifty pixels from the base are half a push, so 100 are a full one.
    CHECK(game.Stick() == Vector2(0.5f, 0));
    game.Move(Phase::Moved, {540 + 350, 400});
    // The finger is 350 from the old base, but the base lets it get no further than 200 away and
    // has moved to 690.
    CHECK(game.Stick() == Vector2(1, 0));
    // Its base has come along by 150: a short way back turns the hero round.
    game.Move(Phase::Moved, {540 + 150 - 50, 400});
    CHECK(game.Stick() == Vector2(-0.5f, 0));

    // Another finger can't take it, but it can tap.
    game.Move(Phase::Began, {1200, 300}, 2);
    game.Move(Phase::Moved, {1210, 300}, 2);
    game.Move(Phase::Ended, {1210, 300}, 2);
    // Ten pixels are within the reach of a tap, so the second finger counts as one while the first
    // still holds the stick.
    CHECK(game.Stick() == Vector2(-0.5f, 0));
    CHECK(game.taps == 1);

    game.Move(Phase::Ended, {600, 400});
    CHECK(game.Stick() == Vector2());
}

TEST_CASE("Who walks into another scene goes on there without lifting his thumb") {
    TouchGame game;
    game.Move(Phase::Began, {500, 400});
    game.Move(Phase::Moved, {540, 400});
    game.Move(Phase::Moved, {590, 400});
    Scenes::Load(Scenes::ActiveName());
    game.RunFrames(3);
    game.Move(Phase::Moved, {590, 450});
    // The base is still at 540, 400 in the new scene: 50 pixels to the right and 50 up give half a
    // push each way.
    CHECK(game.Stick() == Vector2(0.5f, 0.5f));
    game.Move(Phase::Ended, {590, 450});
    CHECK(game.Stick() == Vector2());
}

TEST_CASE("A tap on the hearts doesn't reach the world unless the HUD is switched off for touches") {
    TouchGame game;
    const auto tap = [&] {
        // This is 20 pixels below the upper edge of the screen, where the hearts are.
        game.Move(Phase::Began, {300, 980});
        game.Move(Phase::Ended, {300, 980});
    };
    tap();
    CHECK(game.taps == 0);
    Object::FindAny<TouchController>()->SetEnableHudTouch(false);
    tap();
    CHECK(game.taps == 1);
}

TEST_CASE("Fingers in the settings neither walk nor strike") {
    TouchGame game;
    GameController::OpenSettings(true);
    game.RunFrames(2);
    game.Move(Phase::Began, {800, 500});
    // At 25 pixels a frame this is a drag, which would push the stick if the settings weren't
    // open.
    for (float y = 500; y < 700; y += 25) game.Move(Phase::Moved, {800, y});
    CHECK(game.Stick() == Vector2());
    game.Move(Phase::Ended, {800, 700});
    game.Move(Phase::Began, {800, 500});
    game.Move(Phase::Ended, {800, 500});
    CHECK(game.taps == 0);
    GameController::OpenSettings(false);
}
