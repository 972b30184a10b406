#include "Journey.h"

#include <algorithm>
#include <map>
#include <queue>

#include "engine/canvas/CanvasRect.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/NPC.h"
#include "game/world/things/Coin.h"
#include "game/world/ways/Warp.h"

Journey::Journey(std::unique_ptr<Hands> (*device)(Game&)) : Play("TitleScreen") { hands = device(*this); }

void Journey::Begin() {
    // Its curtain rises first.
    RunSeconds(2.5f);
    Ref<Object> entry = Object::Find("Title")->Child("Page/Menu/Touch/Begin");
    if (!entry) entry = Object::Find("Title")->Child("Page/Menu/Console/Begin");
    hands->Act(entry->Get<CanvasRect>()->OnScreen().Center());
}

void Journey::ActOn(const Vector3& target) {
    const Vector2 way = Vector2(target - Hero());
    const Vector2 side = std::abs(way.x) > std::abs(way.y) ? Vector2(way.x < 0 ? -1 : 1, 0) : Vector2(0, way.y < 0 ? -1 : 1);
    for (int i = 0; i < 4; ++i) {
        hands->Steer(side);
        RunFrames(1);
    }
    hands->Steer({});
    if (GameController::player) hands->Act(OnScreen(target));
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
        WalkTo(Vector2(person->Position()) - Vector2(0, distance));
        RunSeconds(0.6f);
        ActOn(person->Position());
        RunFrames(5);
    }
    INFO("to ", person->object->GetName(), " in ", Scenes::ActiveName(), ", from ", Hero().x, ", ", Hero().y, ", control ", GameController::PlayerControlEnabled());
    REQUIRE(DialogManager::IsDialogQueued());
    Listen();
}

void Journey::Fight(float range) {
    for (int i = 0; i < 600 && GameController::player; ++i) {
        const Ref<Enemy> enemy = Nearest<Enemy>(range);
        if (!enemy) break;
        const Vector2 way = Vector2(enemy->Position() - Hero());
        // Some are wider than he can reach.
        const Ref<Collider> body = enemy->object->GetBelow<Collider>();
        if (way.Length() > 1.5f && (!body || Distance(body->ClosestPoint(Vector2(Hero())), Vector2(Hero())) > 1)) {
            hands->Steer(Towards(way));
            RunFrames(1);
            continue;
        }
        ActOn(enemy->Position());
    }
    hands->Steer({});
    RunFrames(1);
}

void Journey::CollectCoins() {
    RunSeconds(1);
    for (int i = 0; i < 30; ++i) {
        const Ref<Coin> coin = Nearest<Coin>(9);
        if (!coin) return;
        WalkTo(coin->Position());
        StayUp();
    }
}

bool Journey::Go(const std::vector<Vector2>& places) {
    // Who listens long enough may die and wake meanwhile.
    const Ref<Player> walker = GameController::player;
    for (const Vector2& place : places) {
        for (int leg = 0; leg < 12 && GameController::player && Distance(Vector2(Hero()), place) > 0.5f; ++leg) {
            Fight(4);
            // Somebody may go on talking after his death.
            if (!GameController::player) return false;
            StayUp();
            if (walker && GameController::player == walker) WalkTo(place, 25);
            else return false;
        }
        if (!walker || GameController::player != walker) return false;
        INFO("on the way to ", place.x, ", ", place.y, " he stands at ", Hero().x, ", ", Hero().y, " in ", Scenes::ActiveName());
        REQUIRE(Distance(Vector2(Hero()), place) < 0.6f);
    }
    return true;
}

void Journey::GoOrWake(const std::vector<Vector2>& places, const char* rest) {
    for (int lives = 8; !Go(places); --lives) {
        REQUIRE(lives > 0);
        WakeAt(rest);
    }
}

namespace {

/// A way out is taken only by who wants to.
bool LeadsElsewhere(Vector2 place, Vector2 goal, float width) {
    for (const Ref<Collider>& each : Physics::OverlapCircle(place, width, LayerMask::Of({"Area"}))) {
        if (each->Get<Warp>() && !each->Contains(goal)) return true;
    }
    return false;
}

/// Whether he fits there.
bool IsFree(Vector2 place, const LayerMask& walls, Vector2 goal, float width = 0.36f) {
    for (const Ref<Collider>& each : Physics::OverlapCircle(place, width, walls, Physics::Triggers::Ignored)) {
        const Ref<Body> body = each->GetBody();
        if (!body || body->kind != Body::Kind::Dynamic) return false;
    }
    return !LeadsElsewhere(place, goal, width);
}

bool IsOpen(Vector2 from, Vector2 to, const LayerMask& walls, Vector2 goal) {
    const int steps = static_cast<int>(Distance(from, to) / 0.25f) + 1;
    for (int i = 1; i <= steps; ++i) {
        if (!IsFree(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)), walls, goal)) return false;
    }
    return true;
}
}

