/*
 * Times the running game without drawing, under loads much heavier than its scenes have. Each
 * benchmark builds a Meadow, which starts the engine in the forest and clears the ground, and then
 * adds crowds of enemies, shots, characters, props or wheat around the hero. Most figures are
 * differences: a frame is measured before and after a load is added, so the order of adding and
 * measuring decides what a figure means. Frames go through the meadow's RunFrame, which keeps the
 * hero alive.
 */
#include <cstdio>

#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Instantiate.h"
#include "engine/data/DataNode.h"
#include "engine/data/ObjectReader.h"
#include "engine/data/Template.h"
#include "engine/maths/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/characters/paths/WaypointNodeSet.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/enemies/hazards/SimpleProjectile.h"
#include "game/world/conditions/DisableContainer.h"
#include "game/world/scenery/SlashableWheat.h"
#include "game/world/scenery/WheatManager.h"
#include "game/world/scenery/WindTriggerRustle.h"

namespace {

// Some printed lines spell these counts out as text (40 characters, 500 objects, 600 stalks, 20
// runners, 200 reflections), so a change here needs one there too.
constexpr int Enemies = 60, Standing = 600, Shots = 200, Characters = 40, RoomObjects = 500, Stalks = 600, Runners = 20, Reflections = 200, Fighters = 100,
              Coins = 100;

// Its long lifetime and destroyOnCollision: false keep the number of shots steady while frames are
// timed, and its damage is zero.
const char* const Shot = R"(
object: Shot
layer: EnemyAttack
Body: {}
CircleCollider: {radius: 0.15, isTrigger: true}
SimpleProjectile: {speed: 2, maxLifetime: 1000, damage: 0, destroyOnCollision: false}
children:
- {object: Sprite, tag: MainSprite, SpriteRenderer: {sprite: effects/stone}}
- {use: effects/shadow.template, SpriteRenderer: {sprite: effects/shadow_small}}
)";

/// What every scene has, and more in it than a scene ever has: a wide meadow.
class Meadow {
public:
    Meadow() {
        if (!Engine::Start({.userFolder = folder.path, .firstScene = "ForestArea"})) std::exit(1);
        // With its walls and all that stands there.
        Object::Find("Forest")->Destroy();
    }
    // Stopping happens in the body, which runs before the members are destroyed, so the user
    // folder is still there while the engine shuts down.
    ~Meadow() { Engine::Stop(); }

