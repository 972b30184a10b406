#include <cstdio>

#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Instantiate.h"
#include "engine/data/DataNode.h"
#include "engine/data/ObjectReader.h"
#include "engine/data/Template.h"
#include "engine/maths/Random.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/enemies/Enemy.h"
#include "game/enemies/SimpleProjectile.h"

namespace {

constexpr int Enemies = 60, Standing = 600, Shots = 200;

const char* const Shot = R"(
object: Shot
layer: EnemyAttack
Body: {}
CircleCollider: {radius: 0.15, isTrigger: true}
SimpleProjectile: {speed: 2, maxLifetime: 1000, damage: 0, destroyOnCollision: false}
children:
- {object: Sprite, tag: MainSprite, SpriteRenderer: {sprite: effects/stone}}
- {use: templates/shadow.template, SpriteRenderer: {sprite: effects/shadow_small}}
)";

/// What every scene has, and more in it than a scene ever has: a wide meadow.
class Meadow {
public:
    Meadow() {
        if (!Engine::Start({.userFolder = folder.path, .firstScene = "Yard"})) std::exit(1);
        // With its walls and all that stands there.
        Object::Find("Yard")->Destroy();
    }
    ~Meadow() { Engine::Stop(); }

    void AddStanding() {
        const char* const kinds[] = {"templates/crate.template", "templates/bush.template", "props/small-rock.template", "props/stump.template"};
        for (int i = 0; i < Standing; ++i) Instantiate(Template::Load(kinds[i % 4]), Within(40));
    }
    /// All of them hunt the hero, who can't die of it.
    void AddEnemies() {
        const char* const kinds[] = {"templates/slime.template", "templates/beetle.template"};
        for (int i = 0; i < Enemies; ++i) Instantiate(Template::Load(kinds[i % 2]), Within(15));
        for (const Ref<Enemy>& enemy : Object::FindAll<Enemy>()) enemy->noticeRange = enemy->forgetRange = 100;
    }
    void AddShots() {
        std::string error;
        const DataNode content = DataNode::Parse(Shot, error);
        ObjectReader reader("shot");
        const Ref<Object> shot = reader.ReadOne(content);
        reader.Finish();
        for (int i = 0; i < Shots; ++i) Instantiate(shot, Within(25))->Get<SimpleProjectile>()->SetDirection({random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f)});
    }
    /// The middle of many frames, once all have settled. Each of them has one physics step.
    double MeasureFrame() {
        for (int i = 0; i < 50; ++i) RunFrame();
        std::vector<double> times;
        for (int i = 0; i < 300; ++i) times.push_back(Milliseconds([this] { RunFrame(); }, 1));
        std::nth_element(times.begin(), times.begin() + 150, times.end());
        return times[150];
    }

private:
    /// A place so near the hero.
    Vector3 Within(float distance) {
        return GameController::player->Position() + Vector3(random.Range(-distance, distance), random.Range(-distance, distance));
    }
    void RunFrame() {
        if (GameController::player) GameController::player->health = 1000;
        Engine::RunFrame(0.02f);
    }
    const TemporaryFolder folder;
    Random random{1};
};
}

BENCH("game") {
    Meadow meadow;
    const double scene = meadow.MeasureFrame();
    meadow.AddStanding();
    const double standing = meadow.MeasureFrame();
    meadow.AddEnemies();
    const double enemies = meadow.MeasureFrame();
    meadow.AddShots();
    const double all = meadow.MeasureFrame();
    PrintLimit("a frame of the game without drawing", all, 2);
    std::printf("  of it: the stage and the hero %.3f, %d standing %.3f, %d enemies %.3f, %d shots %.3f\n", scene, Standing, standing - scene, Enemies,
                enemies - standing, Shots, all - enemies);
}
