#pragma once

#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Name.h"
#include "engine/maths/Vector2.h"

class AnimationClip;
class DataNode;
class DataReader;
class StateBehaviour;
struct Property;

/// States with their clips, and the ways between them, from `data/**/*.animator`. The first state is the one to begin with.
///
///     parameters: {x: 0, y: -1, moving: false, attacking: trigger}
///     directions: {by: [x, y], down: [0, -1], up: [0, 1], right: [1, 0], left: [-1, 0]}
///     anytime:
///     - {to: Hit, when: hit}
///     states:
///       Idle:                                         # a clip as in AnimationClip.h; * stands for each direction
///         sprites: {names: hero/idle_*_0..1, rate: 2}
///         loops: true
///         then:
///         - {to: Walking, when: moving and not bound, fade: 0.1}
///       Hit:
///         clip: animation/hit_*.clip                  # or a clip of its own file
///         speed: 2
///         then: Idle                                  # at the end
///         Shaking: {strength: 3}                      # state behaviours, like components
///       Leaning:                                      # or a clip for each direction, by itself
///         clips: {down: animation/lean.clip, up: {changes: {Body: {rotation: 10}}}}
///
/// A way is taken when its conditions hold: `when: moving and speed > 0.5 and face = 2`. `after: 2` waits until the state
/// has run through twice; without conditions that is 1. Ways with conditions alone come first, then in their order.
/// `anytime` leads from every state that isn't `closed: true` and shows no way of its own. Only a trigger makes it
/// restart the state it leads to.
///
/// Of the clips for different directions the one plays that the two parameters are nearest to. A state may have
/// `directions` of its own.
class AnimatorPlan : public Asset {
public:
    static Ref<AnimatorPlan> Load(const std::string& file);
    ~AnimatorPlan() override;

    struct Parameter {
        Name name;
        double start = 0;
        bool isTrigger = false;
    };
    struct Condition {
        enum class Test { Less, AtMost, Equal, Different, AtLeast, More };
        size_t parameter = 0;
        Test test = Test::Different;
        double value = 0;
    };
    struct Way {
        size_t to = 0;
        std::vector<Condition> when;
        /// How often the state has to run through first; negative: it doesn't matter.
        double after = -1;
        float fade = 0;
    };
    /// Two parameters, and what each clip of a state stands for in their plane.
    struct Directions {
        size_t x = 0;
        size_t y = 0;
        std::vector<std::string> names;
        std::vector<Vector2> points;
    };
    struct State {
        Name name;
        /// One, or one for each direction.
        std::vector<Ref<AnimationClip>> clips;
        /// For each clip the numbers of the properties that its tracks change.
        std::vector<std::vector<size_t>> properties;
        Directions directions;
        float speed = 1;
        std::vector<Way> then;
        /// The ways of `anytime` don't lead out of it.
        bool isClosed = false;
        /// Each animator gets copies.
        std::vector<StateBehaviour*> behaviours;
    };

    const std::vector<Parameter>& Parameters() const { return parameters; }
    const std::vector<State>& States() const { return states; }
    const std::vector<Way>& Anytime() const { return anytime; }
    /// Everything that some clip changes, each once.
    const std::vector<Property>& Properties() const { return properties; }

    static constexpr size_t None = ~size_t{0};
    size_t FindParameter(Name name) const;
    /// By its name, with or without "Base Layer." before it.
    size_t FindState(Name name) const;
    /// True once for each missing thing, so that it is logged once and not in every frame.
    bool IsNews(Name missing) const;

private:
    class Reader;
    explicit AnimatorPlan(std::string name);

    std::vector<Parameter> parameters;
    std::vector<State> states;
    std::vector<Way> anytime;
    std::vector<Property> properties;
    mutable std::vector<Name> known;
};
