/*
 * Checks the maths types by comparing results with values worked out by hand, with the stress on
 * inputs where a plain formula would divide by zero, overshoot or lose a direction. Exact
 * comparisons stand where a result should be hit exactly, and tolerances where rounding gets in.
 * The tests share only two small helpers and keep no state between them.
 */
#include <cmath>

#include "engine/maths/Box.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Maths.h"
#include "engine/maths/Matrix.h"
#include "engine/maths/Random.h"

namespace {

bool IsNear(const Vector3& a, const Vector3& b) { return Distance(a, b) < 1e-4f; }

float SmoothFor(float seconds, float step, float time, float topSpeed = Infinity) {
    float value = 0, velocity = 0;
    // Stops half a step early so that rounding in the summed time can't add a step. For 0.3
    // seconds at 1/60 this makes exactly 18 steps. The velocity is carried from one call to the
    // next, as the smoothing needs it.
    for (float passed = 0; passed < seconds - step / 2; passed += step) value = Smooth(value, 10, velocity, time, topSpeed, step);
    return value;
}
}

TEST_CASE("Smoothing arrives without swinging past, whatever the frame rate") {
    CHECK(SmoothFor(0.3f, 1.0f / 60, 0.3f) == doctest::Approx(SmoothFor(0.3f, 1.0f / 144, 0.3f)).epsilon(0.03));
    CHECK(SmoothFor(3, 1.0f / 60, 0.3f) == doctest::Approx(10));
    // At a top speed of 2, one second covers at most 2 units; the rest is slack for rounding.
    CHECK(SmoothFor(1, 1.0f / 60, 0.1f, 2) <= 2.05f);

    float velocity = 5;
    CHECK(Smooth(3, 10, velocity, 0.3f, Infinity, 0) == 3); // a frame without time
    CHECK(velocity == 5);
    CHECK(std::isfinite(Smooth(3, 10, velocity, 0, Infinity, 0.02f)));
    // A speed of 100 would cover 10 units in this step with only 0.1 left to go, so the result has
    // to be held at the target.
    CHECK(Smooth(9.9f, 10, velocity = 100, 0.3f, Infinity, 0.1f) <= 10);
}

TEST_CASE("Directions that are too short or opposite give something sound") {
    CHECK(Vector2(1e-6f, 0).Normalized() == Vector2());
    CHECK(Vector3(3, 0, 4).Normalized() == Vector3(0.6f, 0, 0.8f));
    // A zero vector has no direction to turn from, so the blend is a straight one.
    CHECK(SphericalBlend(Vector3(), Vector3(2, 0), 0.5f) == Vector3(1, 0));
    // Direction and length are blended separately: halfway between the two directions is 45
    // degrees, and halfway between lengths 1 and 3 is 2.
    CHECK(IsNear(SphericalBlend(Vector3(1, 0), Vector3(0, 3), 0.5f), Vector3(1, 1).Normalized() * 2));
    // Between opposite directions any perpendicular is a valid halfway, so only the length and the
    // missing x part are checked.
    const Vector3 halfWay = SphericalBlend(Vector3(1, 0), Vector3(-1, 0), 0.5f);
    CHECK(halfWay.Length() == doctest::Approx(1));
    CHECK(std::abs(halfWay.x) < 1e-4f);
    CHECK(SignedAngle({0, 1}, {-1, 0}) == doctest::Approx(90));
    // The short way from 350 to 20 leads up through 360. The result goes on counting and is not
    // wrapped to 0.
    CHECK(TurnTowards(350, 20, 10) == doctest::Approx(360));
    CHECK(MoveTowards(Vector2(0, 0), Vector2(3, 4), 10) == Vector2(3, 4));
}

TEST_CASE("Rotations read back as the angles they were made of") {
    // Angles come back in the range from 0 to 360, so 330 must not be read as -30.
    for (const Vector3& angles : {Vector3(0, 0, 0), Vector3(0, 0, 270), Vector3(30, 200, 45), Vector3(330, 10, 350)}) {
        CHECK(IsNear(Quaternion::FromAngles(angles).Angles(), angles));
    }
    // The first two directions are parallel to the given up direction, which then can't settle the
    // roll; forward must still come out right.
    for (const Vector3& forward : {Vector3(0, 0, 1), Vector3(0, 0, -1), Vector3(1, 0), Vector3(0, 1), Vector3(1, -2, 3)}) {
        CHECK(IsNear(Quaternion::Looking(forward, {0, 0, -1}) * Vector3(0, 0, 1), forward.Normalized()));
    }
    CHECK(Quaternion::Looking({}) == Quaternion());
    CHECK(IsNear(TurnTowards(Quaternion(), Quaternion::AboutZ(90), 30).Angles(), {0, 0, 30}));
}

