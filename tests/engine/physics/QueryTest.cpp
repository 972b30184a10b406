/*
 * Puts colliders into a scene and asks Physics, or a collider itself, what lies at a point, in a
 * circle or along a line. Most queries come straight after a change with no frame between, so they
 * pass only if moves, layers, activation and removal count at once. Names turns a result into one
 * string, so a comparison checks the order as well as the members. The last two tests ask single
 * colliders about their shape, including one on an inactive object.
 */
#include "Game.h"
#include "engine/data/Register.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PolygonCollider.h"

namespace {
std::string Names(const std::vector<Ref<Collider>>& colliders) {
    std::string names;
    for (const Ref<Collider>& each : colliders) names += each->object->GetName();
    return names;
}
std::string Names(const std::vector<Physics::Hit>& hits) {
    std::string names;
    for (const Physics::Hit& each : hits) names += each.collider->object->GetName();
    return names;
}
}

TEST_CASE("Queries see what code has just done") {
    Game game(
        "- {object: A, BoxCollider: {}}\n- {object: B, at: [1, 0], BoxCollider: {isTrigger: true}}\n- {object: C, at: [2, 0], BoxCollider: {}, Body: {}}");
    const Ref<Object> a = Object::Find("A"), c = Object::Find("C");
    // The circle reaches from 0.4 to 1.6, just past the near faces of A at 0.5 and C at 1.5.
    CHECK(Names(Physics::OverlapCircle({1, 0}, 0.6f)) == "ABC");
    CHECK(Names(Physics::OverlapCircle({1, 0}, 0.6f, LayerMask::All(), Physics::Triggers::Ignored)) == "AC");
    // A mask without any bit matches no layer.
    CHECK(Names(Physics::OverlapCircle({1, 0}, 0.6f, LayerMask{0})) == "");

    a->SetPosition(Vector2(10, 0));
    CHECK(Names(Physics::OverlapPoint({10.4f, 0.4f})) == "A");
    // A must be gone from its old place as well as found at its new one.
    CHECK(Names(Physics::OverlapPoint({0, 0})) == "");
    c->SetPosition(Vector2(10, 0));
    CHECK(Names(Physics::OverlapPoint({10, 0})) == "AC");
    a->SetLayer(3);
    // A mask has one bit for each layer, so layer 3 is 1 << 3.
    CHECK(Names(Physics::OverlapPoint({10, 0}, LayerMask{1 << 3})) == "A");
    a->SetActive(false);
    CHECK(Names(Physics::OverlapPoint({10, 0})) == "C");
    c->Destroy();
    CHECK(Names(Physics::OverlapPoint({10, 0})) == "");
    a->SetActive(true);
    CHECK(Names(Physics::OverlapPoint({10, 0})) == "A");

    const Ref<Object> fresh = Object::Make("D");
    fresh->Add<CircleCollider>()->radius = 3;
    fresh->SetPosition(Vector2(0, 20));
    CHECK(Names(Physics::OverlapPoint({0, 22})) == "D");
    fresh->Get<CircleCollider>()->radius = 5;
    // The frame is far shorter than a physics step. The point asked for next is 4 from the centre,
    // outside the old radius of 3, so the new radius must have been taken over.
    game.RunFrames(1, 0.001f);
    CHECK(Names(Physics::OverlapPoint({0, 24})) == "D");
}

TEST_CASE("Rays and lines find what stands on the way") {
    Game game(R"(
- {object: Far, at: [6, 0], BoxCollider: {}}
- {object: Near, at: [3, 0], CircleCollider: {}}
- {object: Area, BoxCollider: {isTrigger: true}}
- {object: Line, at: [8, 0], rotation: 90, EdgeCollider: {}}
)");
    const Physics::Hit hit = Physics::CastRay({0, 0}, {5, 0}, Infinity);
    CHECK(hit.collider->object->GetName() == "Near");
    // The circle's near edge is at 3 - 0.5. The distance is in world units, whatever the length of
    // the direction.
    CHECK(hit.distance == doctest::Approx(2.5));
    CHECK(hit.point == Vector2(2.5f, 0));
    CHECK(hit.normal == Vector2(-1, 0));
    CHECK_FALSE(Physics::CastRay({0, 0}, {1, 0}, 2.4f));
    // A direction of zero leads nowhere and gives an empty hit.
    CHECK_FALSE(Physics::CastRay({0, 0}, {0, 0}, 5));
    CHECK(Names(Physics::CastLine({0, 0}, {9, 0})) == "AreaNearFarLine");
    // Hits are sorted by their distance from the start, so the way back lists them in reverse.
    CHECK(Names(Physics::CastLine({9, 0}, {0, 0})) == "LineFarNearArea");
    // A line without length acts as a query at a point.
    CHECK(Names(Physics::CastLine({3, 0}, {3, 0})) == "Near");
    // The line starts inside Area, which therefore counts as met at once.
    CHECK(Physics::CastLine({0, 0}, {9, 0})[0].distance == 0);
}

