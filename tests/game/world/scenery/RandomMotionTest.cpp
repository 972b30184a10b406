/*
 * Runs the small components that move, scale, tint or time their object by chance or in a loop,
 * and checks bounds rather than exact values. Extremes are gathered over many frames, since a
 * single frame could hide both a breach and a lack of movement. The last tests need only one
 * frame, because there the values are settled at the start.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Random.h"
#include "game/core/camera/ColorCurve.h"

TEST_CASE("What moves by chance stays within its bounds") {
    Game game(R"(
- {object: Flame, scale: [2, 3, 1], RandomScaleFlicker: {minFlickerSize: 0.5, maxFlickerSize: 1.5}}
- {object: Leaf, scale: [2, 3, 1], RandomScaleFlip: {}}
- {object: Root, at: [5, 5], children: [{object: Eye, at: [1, 1], RandomTranslationFicker: {}}]}
)");
    bool hasGrown = false, hasFlipped = false;
    for (int i = 0; i < 300; ++i) {
        game.RunFrames(1);
        const Vector3 flame = Object::Find("Flame")->Scale(), leaf = Object::Find("Leaf")->Scale();
        hasGrown = hasGrown || flame.x > 2;
        hasFlipped = hasFlipped || leaf.x < 0;
        // The width of 2 times 0.5 to 1.5 gives 1 to 3. Width and height must keep their ratio of
        // 2 to 3, hence y * 2 against x * 3.
        if (flame.x < 1 || flame.x > 3 || std::abs(flame.y * 2 - flame.x * 3) > 1e-4f) FAIL("the flame has another form");
        // A flip may change the sign but not the size. FAIL ends the test at the first bad frame.
        if (std::abs(leaf.x) != 2 || std::abs(leaf.y) != 3) FAIL("the leaf has another size");
    }
    CHECK(hasGrown);
    CHECK(hasFlipped);
    // The Eye was placed at [1, 1] but is expected near its parent's origin, so the flicker sets
    // the local position and doesn't add to it.
    CHECK(Distance(Object::Find("Eye")->LocalPosition(), {}) < 0.2f);
}

TEST_CASE("What bobs and what drifts comes back") {
    Game game(R"(
- {object: Buoy, scale: [1, 2, 1], SineMovement: {distance: 0.5, speed: 4}}
- {object: Other, SineMovement: {distance: 0.5, speed: 4}}
- {object: Cloud, at: [1, 0], LoopingPan: {velocity: [3, 0], loopDistance: 2}}
- {object: End, at: [-2, 0]}
- {object: Train, LoopingPan: {velocity: [-4, 0], loopPosition: /End}}
)");
    float highest = 0, cloud = 0, train = 0;
    for (int i = 0; i < 200; ++i) {
        game.RunFrames(1);
        highest = std::max(highest, Object::Find("Buoy")->Position().y);
        cloud = std::max(cloud, Object::Find("Cloud")->Position().x);
        train = std::min(train, Object::Find("Train")->Position().x);
    }
    // The distance of 0.5 is scaled by the object's height of 2.
    CHECK(highest == doctest::Approx(1).epsilon(0.01));
    // The cloud starts at 1 and loops after 2, so it may come up to 3 but not past it. The lower
    // bound shows that it uses the whole way.
    CHECK(cloud <= 3);
    CHECK(cloud > 2.8f);
    // The train turns back at the position of End, x = -2.
    CHECK(train >= -2);
    CHECK(train < -1.8f);
    // In step, the Buoy would stand at exactly twice the height of Other, so the inequality shows
    // that equal settings don't mean equal phase.
    CHECK(Object::Find("Buoy")->Position().y != Object::Find("Other")->Position().y * 2);
}

TEST_CASE("Animations begin where they are told to") {
    Game game(R"(
- {object: Half, SpriteRenderer: {}, Animator: {plan: animation/spirit.animator}, AnimatorOffset: {offset: 0.5, speed: 2}}
- {object: Plain, SpriteRenderer: {}, Animator: {plan: animation/spirit.animator}, AnimatorOffset: {}}
- {object: Any, SpriteRenderer: {}, Animator: {plan: animation/spirit.animator}, AnimatorRandomOffset: {useRandomSpeed: true}}
- {object: Other, SpriteRenderer: {}, Animator: {plan: animation/spirit.animator}, RandomAnimTime: {}}
)");
    // Or a draw next to nothing would look like none.
    Random::Shared() = Random(1);
    // The frame is so short that the time played in it can't be taken for an offset.
    game.RunFrames(1, 0.001f);
    const auto animator = [](const char* name) { return Object::Find(name)->Get<Animator>(); };
    CHECK(animator("Half")->CurrentStateTime() == doctest::Approx(0.5f).epsilon(0.02));
    CHECK(animator("Half")->speed == 2);
    CHECK(animator("Plain")->CurrentStateTime() < 0.01f);
    CHECK(animator("Any")->CurrentStateTime() > 0.003f);
    CHECK(animator("Other")->CurrentStateTime() > 0.003f);
    CHECK(animator("Any")->speed >= 0.5f);
    CHECK(animator("Any")->speed < 1.5f);
}

TEST_CASE("A prop gets some colour, and the picture with it") {
    Game game(R"(
- {object: Tint, ColorCurve: {}}
- {object: Tent, SpriteRenderer: {color: [1, 1, 1, 0.5]}, RandomSpriteColor: {valueMin: 0.5, valueMax: 0.6, saturationMin: 1}, ChangeColorCurvesArea: {colorCurve: /Tint}}
)");
    game.RunFrames(1);
    const Color color = Object::Find("Tent")->Get<SpriteRenderer>()->color;
    // The greatest channel is the value of a colour in HSV, the quantity that valueMin and
    // valueMax bound.
    const float value = std::max({color.r, color.g, color.b});
    CHECK(value >= 0.5f);
    CHECK(value <= 0.6f);
    CHECK(color.a == 0.5f);
    // The curves at full input must end at the tent's drawn colour, so the random tint has to be
    // chosen before the area passes it on.
    CHECK(Object::FindAny<ColorCurve>()->Red.At(1) == doctest::Approx(color.r));
    CHECK(Object::FindAny<ColorCurve>()->Blue.At(1) == doctest::Approx(color.b));
}
