/*
 * Drives the game's camera frame by frame and compares where it ends up with the player, a target,
 * a room or a shake. SceneCamera is the way in for nearly all of it: following moves the camera's
 * parent, while shaking shifts the camera within that parent, so the two can be measured apart.
 * Each test builds a fresh Filmed scene, changes one thing and lets enough frames pass for the
 * camera to react. Positions are compared loosely where the camera glides and exactly where it
 * must jump or rest.
 */
#include <cmath>

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Camera.h"
#include "game/core/camera/CameraShake.h"
#include "game/core/camera/Follow3D.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/camera/PerspectiveController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"

namespace {

/// A scene with the game's own camera, 4 screen pixels to each of the art's.
class Filmed : public Game {
public:
    // Three frames pass before a test gets the scene, so the camera and the player are set up when
    // its body starts.
    explicit Filmed(const std::string& objects = "") : Game(GameScene(objects), {.width = 1280, .height = 720}) { RunFrames(3); }

    Vector3 Camera() { return SceneCamera::mainCamera->Position(); }
    Vector3 Hero() { return ScenePlayer::player->Position(); }
    /// How far the shake moves the camera now.
    float Shift() { return SceneCamera::mainCamera->object->LocalPosition().Length(); }
};
}

TEST_CASE("However frames and physics steps meet, the running hero keeps his pixel of the screen") {
    for (const float rate : {60.0f, 75.0f, 144.0f}) {
        CAPTURE(rate);
        Filmed game;
        // The two axes form a vector of length 1 (0.64 + 0.36), so he runs diagonally at his full
        // speed of 4.6 units a second.
        VirtualInput::UpdateAxis("Horizontal", 0.8f);
        VirtualInput::UpdateAxis("Vertical", 0.6f);
        // Two seconds at the given rate let the camera's lag behind him become constant before the
        // pixel and the lead are noted.
        game.RunFrames(static_cast<int>(rate * 2), 1 / rate);
        const Ref<Object> sprite = ScenePlayer::player->object->Child("Sprite");
        const auto pixel = [&] {
            const Vector3 place = SceneCamera::mainCamera->WorldToScreen(sprite->Position());
            return Vector2(std::round(place.x), std::round(place.y));
        };
        const Vector2 start = pixel();
        const float lead = game.Hero().x - game.Camera().x;
        Vector3 last = game.Hero();
        for (int i = 0; i < rate; ++i) {
            game.RunFrames(1, 1 / rate);
            REQUIRE(pixel() == start);
            REQUIRE(game.Hero().x - game.Camera().x == doctest::Approx(lead).epsilon(0.001));
            // The way of one frame times the rate is his speed: at 75 frames a second he must
            // cover about 0.061 units in each. A frame without movement, or with two steps' worth,
            // would fail here even if the camera hid it.
            REQUIRE(Distance(game.Hero(), last) * rate == doctest::Approx(4.6f).epsilon(0.02));
            last = game.Hero();
        }
    }
}

TEST_CASE("The camera catches up without swinging past, and jumps when told") {
    Filmed game;
    ScenePlayer::player->SetPosition(Vector3(6, 0));
    float furthest = 0;
    for (int i = 0; i < 100; ++i) {
        game.RunFrames(1);
        // The furthest point is kept over all the frames, because a swing past 6 that came back
        // would not show in the final position.
        furthest = std::max(furthest, game.Camera().x);
    }
    CHECK(furthest <= 6.001f);
    CHECK(game.Camera().x == doctest::Approx(6));
    CHECK(game.Camera().z == -10);

    ScenePlayer::player->SetPosition(Vector3(60, 9));
    // Two frames of gliding can't cover 54 units, so the exact match below has to come from the
    // jump.
    game.RunFrames(2);
    SceneCamera::InstantJumpCameraToPlayer();
    game.RunFrames(1);
    CHECK(Vector2(game.Camera()) == Vector2(60, 9));
}

TEST_CASE("Scenery that lies far away follows in part, and no further than it may") {
    struct Case {
        const char* fields;
        Vector2 place;
    };
    // The hill starts at (2, 0) and the player goes to (10, 4). Half the way gives (6, 2);
    // clamped, the same direction is followed for a length of 1, to (2.8944, 0.4472). With x
    // frozen it keeps 2 plus the offset of 1, and takes his y. A paralax of 1 leaves it in its
    // place under the parent, and absoluteFollow puts it right on him in spite of the 0.5.
    for (const Case& each :
         {Case{"paralax: 0.5", {6, 2}}, Case{"paralax: 0.5, clampParalaxDistance: true", {2.8944f, 0.4472f}}, Case{"freezeX: true, offset: [1, 0]", {3, 4}},
          Case{"paralax: 1, moveWithParent: true", {2, 5}}, Case{"absoluteFollow: true, paralax: 0.5", {10, 4}}}) {
        CAPTURE(each.fields);
        Filmed game("- {object: Sky, children: [{object: Hill, at: [2, 0], FollowPlayer: {" + std::string(each.fields) + "}}]}");
        const Ref<Object> hill = Object::Find("Hill");
        // Only the moveWithParent case lifts the parent, by 5; the others keep it at the origin so
        // that their places depend on the player alone.
        hill->Parent()->SetPosition(Vector2(0, std::string(each.fields).find("moveWithParent") == std::string::npos ? 0 : 5));
        ScenePlayer::player->SetPosition(Vector3(10, 4));
        hill->Get<FollowPlayer>()->JumpInstantly();
        CHECK(Distance(Vector2(hill->Position()), each.place) < 0.001f);
    }
}

