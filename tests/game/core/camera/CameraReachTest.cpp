/*
 * Turning the 1280 by 720 screen upright must multiply the camera's size by 1280/720, about 1.78,
 * and turning it back must restore the former size exactly, with no rounding left over.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"

TEST_CASE("Turned upright, the screen shows as much to the sides as it did from bottom to top") {
    Game game(GameScene(), {.width = 1280, .height = 720});
    const Camera& camera = *Object::FindAny<Camera>();
    const float wide = camera.size;
    Screen::SetOrientation(Screen::Orientation::Portrait);
    game.RunFrames(1);
    CHECK(camera.size == doctest::Approx(wide * 1280 / 720));
    Screen::SetOrientation(Screen::Orientation::LandscapeLeft);
    game.RunFrames(1);
    CHECK(camera.size == wide);
}
