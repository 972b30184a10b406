/*
 * Plays the game through a pair of hands and finds the hero's ways by asking physics what stands
 * where. FindTo plans with FindWay, walks the places one by one, and fights, rolls free, reads or
 * cuts things down in between. FindWay searches a grid of half units, where LookAt tells what each
 * cell holds, and IsOpen then lets it leave out needless turns. Nearly every action runs frames in
 * which the hero may fall or the scene may change, so ScenePlayer::player is tested again after
 * them.
 */
#include "Journey.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <queue>

#include "engine/canvas/CanvasRect.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/things/Coin.h"
#include "game/world/things/Crate.h"
#include "game/world/things/SlashableBush.h"
#include "game/world/ways/EntityFloorChangeTrigger.h"
#include "game/world/ways/InterSceneWarp.h"
#include "game/world/ways/JumpDownArea.h"

// The hands are made in the body, not before, since they need the game that the base has set up by
// then.
Journey::Journey(std::unique_ptr<Hands> (*device)(Game&)) : Play("TitleScreen") { hands = device(*this); }

void Journey::Begin() {
    // Its curtain rises first.
    RunSeconds(2.5f);
    // The menu has its entry on a touch page or on a console page; the second is looked for only
    // when the first isn't there.
    Ref<Object> entry = Object::Find("Title")->Child("Page/Menu/Touch/Begin");
    if (!entry) entry = Object::Find("Title")->Child("Page/Menu/Console/Begin");
    hands->Act(entry->Get<CanvasRect>()->OnScreen().Center());
    // The saved scene is read beside the game, which passes faster here than a real one.
    for (int i = 0; i < 20 && Scenes::ActiveName() == "TitleScreen"; ++i) Comes(30, [] { return Scenes::ActiveName() != "TitleScreen"; });
    while (Scenes::ActiveName() == "FirstWords") {
        Listen();
        RunFrames(5);
    }
}

void Journey::ActOn(const Vector3& target) {
    const Vector2 way = Vector2(target - Hero());
    // He turns along the longer axis only: a target at (0.5, -2) from him makes him face down.
    // Equal distances count as vertical.
    const Vector2 side = std::abs(way.x) > std::abs(way.y) ? Vector2(way.x < 0 ? -1 : 1, 0) : Vector2(0, way.y < 0 ? -1 : 1);
    // Steered anew on each of four frames, because a thumb needs several calls to push the stick.
    for (int i = 0; i < 4; ++i) {
        hands->Steer(side);
        RunFrames(1);
    }
    hands->Steer({});
    // He may have fallen while he turned.
    if (ScenePlayer::player) hands->Act(OnScreen(target));
}

void Journey::Answer(int answer) {
    REQUIRE(IsAsked());
    hands->Choose(answer);
    Listen();
}

void Journey::Talk(const Ref<NPC>& person, float distance) {
    // People move, and don't talk while they are threatened.
    for (int i = 0; i < 10 && !DialogManager::IsDialogQueued(); ++i) {
        Fight(5);
        // He stands below the person, so that ActOn turns him up. The place is taken anew on each
        // try, as the person may have walked on.
        WalkTo(Vector2(person->Position()) - Vector2(0, distance));
        RunSeconds(0.6f);
        ActOn(person->Position());
        RunFrames(5);
    }
    INFO("to ", person->object->GetName(), " in ", Scenes::ActiveName(), ", from ", Hero().x, ", ", Hero().y, ", control ",
         ScenePlayer::PlayerControlEnabled());
    REQUIRE(DialogManager::IsDialogQueued());
    Listen();
}