TEST_CASE("A collider answers for its own shape at any time") {
    Game game(R"(
- object: Corner
  active: false
  at: [10, 0]
  scale: [-1, 1]
  PolygonCollider: {points: [[0, 0], [3, 0], [3, 1], [1, 1], [1, 3], [0, 3]]}
- {object: Ball, at: [-3, 0], scale: [1, 2], CircleCollider: {}}
)");
    // The true asks for inactive objects too; Corner would be left out without it.
    const std::vector<Ref<Collider>> found = Object::FindAll<Collider>(true);
    REQUIRE(found.size() == 2);
    const Ref<Collider> corner = found[0], ball = found[1];
    struct Case {
        Vector2 point;
        Vector2 closest;
    };
    // Mirrored about x = 10, the corner covers 7 to 10 along the bottom and 9 to 10 up to a height
    // of 3. The point (8, 2) lies in the notch, one unit from both arms, and the lower one is
    // expected.
    const Case cases[]{{{9.5f, 2.5f}, {9.5f, 2.5f}}, {{7.5f, 0.5f}, {7.5f, 0.5f}}, {{8, 2}, {8, 1}}, {{10.5f, 1}, {10, 1}}, {{8.2f, 4}, {9, 3}}};
    for (const Case& each : cases) {
        CAPTURE(each.point.x);
        CHECK(corner->ClosestPoint(each.point) == each.closest);
        // A point inside is its own closest one, so both answers have to agree.
        CHECK(corner->Contains(each.point) == (each.point == each.closest));
    }
    CHECK(corner->Bounds().center == Vector3(8.5f, 1.5f));
    // The bounds cover the notch too, and Contains takes no notice of depth.
    CHECK(corner->Bounds().Contains({8, 2, 500}));
    // A look along the depth meets it where it stands.
    float distance = 0;
    CHECK(corner->Bounds().HitBy({8, 2, -10}, {0, 0, 1}, distance));
    CHECK(distance == 10);
    CHECK_FALSE(corner->Overlaps(ball));

    // Circles stay round.
    CHECK(Vector2(ball->Bounds().extents) == Vector2(1, 1));
    ball->Get<CircleCollider>()->radius = 4;
    CHECK(Vector2(ball->Bounds().extents) == Vector2(8, 8));
    // Centred at -3 with radius 8 the ball reaches x = 5, short of the corner's edge at 7; moved
    // to 0 it reaches 8.
    CHECK_FALSE(corner->Overlaps(ball));
    ball->SetPosition(Vector2(0, 0));
    CHECK(corner->Overlaps(ball));
}

TEST_CASE("Any outline is covered whole and nothing else") {
    struct Case {
        const char* what;
        std::vector<Vector2> points;
        // The area known by hand, or 0 if only the comparison with the crossing count applies. The
        // comb is a bar of 7 with four teeth of 2 each, which makes 15.
        float area;
    };
    const Case cases[]{
        {"comb", {{0, 0}, {7, 0}, {7, 3}, {6, 3}, {6, 1}, {5, 1}, {5, 3}, {4, 3}, {4, 1}, {3, 1}, {3, 3}, {2, 3}, {2, 1}, {1, 1}, {1, 3}, {0, 3}}, 15},
        {"clockwise, with needless points", {{0, 0}, {0, 1}, {0, 2}, {0, 2}, {2, 2}, {2, 1}, {1, 1}, {1, 0}, {0.5f, 0}}, 3},
        {"many corners",
         [] {
             std::vector<Vector2> round;
             // Corners alternate between radius 1 and 2, 9 degrees apart, which gives a star with
             // 20 tips.
             for (int i = 0; i < 40; ++i) round.push_back(Rotated({i % 2 ? 2.0f : 1.0f, 0}, static_cast<float>(i) * 9));
             return round;
         }(),
         0},
    };
    Game game;
    for (const Case& each : cases) {
        CAPTURE(each.what);
        const Ref<PolygonCollider> collider = Object::Make("Outline")->Add<PolygonCollider>();
        collider->points = each.points;
        float covered = 0, wanted = 0;
        // Samples sit in the middle of cells 0.1 wide, away from the outlines' whole-number edges,
        // and each stands for an area of 0.01.
        for (float x = -2.95f; x < 8; x += 0.1f) {
            for (float y = -2.95f; y < 4; y += 0.1f) {
                covered += collider->Contains({x, y}) ? 0.01f : 0;
                // Counts how often a way to the right crosses the outline.
                bool isInside = false;
                for (size_t i = 0; i < each.points.size(); ++i) {
                    const Vector2 a = each.points[i], b = each.points[(i + 1) % each.points.size()];
                    // The first test takes only edges with one end above y and the other not. That
                    // counts a shared corner once and keeps level edges out, so b.y - a.y is not
                    // zero in the division. An odd number of crossings means inside.
                    if ((a.y > y) != (b.y > y) && x < a.x + (y - a.y) / (b.y - a.y) * (b.x - a.x)) isInside = !isInside;
                }
                wanted += isInside ? 0.01f : 0;
            }
        }
        CHECK(covered == doctest::Approx(wanted).epsilon(0.001));
        if (each.area > 0) CHECK(covered == doctest::Approx(each.area).epsilon(0.01));
        CHECK(game.TakeLog() == "");
    }
}