TEST_CASE("A pose can be undone, also one that is mirrored or flat") {
    const Vector3 point(3, -2, 1);
    for (const Vector3& scale : {Vector3(1, 1, 1), Vector3(-2, 0.5f, 1)}) {
        const Matrix pose = Matrix::FromPose({5, 6, 7}, Quaternion::FromAngles({10, 20, 30}), scale);
        CHECK(IsNear(pose.Inverse().Point(pose.Point(point)), point));
    }
    // A scale of 0 wipes out the depth, so no true inverse exists. The inverse brings back x and y
    // and gives 0 for the lost z.
    const Matrix flat = Matrix::FromPose({5, 6, 7}, Quaternion::AboutZ(40), {2, 2, 0});
    CHECK(IsNear(flat.Inverse().Point(flat.Point(point)), {3, -2, 0}));
}

TEST_CASE("Boxes are met by rays, and a point inside is its own nearest one") {
    // The second value is half the size, so the box reaches from -1 to 1 in x.
    const Box box{{0, 0, 0}, {1, 2, 3}};
    float distance = 0;
    CHECK(box.HitBy({-5, 0, 0}, {2, 0, 0}, distance));
    // The distance is in world units although the direction has length 2: from -5 to the face at
    // -1 is 4.
    CHECK(distance == doctest::Approx(4));
    CHECK(box.HitBy({0, 1, 0}, {0, 1, 0}, distance));
    CHECK(distance == 0);
    CHECK_FALSE(box.HitBy({-5, 0, 0}, {-1, 0, 0}, distance));
    CHECK_FALSE(box.HitBy({-5, 3, 0}, {1, 0, 0}, distance));
    CHECK(box.ClosestPoint({0.1f, 0.2f, 0.3f}).x == 0.1f);
    CHECK(box.ClosestPoint({9, 0, -9}) == Vector3(1, 0, -3));
}

TEST_CASE("Curves take keys in any order and follow their slopes") {
    const Curve curve({{1, 10}, {0, 0}, {2, 0}});
    CHECK(curve.At(-1) == 0);
    CHECK(curve.At(0.5f) == doctest::Approx(5));
    CHECK(curve.At(1) == 10);
    CHECK(curve.At(5) == 0);
    CHECK(Curve::Linear(0, 0, 4, 8).At(1) == doctest::Approx(2));
    // An infinite slope out of a key holds its value right up to the next key.
    CHECK(Curve({{0, 1, 0, Infinity}, {1, 2}}).At(0.99f) == 1); // a step
    CHECK(Curve({{0, 0}, {1, 1}}) == Curve({{1, 1}, {0, 0}}));
}

TEST_CASE("Random numbers keep their bounds and repeat with their seed") {
    Random random(47), same(47);
    bool hasLowest = false, hasHighest = false;
    for (int i = 0; i < 2000; ++i) {
        const int value = random.Range(-2, 3);
        REQUIRE(value >= -2);
        REQUIRE(value < 3);
        REQUIRE(value == same.Range(-2, 3));
        hasLowest |= value == -2;
        hasHighest |= value == 2;
        REQUIRE(random.PointInSphere().Length() <= 1.0001f);
        // Draws a point only to keep both generators at the same place in their sequence, or the
        // next comparison would fail.
        same.PointInSphere();
    }
    CHECK(hasLowest);
    CHECK(hasHighest);
    CHECK(random.Range(5, 5) == 5);
    // The upper bound is left out, so this range holds nothing but 0.
    CHECK(random.Range(0, 1) == 0);
}

TEST_CASE("Halves are rounded to the even number") {
    CHECK(RoundToEven(0.5f) == 0);
    CHECK(RoundToEven(1.5f) == 2);
    CHECK(RoundToEven(-2.5f) == -2);
}
