#include "game/world/scenery/ProximitySpawnPool.h"

#include <algorithm>

#include "Game.h"
#include "GameScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

TEST_CASE("A land is strewn with things wherever the player goes, and they are still there when he comes back") {
    Game game(GameScene(R"(
- {object: Land, ProximitySpawnPool: {density: 12, radius: 10, useScreenSizeRange: false, objectSpread: 1, prefabPool: [props/flowers-red.template, props/flowers-white.template]}}
- {object: Path, at: [0, 0], CircleCollider: {isTrigger: true}, SpawnPoolRemoveArea: {radius: 4}}
)"));
    game.RunFrames(1);
    const Ref<ProximitySpawnPool> pool = Object::FindAny<ProximitySpawnPool>();
    const Ref<Object> player = ScenePlayer::player->object;
    const auto places = [&] {
        std::vector<Vector3> found;
        for (const auto& each : pool->activePool) found.push_back(each.obj->Position());
        return found;
    };
    const auto isStill = [](const std::vector<Vector3>& all, const Vector3& place) { return std::find(all.begin(), all.end(), place) != all.end(); };

    const std::vector<Vector3> before = places();
    CHECK(before.size() == 12);
    for (const Vector3& each : before) {
        CHECK(each.Length() > 4);
        CHECK(std::count_if(before.begin(), before.end(), [&](const Vector3& other) { return Distance(each, other) < 2; }) == 1);
    }

    player->SetPosition(Vector2(100, 0));
    game.RunFrames(2);
    CHECK(places().size() == 12);
    CHECK_FALSE(isStill(places(), before.front()));
    player->SetPosition(Vector2(0, 0));
    game.RunFrames(2);
    const std::vector<Vector3> after = places();
    for (const Vector3& each : before) {
        // On the rim, a hair decides.
        if (each.Length() < 9.99f) CHECK(isStill(after, each));
    }
}