void Journey::Fight(float range) {
    // Bounded, so that an enemy he can't reach or beat doesn't hold up the test forever.
    for (int i = 0; i < 600 && ScenePlayer::player; ++i) {
        const Ref<Enemy> enemy = Nearest<Enemy>(range);
        // Who has given up fighting can't be beaten any more.
        if (!enemy || (!enemy->hittable && !enemy->aggro)) break;
        const Vector2 way = Vector2(enemy->Position() - Hero());
        // Pinned to the ground, he rolls away.
        if (ScenePlayer::playerControl->isBound && i % 30 == 0) hands->Roll(Towards(-way));
        // The roll ran frames, in which the enemy may have vanished.
        if (!enemy) continue;
        // Some are wider than he can reach.
        const Ref<Collider> body = enemy->object->GetBelow<Collider>();
        // Near enough is 1.5 from the enemy's middle, or 1 from the edge of its body. One whose
        // middle is 3 away but whose edge is 0.8 away is struck and not approached.
        if (way.Length() > 1.5f && (!body || Distance(body->ClosestPoint(Vector2(Hero())), Vector2(Hero())) > 1)) {
            hands->Steer(Towards(way));
            RunFrames(1);
            continue;
        }
        ActOn(enemy->Position());
    }
    // Without this he would go on walking after the fight in the direction last steered.
    hands->Steer({});
    RunFrames(1);
}

void Journey::CollectCoins() {
    RunSeconds(1);
    // The nearest coin is looked for again after each walk, from where he then stands. The bound
    // ends it should one stay out of reach.
    for (int i = 0; i < 30; ++i) {
        const Ref<Coin> coin = Nearest<Coin>(9);
        if (!coin) return;
        WalkTo(coin->Position());
        GetReadyToWalk();
    }
}

bool Journey::Go(const std::vector<Vector2>& places) {
    // Who listens long enough may die and wake meanwhile.
    const Ref<Player> walker = ScenePlayer::player;
    for (const Vector2& place : places) {
        // Up to twelve legs for each place, every one beginning with a fight, since enemies may
        // push him off the line.
        for (int leg = 0; leg < 12 && ScenePlayer::player && Distance(Vector2(Hero()), place) > 0.5f; ++leg) {
            Fight(4);
            // Somebody may go on talking after his death.
            if (!ScenePlayer::player) return false;
            GetReadyToWalk();
            // Who has died and woken is another Player than the one who set out, so this counts as
            // a fall even though there is a hero again.
            if (walker && ScenePlayer::player == walker) WalkTo(place, 25);
            else return false;
        }
        if (!walker || ScenePlayer::player != walker) return false;
        INFO("on the way to ", place.x, ", ", place.y, " he stands at ", Hero().x, ", ", Hero().y, " in ", Scenes::ActiveName());
        REQUIRE(Distance(Vector2(Hero()), place) < 0.6f);
    }
    return true;
}

void Journey::GoOrWake(const std::vector<Vector2>& places, const char* rest) {
    // He may wake eight times; the ninth fall fails the test. Each time he begins with the first
    // place again, so that one has to be within a straight walk of `rest`.
    for (int lives = 8; !Go(places); --lives) {
        REQUIRE(lives > 0);
        WakeAt(rest);
    }
}