std::vector<Vector2> Journey::FindWay(Vector2 from, Vector2 to) const {
    constexpr float Step = 0.5f;
    using Cell = std::pair<int, int>;
    const LayerMask walls = GameController::player->currentEntityLayer == 0 ? GameController::floor1Mask : GameController::floor2Mask;
    const auto place = [&](Cell cell) { return from + Vector2(static_cast<float>(cell.first), static_cast<float>(cell.second)) * Step; };
    struct Open {
        float length, guess;
        Cell cell;
        bool operator<(const Open& other) const { return guess > other.guess; }
    };
    std::map<Cell, std::pair<float, Cell>> known{{{0, 0}, {0, {0, 0}}}};
    std::map<Cell, bool> free;
    std::priority_queue<Open> open;
    open.push({0, Distance(from, to), {0, 0}});
    Cell nearest{0, 0};
    for (int looks = 0; !open.empty() && looks < 200000; ++looks) {
        const Open now = open.top();
        open.pop();
        if (now.length > known[now.cell].first) continue;
        if (Distance(place(now.cell), to) < Distance(place(nearest), to)) nearest = now.cell;
        if (Distance(place(nearest), to) < Step) break;
        for (int x = -1; x <= 1; ++x) {
            for (int y = -1; y <= 1; ++y) {
                const Cell next{now.cell.first + x, now.cell.second + y};
                const auto [seen, isNew] = free.try_emplace(next);
                // He may stand in a narrow corner.
                if (isNew) seen->second = IsFree(place(next), walls, to, Distance(place(next), from) < 1 ? 0.2f : 0.36f);
                const float length = now.length + (x != 0 && y != 0 ? 1.414f : 1) * Step;
                if (!seen->second) continue;
                const auto [known_, isFirst] = known.try_emplace(next, length, now.cell);
                if (!isFirst && known_->second.first <= length) continue;
                known_->second = {length, now.cell};
                open.push({length, length + Distance(place(next), to), next});
            }
        }
    }
    std::vector<Vector2> way;
    if (Distance(place(nearest), to) < Step) way.push_back(to);
    for (Cell cell = nearest; cell != Cell{0, 0}; cell = known[cell].second) way.push_back(place(cell));
    std::reverse(way.begin(), way.end());
    // He cuts corners.
    std::vector<Vector2> straight;
    Vector2 last = from;
    for (size_t i = 0; i < way.size(); ++i) {
        if (i + 1 < way.size() && IsOpen(last, way[i + 1], walls, to)) continue;
        straight.push_back(last = way[i]);
    }
    return straight;
}

bool Journey::FindTo(Vector2 place, float near) {
    const std::string scene = Scenes::ActiveName();
    for (int tries = 0; tries < 12; ++tries) {
        for (const Vector2& each : FindWay(Hero(), place)) {
            for (int leg = 0; leg < 8 && Distance(Vector2(Hero()), each) > 0.3f; ++leg) {
                if (isArmed) Fight(3);
                if (GameController::player) StayUp();
                if (!GameController::player) return Scenes::ActiveName() != scene;
                const Vector2 before = Hero();
                WalkTo(each, 50);
                // Round whoever stands in his way.
                const bool isBlocked = GameController::player && Scenes::ActiveName() == scene && Distance(Vector2(Hero()), before) < 0.2f;
                const Vector2 aside = before + Rotated((each - before).Normalized(), leg % 2 == 0 ? 90 : -90) * 1.5f;
                if (isBlocked && !LeadsElsewhere(aside, place, 0.8f)) WalkTo(aside, 25);
                // He has got through, or has fallen.
                if (!GameController::player || Scenes::ActiveName() != scene) return Scenes::ActiveName() != scene;
            }
        }
        if (Distance(Vector2(Hero()), place) < near) return true;
    }
    return false;
}

void Journey::StayUp() {
    Listen();
    if (IsAsked()) Answer(1);
}

void Journey::GoThrough(const char* way, const std::string& scene) {
    WalkTo(Object::Find(way)->Get<Collider>()->Bounds().center);
    INFO("through ", std::string(way), " from ", Hero().x, ", ", Hero().y, " in ", Scenes::ActiveName());
    REQUIRE(Arrives(scene));
    RunSeconds(1);
}

void Journey::WakeAt(const char* place) {
    REQUIRE(Comes(15, [] { return static_cast<bool>(GameController::player); }));
    RunSeconds(2);
    CHECK(Distance(Hero(), Object::Find(place)->Position()) < 1);
    CHECK(GameController::player->health == GameController::player->maxHealth);
}