    void AddStanding() {
        const char* const kinds[] = {"props/crate.template", "props/bush.template", "props/small-rock.template", "props/stump.template"};
        // The kinds take turns, which gives 150 of each.
        for (int i = 0; i < Standing; ++i) Instantiate(Template::Load(kinds[i % 4]), Within(40));
    }
    /// All of them hunt the hero, who can't die of it.
    void AddEnemies() {
        const char* const kinds[] = {"enemies/slime.template", "enemies/beetle.template"};
        for (int i = 0; i < Enemies; ++i) Instantiate(Template::Load(kinds[i % 2]), Within(15));
        // Enemies are placed at most 15 away on each axis, about 21 across the diagonal, so a
        // range of 100 reaches the hero from all those places and they don't lose him.
        for (const Ref<Enemy>& enemy : Object::FindAll<Enemy>()) enemy->noticeRange = enemy->forgetRange = 100;
    }
    /// One of each kind after the other, all awake, and what others have left on the ground. None of them dies.
    void AddFighters() {
        const char* const kinds[] = {"golem",       "garden-swordsman", "nightmare-beast", "roller-golem",     "goblin",     "mask-hammer", "mask-mage",
                                     "book-enemy",  "evil-duck",        "sword-head",      "darkness-stalker", "boar",       "skeeter",     "blade-wheel",
                                     "blade-block", "library-balloon",  "snipe",           "puffball",         "cave-snake", "thorn-tower"};
        // Twenty names for 100 fighters make five of each kind.
        for (int i = 0; i < Fighters; ++i) Instantiate(Template::Load(std::string("enemies/") + kinds[i % std::size(kinds)] + ".template"), Within(15));
        // The new enemies get one frame before their fields are changed, so what they set up for
        // themselves in it can't undo the values below.
        RunFrame();
        for (const Ref<Enemy>& enemy : Object::FindAll<Enemy>()) {
            enemy->noticeRange = enemy->forgetRange = 100;
            enemy->health = 1000000;
        }
        for (int i = 0; i < Coins; ++i) Instantiate(Template::Load("finds/coin.template"), Within(15));
    }
    void AddShots() {
        std::string error;
        // The text is parsed and read once; the object that comes of it is the pattern for all 200
        // copies. Each copy flies off in a random direction.
        const DataNode content = DataNode::Parse(Shot, error);
        ObjectReader reader("shot");
        const Ref<Object> shot = reader.ReadOne(content);
        reader.Finish();
        for (int i = 0; i < Shots; ++i)
            Instantiate(shot, Within(25))->Get<SimpleProjectile>()->SetDirection({random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f)});
    }
    /// All notice the hero and walk round in circles; two of them follow him and see nothing but walls.
    void AddCharacters() {
        const Ref<Object> nodes = Object::Make("Nodes");
        const Ref<WaypointNodeSet> set = nodes->Add<WaypointNodeSet>();
        std::vector<Ref<WaypointNode>> ring;
        for (int i = 0; i < 20; ++i) {
            const Ref<Object> place = Object::Make("Node", nodes);
            place->SetPosition(Within(15));
            ring.push_back(place->Add<WaypointNode>());
            // Links the node before to the new one: node 0 gets its link when node 1 is made, and
            // so on up to node 18.
            if (i > 0) ring[ring.size() - 2]->SetLinksFromList({ring.back()});
        }
        // The last node leads back to the first, which closes the ring. Without this link the path
        // would have an end.
        ring.back()->SetLinksFromList({ring.front()});
        const Ref<WaypointNodePath> path = nodes->Add<WaypointNodePath>();
        path->nodeSet = set;
        path->startNode = path->destination = ring.front();
        path->loop = true;
        for (int i = 0; i < Characters; ++i) {
            const Ref<NPC> character = Instantiate(Template::Load("people/villager.template"), Within(15))->Get<NPC>();
            character->noticeRange = character->forgetRange = 10;
            // All but the first two share the one path and are done here. The two others get a
            // cage and the order to follow.
            if (i >= 2) {
                character->currentPath = path;
                continue;
            }
            const Ref<Object> cage = Object::Make("Cage");
            cage->SetPosition(character->Position());
            for (const Vector2 side : {Vector2(1, 0), Vector2(-1, 0), Vector2(0, 1), Vector2(0, -1)}) {
                const Ref<BoxCollider> wall = cage->Add<BoxCollider>();
                wall->offset = side;
                // A side wall at (1, 0) becomes 0.1 wide and 2.1 high, one at (0, 1) the other way
                // round. Together they enclose a square of about 2 x 2 round the character, and
                // the extra 0.1 makes them meet at the corners.
                wall->size = {std::abs(side.y) * 2 + 0.1f, std::abs(side.x) * 2 + 0.1f};
            }
            // He stays in there and looks out for every place on the trail.
            character->minimumFollowMoveThreshold = 100;
            character->stopFollowingDistance = 0;
            character->FollowTarget();
        }
        // As long a trail as he leaves, all of it out of sight.
        PlayerControl& player = *ScenePlayer::playerControl;
        // The places lie in a row to the hero's right, 0.3 apart: the eleventh (i = 10) is 3 away
        // from him.
        for (int i = 0; i < player.trailLength; ++i) player.trailData.push_back({player.Position() + Vector3(static_cast<float>(i) * 0.3f, 0), 0});
    }
    /// Each stone lies on its shadow.
    Ref<DisableContainer> AddRoom() {
        const Ref<Object> room = Object::Make("Room");
        // Half as many stones as objects, since each brings its shadow: 250 x 2 = 500.
        for (int i = 0; i < RoomObjects / 2; ++i) Instantiate(Template::Load("props/small-rock.template"), Within(10), {}, room);
        // The container joins last, when the stones are already its children.
        return room->Add<DisableContainer>();
    }
    Ref<WheatManager> AddWheat() {
        const Ref<Object> field = Object::Make("Field");
        for (int i = 0; i < Stalks; ++i) Instantiate(Template::Load("props/wheat-stalk.template"), Within(10), {}, field);
        // As in AddRoom, the manager comes after the 600 stalks that it has to look after.
        return field->Add<WheatManager>();
    }
    std::vector<Ref<Object>> AddRunners() {
        std::vector<Ref<Object>> runners;
        for (int i = 0; i < Runners; ++i) {
            runners.push_back(Object::Make("Runner"));
            runners.back()->SetPosition(Within(10));
            // At this speed they drift no more than 0.1 in the 50 frames that run before the gust,
            // so they stay among the stalks.
            runners.back()->Add<Body>()->velocity = {0.1f, 0};
            runners.back()->Add<WindTriggerRustle>();
        }
        return runners;
    }
    std::vector<Ref<Object>> AddBathers() {
        std::vector<Ref<Object>> bathers;
        for (int i = 0; i < Reflections; ++i) bathers.push_back(Instantiate(Template::Load("enemies/slime.template"), Within(5)));
        return bathers;
    }
    /// The middle of many frames, once all have settled. Each of them has one physics step.
    double MeasureFrame() {
        // One second of game time (50 x 0.02) passes unmeasured, so that things just added can
        // come to rest.
        for (int i = 0; i < 50; ++i) RunFrame();
        std::vector<double> times;
        for (int i = 0; i < 300; ++i) times.push_back(Milliseconds([this] { RunFrame(); }, 1));
        // Puts the middle one of the 300 times in its place without sorting the rest. The middle
        // is used instead of the best because frames differ in their work: the best would show a
        // frame in which little happened, and a mean would follow a few slow ones.
        std::nth_element(times.begin(), times.begin() + 150, times.end());
        return times[150];
    }

    /// The same while the hero crosses new land.
    double MeasureWalk() {
        std::vector<double> times;
        for (int i = 0; i < 600; ++i) {
            const Ref<Object> hero = ScenePlayer::player->object;
            // The step itself is not timed, just the frame after it. One call takes the hero 60 to
            // the right (600 x 0.1), and a second call goes on from there.
            hero->SetPosition(Vector2(hero->Position()) + Vector2(0.1f, 0));
            times.push_back(Milliseconds([this] { RunFrame(); }, 1));
        }
        std::nth_element(times.begin(), times.begin() + 300, times.end());
        return times[300];
    }
    void RunFrame() {
        // Health is filled up before each frame, so damage can't add up from one frame to the
        // next. The check lets frames run without a player too.
        if (ScenePlayer::player) ScenePlayer::player->health = 1000;
        Engine::RunFrame(0.02f);
    }

