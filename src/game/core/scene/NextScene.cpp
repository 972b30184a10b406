#include "game/core/scene/NextScene.h"

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/core/Routine.h"
#include "engine/core/Scenes.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"

static constexpr const char* Title = "TitleScreen";

/// The application waits, since it outlives the present scene.
static Routine GoOnWithout(Ref<GameSystem>, std::string scene, Ref<SceneLoad> load) {
    const Ref<Scene> present = Scenes::Active();
    co_await Until([load] { return !load; });
    // The next scene has taken over, or the player has quit and comes to the title anyway.
    if (!present || Scenes::IsLeaving()) co_return;
    if (scene == Title) {
        Log::Error("The game can't go on, because its title can't be read. Install it again: your saves are kept.");
        NextScene::isMissing = true;
        Engine::Quit();
    } else if (!GameController::IsLeaving()) {
        // Nor has he died or taken a door, which drops all other ways.
        GameSystem::SetFadeInOnSceneLoad(true);
        NextScene::Load(Title);
    }
}

Ref<SceneLoad> NextScene::Load(const std::string& scene, bool hold) {
    const Ref<SceneLoad> load = Scenes::LoadInBackground(scene, hold);
    if (const Ref<GameSystem> application = Object::FindAny<GameSystem>()) GoOnWithout(application, scene, load);
    return load;
}
