/*
 * Runs a ProximitySpawnPool around a moving player and looks at the positions in its activePool.
 * The first test compares exact places before and after a trip, the second counts how evenly
 * things lie around the player after long walks. The settings fix the size range and spread, so
 * the expected numbers don't hang on the screen.
 */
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
    // Reads the pool anew on each call, because its content changes as the player moves.
    const auto places = [&] {
        std::vector<Vector3> found;
        for (const auto& each : pool->activePool) found.push_back(each.obj->Position());
        return found;
    };
    const auto isStill = [](const std::vector<Vector3>& all, const Vector3& place) { return std::find(all.begin(), all.end(), place) != all.end(); };

    const std::vector<Vector3> before = places();
    CHECK(before.size() == 12);
    for (const Vector3& each : before) {
        // The remove area of radius 4 at the origin keeps its circle bare.
        CHECK(each.Length() > 4);
        // The one thing found is the thing itself, at distance 0. Any other has to be at least 2
        // away, twice the objectSpread.
        CHECK(std::count_if(before.begin(), before.end(), [&](const Vector3& other) { return Distance(each, other) < 2; }) == 1);
    }

    // At 100 the circle of radius 10 no longer overlaps the old one, so no old place can remain.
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

TEST_CASE("What a land is strewn with stays even, however long the player runs to and fro in it") {
    Game game(GameScene(R"(
- {object: Land, ProximitySpawnPool: {density: 400, radius: 30, useScreenSizeRange: false, objectSpread: 0.3, prefabPool: [props/flowers-red.template]}}
)"));
    game.RunFrames(1);
    const Ref<ProximitySpawnPool> pool = Object::FindAny<ProximitySpawnPool>();
    const Ref<Object> player = ScenePlayer::player->object;
    for (const Vector2& goal : {Vector2(40, 0), Vector2(-30, 10), Vector2(30, -20), Vector2(0, 30), Vector2(0, 0)}) {
        // A step of 0.15 is shorter than the tolerance of 0.2, so the walk can't jump to and fro
        // over its goal for ever.
        for (Vector2 way; (way = goal - Vector2(player->Position())).Length() > 0.2f;) {
            player->SetPosition(Vector2(player->Position()) + way.Normalized() * 0.15f);
            game.RunFrames(1);
        }
        CAPTURE(goal.x);
        for (const Vector2& side : {Vector2(1, 0), Vector2(-1, 0), Vector2(0, 1), Vector2(0, -1)}) {
            // A positive dot product means the thing lies on that side of the player. Of 400
            // things about 200 should, and 140 to 260 leaves room for chance.
            const auto there = std::ranges::count_if(pool->activePool, [&](const auto& each) { return Dot(Vector2(each.obj->Position() - player->Position()), side) > 0; });
            CHECK(there > 140);
            CHECK(there < 260);
        }
    }
}
