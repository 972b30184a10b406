/*
 * Saves pictures of a scene: LOOK holds the scene's name, a width, a height and then pairs of x
 * and y, so "Town 800 600 10 20 30 40" gives look0.png and look1.png; without LOOK nothing runs.
 */
#include <cstdlib>
#include <sstream>
#include "Play.h"
#include "engine/graphics/Screen.h"
TEST_CASE("looking") {
    const char* what = std::getenv("LOOK");
    if (!what) return;
    std::istringstream in(what); std::string scene; int w, h; in >> scene >> w >> h;
    Engine::Options o; o.pictures = true; o.width = w; o.height = h;
    Game game("", o);
    Scenes::Load(scene); game.RunSeconds(2); Screen::SetResolution(w, h, false); game.RunSeconds(0.2f);
    float x, y; int n = 0;
    while (in >> x >> y) {
        if (GameController::player) { GameController::player->object->SetPosition(Vector2(x, y)); GameController::player->health = 5; }
        game.RunSeconds(std::getenv("SOON") ? 0.7f : 2.5f);
        Screen::SavePicture("/tmp/wt/town/pics/look" + std::to_string(n++) + ".png");
    }
    game.TakeLog();
}