namespace {

/// A way out is taken only by who wants to.
bool LeadsElsewhere(Vector2 place, Vector2 goal, float width) {
    for (const Ref<Collider>& each : Physics::OverlapCircle(place, width, LayerMask::Of({"Area"}))) {
        // A warp that also covers the goal doesn't count, since there he means to go in.
        if (each->Get<Warp>() && !each->Contains(goal)) return true;
    }
    return false;
}

/// What he finds at a place when he comes there on one of the floors.
struct Spot {
    bool isFree = true;
    // The floor he is on once he stands there, which stairs may have changed.
    int floor = 0;
    /// A door, or a ledge to jump from, and what lies behind.
    std::optional<Vector2> door, leadsTo;
};

// LookAt takes these for free ground, because CutDown clears them when he comes to them.
bool IsCuttable(const Collider& thing) { return thing.Get<SlashableBush>() || thing.Get<Crate>(); }

// First come the solid things of his own floor, any of which ends the look, then the areas, which
// may change the floor or offer a door. The width is the radius of the circle that has to be free.
Spot LookAt(Vector2 place, int floor, Vector2 goal, bool usesDoors, float width = 0.36f) {
    Spot spot{.floor = floor};
    for (const Ref<Collider>& each :
         Physics::OverlapCircle(place, width, floor == 0 ? GameController::floor1Mask : GameController::floor2Mask, Physics::Triggers::Ignored)) {
        const Ref<Body> body = each->GetBody();
        // Dynamic bodies don't block a way, since they can move before he gets there. Fixed ones
        // do, unless he can cut them down.
        if (!IsCuttable(*each) && (!body || body->kind != Body::Kind::Dynamic)) return {.isFree = false};
    }
    for (const Ref<Collider>& each : Physics::OverlapCircle(place, width, LayerMask::Of({"Area"}))) {
        if (const Ref<EntityFloorChangeTrigger> stairs = each->Get<EntityFloorChangeTrigger>()) spot.floor = stairs->changeToFloor;
        if (const Ref<JumpDownArea> ledge = each->Get<JumpDownArea>(); ledge && usesDoors && ledge->stopPosition && !each->Contains(goal)) {
            spot.door = each->Bounds().center;
            spot.leadsTo = ledge->stopPosition->Position();
        }
        // A way that leads elsewhere is taken only by who wants to.
        const Ref<Warp> warp = each->Get<Warp>();
        // The far end of another warp has no target of its own, so he can step on it without being
        // taken away.
        const bool onlyReceives = warp && !warp->warpTo && !each->Get<InterSceneWarp>();
        // He may also walk freely where the goal lies in the warp, or where he already stands in
        // it.
        if (!warp || onlyReceives || each->Contains(goal) || each->Contains(Vector2(ScenePlayer::player->Position()))) continue;
        // Only an enabled warp within the scene serves as a door, and only if doors are wanted.
        // One to another scene blocks the way like a wall.
        if (!usesDoors || !warp->warpTo || !warp->IsWarpEnabled()) return {.isFree = false};
        // The middle of the area, not of the cell, so that he surely walks into it.
        spot.door = each->Bounds().center;
        spot.leadsTo = warp->warpTo->Position();
    }
    return spot;
}

bool IsOpen(Vector2 from, Vector2 to, int floor, Vector2 goal) {
    // Looks at least every quarter unit: a distance of 1 is cut into five steps of 0.2. The start
    // isn't looked at, since he stands there already.
    const int steps = static_cast<int>(Distance(from, to) / 0.25f) + 1;
    for (int i = 1; i <= steps; ++i) {
        const Spot spot = LookAt(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)), floor, goal, false);
        // A change of floor closes the line, so the place at the stairs stays on the way.
        if (!spot.isFree || spot.floor != floor) return false;
    }
    return true;
}

/// Half a unit wide.
struct Cell {
    int x, y, floor;
    // The maps of FindWay need an order of the cells.
    auto operator<=>(const Cell&) const = default;
};
}

// When neither width leads to the goal, the wide way to the nearest place is given. Callers
// therefore have to compare its last place with the goal; an empty way means that he can't come
// any nearer than he is.
std::vector<Vector2> Journey::FindWay(Vector2 from, Vector2 to) const {
    const std::vector<Vector2> easy = FindWay(from, to, 0.36f);
    if (!easy.empty() && easy.back() == to) return easy;
    // Through narrow doors, too.
    const std::vector<Vector2> narrow = FindWay(from, to, 0.22f);
    return !narrow.empty() && narrow.back() == to ? narrow : easy;
}

