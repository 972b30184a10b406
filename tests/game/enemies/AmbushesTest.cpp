/*
 * Walks the hero through scenes in which one kind of enemy is left, and measures the health it
 * costs him. Building an Ambush loads the scene, removes the other enemies and sets him on the
 * first point; each Pass then walks the points and turns them round for the next.
 */
#include "../world/Play.h"
#include "game/enemies/creatures/TutorialJumpingEnemy.h"
#include "game/enemies/turrets/NightmareTurret.h"

namespace {

/// A scene in which only enemies of one kind are left.
template <class Kind>
class Ambush : public Play {
public:
    Ambush(const char* scene, std::vector<Vector2> way) : Play(scene), way(std::move(way)) {
        Scenes::Load(scene);
        RunFrames(5);
        for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) {
            if (!each.As<Kind>()) each->object->Destroy();
        }
        // The parameter of the same name has been moved from by now, so the member must be read.
        PutHero(this->way[0]);
        SceneCamera::InstantJumpCameraToPlayer();
        RunSeconds(1.5f);
    }
    /// Walks there, or back again, and tells what it has cost him.
    int Pass() {
        const int before = ScenePlayer::player->health;
        REQUIRE(Travel(way) == way.size());
        RunSeconds(1.5f);
        // He stands at the last point now, so the next walk has to begin there.
        std::ranges::reverse(way);
        return before - ScenePlayer::player->health;
    }

private:
    std::vector<Vector2> way;
};
}

TEST_CASE("Whoever takes the quiet way through the nightmare woods is hit by what watches it") {
    Ambush<NightmareTurret> woods("NightmareWoods", {{52, 5}, {59, 5}, {61.5f, 6.8f}, {62.5f, 8.2f}, {65, 9.6f}, {66.8f, 11}, {66.5f, 14}});
    CHECK(woods.Pass() + woods.Pass() > 0);
}

TEST_CASE("A toad eats its squirrel while somebody walks by, and bites him when he comes back") {
    const std::pair<const char*, std::vector<Vector2>> places[] = {
        {"ForestArea", {{45.5f, 25}, {45, 33}, {41, 37}, {40.5f, 43.6f}}},
        {"Beach", {{36, 14.5f}, {12, 14.5f}}},
    };
    for (const auto& [scene, way] : places) {
        CAPTURE(scene);
        Ambush<TutorialJumpingEnemy> place(scene, way);
        CHECK(place.Pass() == 0);
        int bites = 0;
        // These three walks lead back, there and back again, and one bite in any of them is
        // enough.
        for (int i = 0; i < 3; ++i) bites += place.Pass();
        CHECK(bites > 0);
    }
}