TEST_CASE("The camera looks at something else until that is gone") {
    Filmed game("- {object: Tower, at: [8, 3], CameraTarget: {}}");
    const Ref<Object> tower = Object::Find("Tower");
    SceneCamera::SetCameraTarget(tower);
    game.RunSeconds(2);
    CHECK(SceneCamera::CameraTargetNotPlayer());
    CHECK(Distance(Vector2(game.Camera()), Vector2(8, 3)) < 0.01f);
    // Nobody resets the target here. Its destruction alone must bring the camera back to the
    // player.
    tower->Destroy();
    game.RunSeconds(2);
    CHECK_FALSE(SceneCamera::CameraTargetNotPlayer());
    CHECK(Distance(Vector2(game.Camera()), Vector2(game.Hero())) < 0.01f);
}

TEST_CASE("A scene gains depth and loses it again") {
    Filmed game("- {object: Tower, at: [0, 10]}\n- {object: View, PerspectiveController: {focusObject: /Tower}}");
    const Ref<Object> rig = SceneCamera::mainCameraTransform;
    const Ref<PerspectiveController> view = Object::FindAny<PerspectiveController>();
    view->cameraFollow = SceneCamera::mainCameraFollowPlayer;
    view->camera3DFollow = rig->Add<Follow3D>();
    // The view is put into a known state first, so that the first toggle goes to depth and the
    // second one back.
    view->SwitchTo2D();

    view->TogglePerspective();
    game.RunSeconds(2);
    CHECK_FALSE(SceneCamera::mainCamera->isOrthographic);
    CHECK(ScenePlayer::playerControl->movementTarget3d == Object::Find("Tower"));
    // Behind the hero, who stands between it and the tower.
    CHECK(game.Camera().y < game.Hero().y - 5);
    // Viewport coordinates run from 0 to 1, so 0.5 in both means that the tower stands in the
    // middle of the picture.
    const Vector3 tower = SceneCamera::mainCamera->WorldToViewport(Vector3(0, 10));
    CHECK(tower.x == doctest::Approx(0.5f).epsilon(0.01));
    CHECK(tower.y == doctest::Approx(0.5f).epsilon(0.01));

    // He is moved before the way back, so the camera must go to where he is now and not to where
    // it was when depth began. One frame has to be enough, and no tilt may remain.
    ScenePlayer::player->SetPosition(Vector3(3, 2));
    view->TogglePerspective();
    game.RunFrames(1);
    CHECK(SceneCamera::mainCamera->isOrthographic);
    CHECK_FALSE(ScenePlayer::playerControl->movementTarget3d);
    CHECK(Distance(game.Camera(), Vector3(3, 2, -10)) < 0.01f);
    CHECK(rig->Rotation() == Quaternion());
}

TEST_CASE("States raise the view") {
    Filmed game;
    const float height = game.Camera().y;
    SceneCamera::SetCameraAnimState("CameraUp2", 0.5f);
    game.RunSeconds(1);
    // The raise shows both in the camera's real height and in the reported offset, and both must
    // return when the state is reset.
    CHECK(game.Camera().y == doctest::Approx(height + 5));
    CHECK(SceneCamera::GetCameraAnimOffset() == 5);
    SceneCamera::ResetCameraAnimState();
    game.RunSeconds(1);
    CHECK(game.Camera().y == doctest::Approx(height));
    CHECK(SceneCamera::GetCameraAnimOffset() == 0);
}

TEST_CASE("A point counts as seen inside the edges that are left out") {
    Filmed game;
    const Vector3 center(Vector2(game.Camera()));
    // The second argument is the share left out at each edge: 0.49 leaves a narrow strip around
    // the middle, 0.5 leaves nothing, not even the middle itself.
    CHECK(SceneCamera::IsPointInCamera(center, 0.49f));
    CHECK_FALSE(SceneCamera::IsPointInCamera(center, 0.5f));
    // The view is 20 units wide, so its edge lies 10 from the middle.
    CHECK(SceneCamera::IsPointInCamera(center + Vector3(9.9f, 0)));
    CHECK_FALSE(SceneCamera::IsPointInCamera(center + Vector3(10.1f, 0)));
    // The camera is at z = -10, so a point at -20 is behind it, although it lies on the middle
    // axis.
    CHECK_FALSE(SceneCamera::IsPointInCamera(center + Vector3(0, 0, -20)));
}