std::vector<Vector2> Journey::FindWay(Vector2 from, Vector2 to, float width) const {
    constexpr float Step = 0.5f;
    // Cells are counted from where he starts: {2, -1} is one unit right and half a unit down.
    const auto place = [&](Cell cell) { return from + Vector2(static_cast<float>(cell.x), static_cast<float>(cell.y)) * Step; };
    struct Open {
        float length, guess;
        Cell cell;
        // Turned round, because a priority_queue hands out the greatest first and the shortest
        // guess is wanted.
        bool operator<(const Open& other) const { return guess > other.guess; }
    };
    const Cell start{0, 0, ScenePlayer::player->currentEntityLayer};
    // The shortest length found so far to each cell, and the cell it came from. The start comes
    // from itself, where the way back ends.
    std::map<Cell, std::pair<float, Cell>> known{{start, {0, start}}};
    std::map<Cell, Spot> seen;
    std::priority_queue<Open> open;
    open.push({0, Distance(from, to), start});
    Cell nearest = start;
    // The bound ends the search on open ground without walls round it.
    for (int looks = 0; !open.empty() && looks < 200000; ++looks) {
        const Open now = open.top();
        open.pop();
        // A cell is queued again when a shorter way to it turns up; its older entry is passed over
        // here.
        if (now.length > known[now.cell].first) continue;
        if (Distance(place(now.cell), to) < Distance(place(nearest), to)) nearest = now.cell;
        if (Distance(place(nearest), to) < Step) break;
        const auto goOn = [&](Cell next, float way) {
            const auto [entry, isFirst] = known.try_emplace(next, now.length + way, now.cell);
            // Only a truly shorter way replaces the known one.
            if (!isFirst && entry->second.first <= now.length + way) return;
            entry->second = {now.length + way, now.cell};
            open.push({now.length + way, now.length + way + Distance(place(next), to), next});
        };
        // From a door or ledge he goes on only to where it leads, at a cost of 1 however far that
        // is. From x = 10, a door to x = 210.2 leads to column 400, as 400.4 is rounded to the
        // grid.
        if (const auto here = seen.find(now.cell); here != seen.end() && here->second.leadsTo) {
            const Vector2 way = (*here->second.leadsTo - from) / Step;
            goOn({static_cast<int>(std::round(way.x)), static_cast<int>(std::round(way.y)), now.cell.floor}, 1);
            continue;
        }
        for (int x = -1; x <= 1; ++x) {
            for (int y = -1; y <= 1; ++y) {
                Cell next{now.cell.x + x, now.cell.y + y, now.cell.floor};
                // Each cell is looked at once for each floor he may come from, as asking physics
                // is slow. The key holds the floor before the step, and the stairs may change it
                // below.
                const auto [spot, isNew] = seen.try_emplace(next);
                // He may stand in a narrow corner, or want to get into one.
                const bool isNarrow = Distance(place(next), from) < 1 || Distance(place(next), to) < 1;
                if (isNew) spot->second = LookAt(place(next), next.floor, to, usesDoors, isNarrow ? 0.2f : width);
                if (!spot->second.isFree) continue;
                next.floor = spot->second.floor;
                // A diagonal step is 0.707 long, a straight one 0.5.
                goOn(next, (x != 0 && y != 0 ? 1.414f : 1) * Step);
            }
        }
    }
    std::vector<std::pair<Vector2, int>> way;
    // The last place is the goal itself and not its cell, so callers can tell success with ==.
    if (Distance(place(nearest), to) < Step) way.push_back({to, nearest.floor});
    // Cells he came to by stairs or through a door may not be in `seen` under this floor; they
    // then get an empty Spot, and their own place is used.
    for (Cell cell = nearest; cell != start; cell = known[cell].second) way.push_back({seen[cell].door.value_or(place(cell)), cell.floor});
    std::reverse(way.begin(), way.end());
    // He cuts corners.
    std::vector<Vector2> straight;
    std::pair<Vector2, int> last{from, start.floor};
    for (size_t i = 0; i < way.size(); ++i) {
        // A place is left out if the one after it can be reached straight from the last one kept.
        // From A past B to C, B goes when A to C is open, and C is then tried against D in the
        // same way.
        if (i + 1 < way.size() && way[i + 1].second == last.second && IsOpen(last.first, way[i + 1].first, last.second, to)) continue;
        last = way[i];
        straight.push_back(last.first);
    }
    return straight;
}

bool Journey::CanFind(Vector2 place) const {
    const std::vector<Vector2> way = FindWay(Hero(), place);
    // An empty way leaves him where he is, which is still good enough within half a unit.
    return (way.empty() ? Vector2(Hero()) : way.back()) == place || Distance(Vector2(Hero()), place) < 0.5f;
}

std::string Journey::WhatBlocks(Vector2 place) const {
    const std::vector<Vector2> way = FindWay(Hero(), place);
    const Vector2 end = way.empty() ? Vector2(Hero()) : way.back();
    std::string things = "he came to " + std::to_string(end.x) + ", " + std::to_string(end.y) + " on floor " +
                         std::to_string(ScenePlayer::player->currentEntityLayer) + ", where there are";
    for (const Ref<Collider>& each : Physics::OverlapCircle(end, 1.2f)) things += " " + each->object->GetName();
    return things;
}

