/*
 * Runs particle systems, written as scene text or set up in code, and checks how many particles
 * there are, where they are and whether the system still lives. Particles come from bursts at set
 * times and from a steady rate, and go when their life or their row of pictures is over. Refs to
 * systems that destroy themselves turn empty, which is how the cases see that they are done. The
 * last case runs all of the game's own effects and wants no reports.
 */
#include "Game.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/data/Template.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Sprite.h"

TEST_CASE("Particles come by rate and in bursts, live their time and then are gone") {
    Game game(R"(
- {object: Rain, ParticleSystem: {sprites: effects/white, loops: true, rate: 10, life: 0.5}}
- {object: Puff, ParticleSystem: {sprites: effects/dust_0..4, spriteRate: 10, bursts: [{count: 3}, {at: 0.2, count: 2}]}}
- {object: Idle, ParticleSystem: {sprites: effects/white, bursts: [{count: 3}], playsAtStart: false, destroysItself: true}}
)");
    const Ref<ParticleSystem> rain = Object::Find("Rain")->Get<ParticleSystem>();
    const Ref<ParticleSystem> puff = Object::Find("Puff")->Get<ParticleSystem>();
    const Ref<ParticleSystem> idle = Object::Find("Idle")->Get<ParticleSystem>();
    game.RunFrames(1);
    CHECK(puff->Count() == 3);
    game.RunSeconds(0.3f);
    CHECK(puff->Count() == 5);
    // As long as its pictures last.
    game.RunSeconds(0.3f);
    // Five pictures at 10 a second last 0.5 seconds. At about 0.62 the first three are gone, while
    // the two from 0.2 stay until 0.7.
    CHECK(puff->Count() == 2);
    game.RunSeconds(0.5f);
    CHECK_FALSE(puff->IsAlive());
    // Playing a finished system begins its time anew, so the first burst comes again.
    puff->Play();
    game.RunFrames(1);
    CHECK(puff->Count() == 3);

    // 10 a second that live half a second make 5 at a time, give or take one for the edges of
    // frames.
    CHECK(rain->Count() >= 4);
    CHECK(rain->Count() <= 6);
    SUBCASE("the rest live on when no more come") {
        SUBCASE("by the switch") { rain->emits = false; }
        SUBCASE("by the rate") { rain->rate = 0; }
        SUBCASE("by stopping") { rain->Stop(); }
        // doctest takes one of the inner subcases per run, and each goes on here. After 0.3
        // seconds some particles remain; after 0.6 all have outlived their 0.5.
        CHECK(rain->IsAlive());
        game.RunSeconds(0.3f);
        CHECK(rain->Count() > 0);
        game.RunSeconds(0.3f);
        CHECK_FALSE(rain->IsAlive());
    }
    SUBCASE("one that waits isn't done") {
        REQUIRE(idle);
        idle->Play();
        game.RunSeconds(0.5f);
        // It has had no particles for over a second before Play, which must not pass for being
        // finished and make it destroy itself.
        CHECK(idle);
        game.RunSeconds(1);
        CHECK_FALSE(idle);
    }
}

TEST_CASE("A burst shows in the stopped time of a hit") {
    Game game;
    TimeHold hold;
    hold.Hold();
    const Ref<Object> spark = Instantiate(Template::Load("effects/hit-spark.template"), {1, 2});
    game.RunFrames(2);
    // No game time passes during the hold, so a burst that is due at the start must come without
    // waiting for time to move.
    CHECK(spark->Get<ParticleSystem>()->Count() == 1);
    hold.Release();
    game.RunSeconds(0.5f);
    CHECK_FALSE(spark);
}

TEST_CASE("Particles stay where they came out, unless they belong to their object's space") {
    Game game(R"(
- {object: Camera, at: [0, 0, -10], Camera: {}}
- {object: Runner, children: [
    {object: Trail, ParticleSystem: {sprites: effects/white, bursts: [{count: 1}], life: 9, size: 0.5}},
    {object: Halo, ParticleSystem: {sprites: effects/white, bursts: [{count: 1}], life: 9, size: 0.5, space: Local}}]}
)");
    const Ref<Object> runner = Object::Find("Runner");
    const Ref<ParticleSystem> trail = runner->Child("Trail")->Get<ParticleSystem>(), halo = runner->Child("Halo")->Get<ParticleSystem>();
    game.RunFrames(1);
    runner->SetPosition(Vector3(50, 0));
    CHECK(trail->Bounds().Contains({0, 0}));
    CHECK(halo->Bounds().Contains({50, 0}));
    game.RunFrames(1);
    CHECK(trail->WasVisible());
    // The halo has gone to 50 with its runner, out of the camera's sight, while the trail's
    // particle is still at 0.
    CHECK_FALSE(halo->WasVisible());

    // It outlives what left it.
    trail->object->SetParent(nullptr);
    runner->Destroy();
    game.RunFrames(2);
    CHECK(trail->Count() == 1);
    CHECK(trail->WasVisible());
}

TEST_CASE("Particles fly along their direction, however their object is turned") {
    // Both pairs point along x once turned: up, turned by -90 degrees about z, and forward, turned
    // by 90 about y.
    for (const auto& [direction, rotation] :
         {std::pair<Vector3, Quaternion>({0, 1, 0}, Quaternion::AboutZ(-90)), {{0, 0, 1}, Quaternion::FromAngles({0, 90, 0})}}) {
        Game game;
        const Ref<ParticleSystem> system = Object::Make("Jet")->Add<ParticleSystem>();
        system->object->SetRotation(rotation);
        system->sprites = {Sprite::Load("effects/white")};
        system->bursts = {{0, 1}};
        system->direction = direction;
        system->spread = 0;
        system->speed = 10;
        system->life = 5;
        system->size = 0.1f;
        // The particle comes out in the first frame and flies for 50 more. At 0.02 seconds each
        // and a speed of 10 that is 10 units.
        game.RunFrames(51);
        CHECK(system->Bounds().center.x == doctest::Approx(10));
        CHECK(system->Bounds().center.y == doctest::Approx(0));
    }
}

TEST_CASE("The game's effects are without mistakes") {
    Game game;
    // Forgotten after the Game is made, so that what counts below comes from the effects.
    DataReader::ForgetReports();
    for (const Ref<Object>& effect : Template::LoadFolder("effects")) Instantiate(effect);
    game.RunSeconds(1);
    INFO(game.TakeLog());
    CHECK(DataReader::Reports().empty());
}
