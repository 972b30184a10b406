/*
 * Walks the hero out of every scene file not ruled out by IsNightmare, through each way that is
 * open on arrival. One scene is opened, its ways are listed, and the scene is opened again
 * whenever the last way took him out.
 */
#include <filesystem>

#include "../Play.h"
#include "OpenScene.h"
#include "engine/platform/Files.h"
#include "game/world/ways/InterSceneWarp.h"

static bool HasLeft(const std::string& scene) { return GameController::IsLeaving() || Scenes::ActiveName() != scene; }

TEST_CASE("Whoever has arrived by a way can leave by it again") {
    Play play("TitleScreen");
    const auto open = [&play](const std::string& scene) {
        // He may be on his way out by the one before.
        REQUIRE(play.Comes(30, [] { return !GameController::IsLeaving(); }));
        Story::introPortal = true;
        OpenScene(play, scene);
        play.RemoveEnemies();
    };
    size_t count = 0;
    for (const std::string& file : Files::ListData("scenes", ".scene")) {
        const std::string scene = std::filesystem::path(file).stem();
        if (IsNightmare(scene)) continue;
        open(scene);
        // Names are kept rather than Refs because the loop below may reopen the scene between
        // ways.
        std::vector<std::string> ways;
        for (const Ref<InterSceneWarp>& way : Object::FindAll<InterSceneWarp>()) {
            // The story opens some later, and to one he has to climb.
            const bool isOpen = way->IsWarpEnabled() && ScenePlayer::PlayerControlEnabled() && way->object->GetName() != "LibrarySurrealDoor";
            if (isOpen && way->Get<Collider>()) ways.push_back(way->object->GetName());
        }
        for (const std::string& name : ways) {
            // After a way that failed he is still here, so the next is tried without reopening.
            if (HasLeft(scene)) open(scene);
            play.Leave(name.c_str());
            CHECK_MESSAGE(HasLeft(scene), name, " in ", scene, " doesn't let him out: he stands at ", play.Hero().x, ", ", play.Hero().y);
        }
        count += ways.size();
    }
    // With no ways found, no check above would run; 30 fails, 31 passes.
    CHECK(count > 30);
}