bool Journey::FindTo(Vector2 place, float near) {
    const std::string scene = Scenes::ActiveName();
    // Each try plans anew from where he stands, because fights, doors and side steps lead him off
    // the old way.
    for (int tries = 0; tries < 12; ++tries) {
        bool isElsewhere = false;
        std::vector<Vector2> way = FindWay(Hero(), place);
        // Who was pushed into a house gets out of it as others do.
        if (way.empty() || way.back() != place) {
            // Doors are allowed for this one search only, and the caller's choice is put back.
            const bool usedDoors = std::exchange(usesDoors, true);
            way = FindWay(Hero(), place);
            usesDoors = usedDoors;
        }
        for (const Vector2& each : way) {
            if (isElsewhere) break;
            for (int leg = 0; leg < 8 && Distance(Vector2(Hero()), each) > 0.3f; ++leg) {
                if (isArmed) Fight(3);
                if (ScenePlayer::player) GetReadyToWalk();
                // Without a hero, a changed scene means that he went out, which counts as
                // arriving; in the same scene he has fallen.
                if (!ScenePlayer::player) return Scenes::ActiveName() != scene;
                const Vector2 before = Hero();
                WalkTo(each, 50);
                // Through a door: what comes next is new.
                isElsewhere = ScenePlayer::player && Distance(Vector2(Hero()), before) > 12;
                if (isElsewhere) break;
                const bool isBlocked = ScenePlayer::player && Scenes::ActiveName() == scene && Distance(Vector2(Hero()), before) < 0.2f;
                // Through what can be cut down, round whoever stands in his way.
                if (isBlocked && CutDown()) continue;
                // 1.5 units across his way, to one side on even legs and to the other on odd ones,
                // so a second try goes round the other side.
                const Vector2 aside = before + Rotated((each - before).Normalized(), leg % 2 == 0 ? 90 : -90) * 1.5f;
                if (isBlocked && !LeadsElsewhere(aside, place, 0.8f)) WalkTo(aside, 25);
                // He has got through, or has fallen.
                if (!ScenePlayer::player || Scenes::ActiveName() != scene) return Scenes::ActiveName() != scene;
            }
        }
        if (Distance(Vector2(Hero()), place) < near) return true;
    }
    return false;
}

bool Journey::CutDown() {
    for (const Ref<Collider>& each : Physics::OverlapCircle(Hero(), 1, LayerMask::All(), Physics::Triggers::Ignored)) {
        if (!IsCuttable(*each)) continue;
        const Ref<Object> thing = each->object;
        // Up to six blows, testing before each whether the thing is still there, since the last
        // one may have removed it.
        for (int blow = 0; blow < 6 && thing && each && each->IsEnabled(); ++blow) {
            ActOn(thing->Position());
            RunFrames(10);
        }
        // True even if it still stands: FindTo then tries the same place again instead of stepping
        // aside.
        return true;
    }
    return false;
}

void Journey::GetReadyToWalk() {
    for (int i = 0; i < 20 && ScenePlayer::player && ScenePlayer::playerControl->isBound; ++i) {
        // The gamepad's button for rolling, whichever hands are playing.
        Input::InjectKey("gamepad/east", true);
        RunFrames(3);
        Input::InjectKey("gamepad/east", false);
        RunFrames(3);
    }
    if (!ScenePlayer::player) return;
    Listen();
    if (IsAsked()) Answer(usesDoors ? 0 : 1);
}

void Journey::GoThrough(const char* way, const std::string& scene) {
    WalkTo(Object::Find(way)->Get<Collider>()->Bounds().center);
    INFO("through ", std::string(way), " from ", Hero().x, ", ", Hero().y, " in ", Scenes::ActiveName());
    REQUIRE(Arrives(scene));
    RunSeconds(1);
}

void Journey::WakeAt(const char* place) {
    // There is no hero between death and waking. This has to hold before the checks below, which
    // read his place and health.
    REQUIRE(Comes(15, [] { return static_cast<bool>(ScenePlayer::player); }));
    RunSeconds(2);
    CHECK(Distance(Hero(), Object::Find(place)->Position()) < 1);
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth);
}
