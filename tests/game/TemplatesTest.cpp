#include "Game.h"
#include "GameScene.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"

TEST_CASE("The game's templates have no mistakes and can live in a scene") {
    Game game(GameScene());
    game.RunFrames(1);
    game.TakeLog();
    for (const char* folder : {"templates", "effects", "props"}) {
        for (const Ref<Object>& each : Template::LoadFolder(folder)) Instantiate(each, {20, 20});
    }
    game.RunSeconds(3);
    CHECK(game.TakeLog().find("Error") == std::string::npos);
}