TEST_CASE("A shake fades, and leaves the camera in its place") {
    Filmed game;
    SceneCamera::ShakeScreen(1, 0.5f);
    float strongest = 0;
    int frames = 0;
    for (; SceneCamera::cameraShake->isRunning; ++frames) {
        game.RunFrames(1, 1.0f / 60);
        strongest = std::max(strongest, game.Shift());
    }
    // 114 frames of 1/60 are 1.9 seconds, so the 0.5 given as duration is not the time until the
    // shake ends. Changing how it fades changes this count.
    CHECK(frames == doctest::Approx(114).epsilon(0.02));
    CHECK(strongest > 0.1f);
    CHECK(strongest <= 0.25f);
    CHECK(game.Shift() == 0);
}

TEST_CASE("The player says how strongly the screen may shake") {
    Filmed game;
    SceneCamera::ShakeScreen(5, 1);
    // A strength of 5 is asked for and 3 is what runs: requests are cut at an upper limit even
    // before the player lowers his own.
    CHECK(SceneCamera::GetCurrentCameraShake() == doctest::Approx(3));
    SceneCamera::StopScreenShake();
    game.RunFrames(1);
    CHECK(game.Shift() == 0);

    SaveManager::SetPlayerShakeCap(0);
    // The saved cap is taken over here, before the next shake starts. At 0 neither a shake nor a
    // vibration may move the picture.
    SceneCamera::RefreshPlayerShakeCap();
    SceneCamera::ShakeScreen(5, 1);
    SceneCamera::VibrateScreen(1);
    game.RunFrames(1);
    CHECK(game.Shift() == 0);
}

TEST_CASE("A vibration lasts a frame, and doesn't end a shake that runs") {
    Filmed game;
    SceneCamera::VibrateScreen(0.5f);
    // The shift is there at once, before a frame has run, and the next frame takes it back.
    CHECK(game.Shift() > 0);
    game.RunFrames(1);
    CHECK(game.Shift() == 0);

    SceneCamera::ShakeScreen(2, 1);
    game.RunFrames(5);
    const float strength = SceneCamera::GetCurrentCameraShake();
    SceneCamera::VibrateScreen(0.5f);
    game.RunFrames(5);
    // Ten frames into the shake it must still have over 80% of the strength it had after five, so
    // the vibration between has neither replaced nor ended it.
    CHECK(SceneCamera::GetCurrentCameraShake() > strength * 0.8f);
    // Nor does ground that trembles all the time keep it up.
    for (int i = 0; i < 300; ++i) {
        SceneCamera::VibrateScreen(0.02f);
        game.RunFrames(1);
    }
    CHECK(game.Shift() < 0.02f);
}

TEST_CASE("The picture rests behind an open menu and shakes on afterwards") {
    Filmed game;
    SceneCamera::ShakeScreen(2, 1);
    game.RunFrames(2);
    GameController::OpenSettings(true);
    // The menu gets one frame to take effect before the shift is noted; from then on it must stay
    // exactly the same.
    game.RunFrames(1);
    const float shift = game.Shift();
    game.RunFrames(3);
    CHECK(game.Shift() == shift);
    GameController::OpenSettings(false);
    game.RunFrames(2);
    CHECK(game.Shift() != shift);
}

TEST_CASE("The camera holds still in a small room and stops at the walls of a long one") {
    // The hall is 40 by 8 tiles. Each row is indented by six spaces because it goes into the block
    // text under map, where YAML needs it deeper than its key.
    std::string row = "#" + std::string(38, '.') + "#\n", hall;
    for (int i = 0; i < 8; ++i) hall += "      " + row;
    Filmed game(
        "- {object: Small, at: [50, 0], use: stage/room.template, TileMap: {map: \"####\\n#..#\\n####\"}}\n"
        "- object: Hall\n  at: [50, 50]\n  use: stage/room.template\n  TileMap:\n    map: |\n" +
        hall);
    const auto lookFrom = [&](Vector2 place) {
        ScenePlayer::player->SetPosition(place);
        game.RunSeconds(2);
        return Vector2(game.Camera());
    };
    // The small room covers x from 50 to 54 and y from 0 to 3, less than the view, so the camera
    // stays at its middle (52, 1.5) wherever he stands in it.
    CHECK((lookFrom({51.5f, 1.5f}) - Vector2(52, 1.5f)).Length() < 0.05f);
    CHECK((lookFrom({52.5f, 1.5f}) - Vector2(52, 1.5f)).Length() < 0.05f);
    // What else is to be looked at is looked at.
    const Ref<Object> other = Object::Make("Other");
    // This lies outside the small room in which the player still is, so the room's hold on the
    // camera must not apply to it.
    other->SetPosition({57, 4, 0});
    SceneCamera::SetCameraTarget(other);
    game.RunSeconds(2);
    CHECK((Vector2(game.Camera()) - Vector2(57, 4)).Length() < 0.05f);
    SceneCamera::SetCameraTargetToPlayer();
    // The hall spans x from 50 to 90. With half a view of 10, the camera can't go left of 60,
    // though he stands at 55. The hall's height of 8 is less than the view's, so y stays at the
    // middle, 54, also when he is at 52.
    CHECK((lookFrom({55, 54}) - Vector2(60, 54)).Length() < 0.05f);
    CHECK((lookFrom({70, 52}) - Vector2(70, 54)).Length() < 0.05f);
    CHECK(lookFrom({0, 0}).Length() < 0.05f);
}
