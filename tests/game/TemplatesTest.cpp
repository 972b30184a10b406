#include "Game.h"
#include "GameScene.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "game/core/scene/GameController.h"
#include "game/story/endings/IntroPortal.h"
#include "game/world/ways/InterSceneWarp.h"

TEST_CASE("The game's templates have no mistakes and can live in a scene") {
    Game game(GameScene());
    game.RunFrames(1);
    for (const Ref<Object>& each : Template::LoadFolder("")) {
        // The interface has parts that need a menu of theirs, a stage is made once for a scene, a way out has to lead somewhere, and
        // the portal takes the player.
        const bool standsAlone =
            !each->Get<CanvasRect>() && !each->GetBelow<GameController>(true) && !each->GetBelow<InterSceneWarp>(true) && !each->GetBelow<IntroPortal>(true);
        if (standsAlone) Instantiate(each, {20, 20});
    }
    game.RunSeconds(3);
}