private:
    /// A place so near the hero.
    Vector3 Within(float distance) { return ScenePlayer::player->Position() + Vector3(random.Range(-distance, distance), random.Range(-distance, distance)); }
    const TemporaryFolder folder;
    // The fixed seed gives the same places in each run. All placements and directions draw from
    // this one sequence, so an added draw shifts all that come after it.
    Random random{1};
};
}

// Loads pile up in one meadow, and the share of each is the difference from the measurement
// before. With 0.2, 0.5, 1.1 and 1.4 ms the parts would be 0.2, 0.3, 0.6 and 0.3, while the limit
// applies to the whole 1.4. What a load costs through meeting earlier ones, such as shots hitting
// enemies, counts as its own.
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

BENCH("fights") {
    Meadow meadow;
    const double scene = meadow.MeasureFrame();
    meadow.AddFighters();
    const double fighters = meadow.MeasureFrame();
    meadow.AddShots();
    const double all = meadow.MeasureFrame();
    PrintLimit("a frame of a fight without drawing", all, 2);
    std::printf("  of it: the stage and the hero %.3f, %d enemies of mixed kinds and their loot %.3f, %d shots %.3f\n", scene, Fighters, fighters - scene,
                Shots, all - fighters);
}

BENCH("characters") {
    Meadow meadow;
    const double scene = meadow.MeasureFrame();
    meadow.AddCharacters();
    // The bare meadow's frame is taken off, so the limit applies to the characters alone.
    PrintLimit("40 characters who walk, look around and follow", meadow.MeasureFrame() - scene, 1);
}

BENCH("rooms") {
    Meadow meadow;
    const Ref<DisableContainer> room = meadow.AddRoom();
    // The result isn't used; the call just lets the new room settle.
    meadow.MeasureFrame();
    // Start values far above any real time, so the first round replaces them.
    double off = 1000, on = 1000;
    for (int i = 0; i < 50; ++i) {
        // Only the switch is timed, not the frame after it. That frame lets the change take effect
        // before the room is switched back.
        off = std::min(off, Milliseconds([&] { room->DisableChildren(); }, 1));
        meadow.RunFrame();
        on = std::min(on, Milliseconds([&] { room->EnableChildren(); }, 1));
        meadow.RunFrame();
    }
    PrintLimit("a room of 500 objects goes off", off, 0.3);
    PrintLimit("and comes back", on, 0.3);
}

BENCH("strewn things") {
    Meadow meadow;
    const double scene = meadow.MeasureWalk();
    // The grass comes after the first walk, so the difference between the two walks is its cost.
    Instantiate(Template::Load("bosses/final/grass.template"));
    PrintLimit("the last fight's grass round a hero who walks", meadow.MeasureWalk() - scene, 0.3);
}

BENCH("wind and water") {
    Meadow meadow;
    const Ref<WheatManager> field = meadow.AddWheat();
    const std::vector<Ref<Object>> runners = meadow.AddRunners();
    for (int i = 0; i < 50; ++i) meadow.RunFrame();
    // Stops the program if the field has taken in fewer triggers than there are runners; the gust
    // would otherwise be measured without them and look too cheap.
    if (field->rustleTriggers.size() < runners.size()) std::exit(1);
    // A gust that reaches all of them in the same frame.
    const double gust = Milliseconds(
        [&] {
            // Calls the field and its stalks directly instead of running a frame, so nothing but
            // the wheat's own work is in the figure.
            field->UpdateWheat();
            for (const Ref<SlashableWheat>& each : field->wheat) {
                each->SetWindLevel(3);
                each->Frame();
            }
        },
        300);
    PrintLimit("a gust in 600 stalks of wheat through which 20 run", gust, 0.3);
    const std::vector<Ref<Object>> bathers = meadow.AddBathers();
    // Measured with the bathers already there, so that the difference below holds the reflections
    // and not the slimes that cast them.
    const double dry = meadow.MeasureFrame();
    for (const Ref<Object>& each : bathers) Instantiate(Template::Load("effects/reflection.template"), each->Position(), {}, each);
    PrintLimit("200 reflections", meadow.MeasureFrame() - dry, 0.3);
}
