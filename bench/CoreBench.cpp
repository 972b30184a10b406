/*
 * Times four jobs of the object system: frame calls to components, listeners that join and leave
 * an event, copies of an object tree, and a scene read from its file. Counter and Part are the
 * components that get called, copied and loaded; a few plain virtual classes give the floor for
 * the frame calls. Where the engine is needed, a benchmark writes its files into a TemporaryData
 * first, starts the engine on them and then measures.
 */
#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Engine.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "engine/data/Template.h"

namespace {

class Counter : public Component {
    COMPONENT(Counter, Component)
public:
    int frames = 0;
    float speed = 1;
    Ref<Object> target;
    void Frame() override { ++frames; }
};
REGISTER_COMPONENT(Counter, FIELDS(frames, speed, target))

class Part : public Component {
    COMPONENT(Part, Component)
public:
    int health = 3;
    float size = 1;
    Vector2 offset;
    Ref<Part> whole;
};
REGISTER_COMPONENT(Part, FIELDS(health, size, offset, whole))

/// The floor's objects. There are two classes, or the compiler would see through the virtual call.
struct Plain {
    // The list below owns its objects through pointers to Plain, so deleting them needs a virtual
    // destructor.
    virtual ~Plain() = default;
    virtual void Frame() = 0;
    int frames = 0;
};
struct PlainCounter : Plain {
    void Frame() override { ++frames; }
};
struct OtherCounter : Plain {
    void Frame() override { frames += 2; }
};
}

BENCH("frames") {
    TemporaryData data;
    data.Start();
    std::vector<std::unique_ptr<Plain>> plain;
    for (int i = 0; i < 10000; ++i) {
        Object::Make("Counter")->Add<Counter>();
        if (i == 5000) plain.push_back(std::make_unique<OtherCounter>());
        else plain.push_back(std::make_unique<PlainCounter>());
    }
    // The first frame after 10,000 objects are made runs unmeasured, so work done once for new
    // components stays out of the figure.
    Engine::RunFrame(0);
    const double ours = Milliseconds([] { Engine::RunFrame(0); }, 200);
    const double floor = Milliseconds(
        [&] {
            for (const auto& each : plain) each->Frame();
        },
        200);
    PrintRow("10,000 components with a one-line frame call", ours, floor);
}

BENCH("listeners") {
    // Time for one round with a fresh event. Listeners leave in the order in which they came.
    // Against ten times 1,000, a ratio near 1 means that the cost grows in step with the count; a
    // cost that grew with its square would give about 10.
    const auto comeAndGo = [](size_t count) {
        return Milliseconds([count] {
            std::vector<Counter> owners(count);
            Event<> event;
            for (Counter& each : owners) event.Add(&each, &Counter::Frame);
            for (Counter& each : owners) event.Remove(&each, &Counter::Frame);
        });
    };
    PrintRow("10,000 listeners added and removed, by ten times 1,000", comeAndGo(10000), comeAndGo(1000) * 10);
}

BENCH("copies") {
    TemporaryData data;
    // The root and its four children are 5 objects with 3 + 2 + 2 + 3 + 2 = 12 components, which
    // 1,000 copies turn into the 5,000 and 12,000 of the printed line. The paths lead to the
    // object itself, its parent and a sibling.
    data.Write("thing.template", R"(
object: Thing
Part: {}
Part 2: {whole: .}
Counter: {}
children:
  - {object: A, at: [1, 0], Part: {whole: ..}, Part 2: {}}
  - {object: B, at: [0, 1], Part: {whole: ..}, Part 2: {}}
  - {object: C, Part: {whole: ../A}, Part 2: {}, Part 3: {}}
  - {object: D, Part: {}, Part 2: {whole: .}}
)");
    data.Start();
    const Ref<Object> thing = Template::Load("thing.template");
    const double time = Milliseconds([&] {
        for (int i = 0; i < 1000; ++i) Instantiate(thing, {1, 2})->Destroy();
        Engine::RunFrame(0);
    });
    PrintLimit("5,000 objects and 12,000 components copied and destroyed", time, 5);
}

BENCH("scene") {
    TemporaryData data;
    std::string scene = "objects:\n";
    for (int i = 0; i < 5000; ++i) {
        // Object 1234 becomes Wheat1234 at [34.5, 12], so the field has 100 columns and 50 rows.
        // All targets name the first object.
        scene += "- {object: Wheat" + std::to_string(i) + ", at: [" + std::to_string(i % 100) + ".5, " + std::to_string(i / 100) +
                 "], Counter: {speed: 0.5, target: /Wheat0}, Part: {health: 1, offset: [0.5, 0.25]}}\n";
    }
    data.Write("scenes/Field.scene", scene);
    data.Start();
    const double time = Milliseconds(
        [] {
            Scenes::Load("Field");
            Engine::RunFrame(0);
        },
        5);
    PrintLimit("a scene of 5,000 objects loaded from its file", time, 100);
}
