/*
 * Builds a plan of parameters, states and the ways between them from a file, and finds its parts
 * by name. Load keeps one plan for each file and has a Reader fill it in a fixed order: parameters
 * first, because directions and conditions refer to them, then the names of all states, then their
 * contents. In a state, the clips and their lists of property numbers run in parallel, and so do
 * its directions if it has any. Mistakes are reported, and what can't be read is left out or
 * replaced by an empty clip, so the player finds a clip in each state.
 */
#include "engine/animation/AnimatorPlan.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/animation/Track.h"
#include "engine/data/ObjectReader.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"

// Lives for one Load. It turns names into indices into the plan's lists, so the order of
// parameters, states and properties must not change once something refers to them.
class AnimatorPlan::Reader {
public:
    Reader(AnimatorPlan& plan, DataReader& reader) : plan(plan), reader(reader) {}

    void Read(const DataNode& node) {
        for (size_t i = 0; i < node.keys.size(); ++i) CheckKey(node.keys[i], node.items[i], {"parameters", "directions", "anytime", "states"});
        ReadParameters(node["parameters"]);
        Directions directions;
        if (node["directions"].Exists()) ReadDirections(directions, node["directions"]);

        // All states get their names first, since a transition may lead to one further down the file.
        const DataNode& states = node["states"];
        // The plan's directions are only a default, which a state with its own replaces. The list
        // has its full size before any state is read, so references into it hold during the
        // reading.
        for (const std::string& name : states.keys) plan.states.push_back({.name = name, .directions = directions});
        if (plan.states.empty()) {
            reader.Report(node, "expected states");
            // One nameless state stands in, and gets an empty clip below.
            plan.states.emplace_back();
        }
        for (size_t i = 0; i < states.items.size(); ++i) ReadState(plan.states[i], states.items[i]);
        // A state that couldn't be read shows nothing.
        for (State& each : plan.states) {
            if (each.clips.empty()) AddClip(each, AnimationClip::Read(each.name.Text(), DataNode(), reader));
        }
        ReadWays(plan.anytime, node["anytime"]);
    }

private:
    void CheckKey(const std::string& key, const DataNode& node, const std::vector<std::string>& known) {
        if (std::find(known.begin(), known.end(), key) == known.end()) reader.ReportUnknown(node, "value", key, known);
    }

    void ReadParameters(const DataNode& node) {
        for (size_t i = 0; i < node.keys.size(); ++i) {
            const std::string& text = node.items[i].text;
            // Each start value is kept as a number: 1.5 stays 1.5, while true and false become 1
            // and 0. The word "trigger" sets a mark and leaves the start value alone.
            Parameter parameter{node.keys[i]};
            float number = 0;
            if (text == "trigger") {
                parameter.isTrigger = true;
            } else if (Text::ParseFloat(text, number)) {
                parameter.start = number;
            } else {
                bool isSet = false;
                ReadValue(isSet, node.items[i], reader);
                parameter.start = isSet;
            }
            plan.parameters.push_back(parameter);
        }
    }

    // Gives None after reporting an unknown name, so callers must check before they use the result
    // as an index.
    size_t ReadParameter(const std::string& name, const DataNode& node) {
        const size_t found = plan.FindParameter(name);
        if (found != None) return found;
        std::vector<std::string> known;
        for (const Parameter& each : plan.parameters) known.push_back(each.name.Text());
        reader.ReportUnknown(node, "parameter", name, known);
        return None;
    }

    void ReadDirections(Directions& directions, const DataNode& node) {
        // Drops what the state took over from the plan. After a mistake it has no named
        // directions, rather than those it meant to replace.
        directions = {};
        const DataNode& by = node["by"];
        if (by.items.size() != 2) return reader.Report(node, "expected two parameters: {by: [x, y], up: [0, 1], ...}");
        directions.x = ReadParameter(by.items[0].text, by);
        directions.y = ReadParameter(by.items[1].text, by);
        // Without names there is nothing to choose between, so the points are not even read.
        if (directions.x == None || directions.y == None) return;
        for (size_t i = 0; i < node.keys.size(); ++i) {
            if (node.keys[i] == "by") continue;
            // Names and points grow together: "up: [0, 1]" puts its name and its point at the same
            // place in both lists.
            directions.names.push_back(node.keys[i]);
            ReadValue(directions.points.emplace_back(), node.items[i], reader);
        }
    }

    // The order of steps matters: directions come before the clips that are chosen by them, and
    // clips before the comparison of their calls.
    void ReadState(State& state, const DataNode& node) {
        // A state may be nothing but a name to ask for.
        if (node.IsText() && node.text.empty()) return AddClip(state, AnimationClip::Read(state.name.Text(), node, reader));
        if (!node.IsMap()) return reader.Report(node, "expected a state: {sprites: ..., then: ...}");
        // A state can itself be a clip, with its sprites, changes and events written right into
        // it, so the keys of a clip are allowed next to the state's own.
        static const std::vector<std::string> known = [] {
            std::vector<std::string> keys = AnimationClip::Keys();
            keys.insert(keys.end(), {"clip", "clips", "directions", "speed", "then", "closed"});
            return keys;
        }();
        for (size_t i = 0; i < node.keys.size(); ++i) {
            const std::string& key = node.keys[i];
            // A capital letter marks a type, here that of a behaviour for this state.
            if (!key.empty() && std::isupper(static_cast<unsigned char>(key[0]))) {
                ReadBehaviour(state, key, node.items[i]);
            } else {
                CheckKey(key, node.items[i], known);
            }
        }
        if (node["directions"].Exists()) ReadDirections(state.directions, node["directions"]);
        if (node["speed"].Exists()) ReadValue(state.speed, node["speed"], reader);
        if (node["closed"].Exists()) ReadValue(state.isClosed, node["closed"], reader);
        ReadWays(state.then, node["then"]);
        ReadClips(state, node);
        CheckCalls(state, node);
    }

    /// Someone who turns goes on in another clip at the same part of its length. A call that stands elsewhere there may
    /// be passed by, and whoever waits for it waits for ever.
    void CheckCalls(const State& state, const DataNode& node) {
        // Turns the part back into seconds of the other clip. A call at 0.3 in a clip of 0.6
        // stands at part 0.5, so a clip of 0.8 needs the same call within 0.001 of 0.4.
        const auto hasCall = [](const AnimationClip& clip, Name operation, float part) {
            return std::any_of(clip.Events().begin(), clip.Events().end(),
                               [&](const ClipEvent& each) { return each.operation == operation && std::abs(each.at - part * clip.Length()) < 0.001f; });
        };
        for (const Ref<AnimationClip>& clip : state.clips) {
            for (const ClipEvent& event : clip->Events()) {
                const float part = clip->Length() > 0 ? event.at / clip->Length() : 0;
                const auto lacksIt = [&](const Ref<AnimationClip>& other) { return !hasCall(*other, event.operation, part); };
                // The clip that has the call is among those asked and finds it in itself, so a
                // state with a single clip passes.
                if (std::none_of(state.clips.begin(), state.clips.end(), lacksIt)) continue;
                // Ends at the first call that differs, which gives one report for a state, however
                // many calls are apart.
                return reader.Report(node, "the clips of " + state.name.Text() + " call " + event.operation.Text() +
                                               " at different parts of their lengths: who turns in between may miss it");
            }
        }
    }

    // Takes one of three forms: a single clip, a name with a star that is filled in for each
    // direction, or a map with a clip for each direction. Afterwards the directions match the
    // clips one by one, or are empty where a single clip serves them all.
    void ReadClips(State& state, const DataNode& node) {
        const DataNode& clips = node["clips"];
        const std::string name = state.name.Text();
        if (!clips.Exists()) {
            const DataNode& file = node["clip"];
            const DataNode& source = file.Exists() ? file : node["sprites"];
            if (!HasStar(source) || state.directions.names.empty()) {
                // With no star all directions would show the same clip, so they are dropped. A
                // star without directions is replaced by nothing.
                state.directions = {};
                return AddClip(state, file.Exists() ? LoadClip(file, "") : AnimationClip::Read(name, node, reader));
            }
            for (const std::string& each : state.directions.names) {
                AddClip(state, file.Exists() ? LoadClip(file, each) : AnimationClip::Read(name, node, reader, each));
            }
            return;
        }
        // Those of the directions that have a clip, in the order of the directions.
        Directions present = state.directions;
        // The two parameters stay and the lists are built anew. With directions up, down and left,
        // and clips for left and up, the state keeps up and left.
        present.names.clear();
        present.points.clear();
        // The loop below asks only for known directions, so a misspelt one would go unnoticed
        // without this.
        for (size_t i = 0; i < clips.keys.size(); ++i) CheckKey(clips.keys[i], clips.items[i], state.directions.names);
        for (size_t i = 0; i < state.directions.names.size(); ++i) {
            const std::string& each = state.directions.names[i];
            const DataNode& clip = clips[each];
            if (!clip.Exists()) continue;
            present.names.push_back(each);
            present.points.push_back(state.directions.points[i]);
            // Plain text names a file, while anything else is a clip written in place, named after
            // the state.
            AddClip(state, clip.IsText() ? LoadClip(clip, each) : AnimationClip::Read(name, clip, reader, each));
        }
        state.directions = std::move(present);
    }

    // Searches nested items too, since names may stand in a list or inside a map.
    static bool HasStar(const DataNode& node) { return node.text.find('*') != std::string::npos || std::any_of(node.items.begin(), node.items.end(), HasStar); }

    Ref<AnimationClip> LoadClip(const DataNode& node, const std::string& star) {
        const std::string file = Text::Replace(node.text, "*", star);
        Ref<AnimationClip> clip = AnimationClip::Load(file);
        if (clip) return clip;
        reader.Report(node, "there is no clip \"" + file + '"');
        // An empty clip takes the place of the lost one. Without it, later clips would slip to the
        // wrong directions.
        return AnimationClip::Read(file, DataNode(), reader);
    }

    void AddClip(State& state, Ref<AnimationClip> clip) {
        // One list for each clip, at the same place as the clip, with one number for each of its
        // tracks.
        std::vector<size_t>& numbers = state.properties.emplace_back();
        for (const Track& track : clip->Tracks()) {
            const auto known = std::find(plan.properties.begin(), plan.properties.end(), track.property);
            // Clips that change the same property share its number. For a new one this is the size
            // of the list, just where it is added next: with three known, it gets 3. It is worked
            // out before the push, which may make the iterator invalid.
            numbers.push_back(static_cast<size_t>(known - plan.properties.begin()));
            if (known == plan.properties.end()) plan.properties.push_back(track.property);
        }
        state.clips.push_back(clip);
    }

    void ReadBehaviour(State& state, const std::string& key, const DataNode& node) {
        int number = 1;
        const ComponentType* const type = ObjectReader::FindType(key, number, node, reader);
        if (!type) return;
        // The cast below relies on this, since the name may be that of some other type.
        if (!type->IsA(StateBehaviour::classType)) return reader.Report(node, key + " is not a state behaviour");
        auto* const behaviour = static_cast<StateBehaviour*>(type->Make(nullptr));
        // Comes before the fields are read, so that values from the file win over the defaults.
        behaviour->AuthoringDefaults();
        ObjectReader::ReadFields(*behaviour, node, reader);
        state.behaviours.push_back(behaviour);
    }

    // Takes a list, a single way without a list, or nothing, which adds no ways. The order of the
    // file is kept.
    void ReadWays(std::vector<Way>& ways, const DataNode& node) {
        if (node.IsList()) {
            for (const DataNode& item : node.items) ReadWay(ways, item);
        } else if (node.Exists()) {
            ReadWay(ways, node);
        }
    }

    void ReadWay(std::vector<Way>& ways, const DataNode& node) {
        // A bare name is a whole way: "then: Idle" leads to Idle, without conditions or a fade of
        // its own.
        const DataNode& to = node.IsText() ? node : node["to"];
        for (size_t i = 0; i < node.keys.size(); ++i) CheckKey(node.keys[i], node.items[i], {"to", "when", "after", "fade"});
        Way way{.to = plan.FindState(to.text)};
        if (way.to == None) {
            std::vector<std::string> known;
            for (const State& each : plan.states) known.push_back(each.name.Text());
            // Only this way is left out. Those that are kept hold a valid index of a state.
            return reader.ReportUnknown(to.Exists() ? to : node, "state", to.text, known);
        }
        // One bad condition drops the whole way, since without that condition it would be open
        // more often than written.
        if (node["when"].Exists() && !ReadConditions(way, node["when"])) return;
        // Must follow the conditions, as the default depends on them: 1 for a way without any, -1
        // for one that has some. A written "after" replaces either.
        float after = way.when.empty() ? 1 : -1;
        if (node["after"].Exists()) ReadValue(after, node["after"], reader);
        way.after = after;
        if (node["fade"].Exists()) ReadValue(way.fade, node["fade"], reader);
        ways.push_back(std::move(way));
    }

    /// "moving and not bound and speed > 0.5"
    bool ReadConditions(Way& way, const DataNode& node) {
        static const std::string separator = " and ";
        // In "moving and speed > 0.5" the first condition ends at 6 and the second starts at 11.
        // Its end is the size, 22, which moves start to 27 and ends the loop. An empty text still
        // gets one pass, so it is checked as a condition instead of counting as none.
        for (size_t start = 0; start <= node.text.size();) {
            const size_t end = std::min(node.text.find(separator, start), node.text.size());
            if (!ReadCondition(way, Text::Trim(std::string_view(node.text).substr(start, end - start)), node)) return false;
            start = end + separator.size();
        }
        return true;
    }

    bool ReadCondition(Way& way, std::string text, const DataNode& node) {
        using enum Condition::Test;
        Condition condition;
        // What follows must be a bare parameter, since no sign is looked for in this branch: of
        // "not speed > 1", all of "speed > 1" is taken for a name.
        if (text.starts_with("not ")) {
            condition.test = Equal;
            text = Text::Trim(text.substr(4));
        } else if (const size_t sign = text.find_first_of("<>=!"); sign != std::string::npos) {
            static const std::map<std::string, Condition::Test> tests{{"<", Less},       {"<=", AtMost},  {"=", Equal},
                                                                      {"!=", Different}, {">=", AtLeast}, {">", More}};
            // Takes the whole run of signs, so that ">=" isn't read as ">". In "speed >= 2" the
            // sign is at 6 and behind is 8. A run that the table lacks, such as "==", is reported.
            const size_t behind = text.find_first_not_of("<>=!", sign);
            const auto test = tests.find(text.substr(sign, behind - sign));
            float value = 0;
            // The test for npos has to stand before the substr, which throws when it starts beyond
            // the end.
            if (test == tests.end() || behind == std::string::npos || !Text::ParseFloat(Text::Trim(text.substr(behind)), value)) {
                reader.Report(node, "expected a condition such as \"speed > 0.5\", not \"" + text + '"');
                return false;
            }
            condition.test = test->second;
            condition.value = value;
            text = Text::Trim(text.substr(0, sign));
        }
        condition.parameter = ReadParameter(text, node);
        // Added even when the parameter is unknown. The false returned then makes ReadWay discard
        // the way with all its conditions.
        way.when.push_back(condition);
        return condition.parameter != None;
    }

    AnimatorPlan& plan;
    DataReader& reader;
};

AnimatorPlan::AnimatorPlan(std::string name) : Asset(std::move(name)) {}
AnimatorPlan::~AnimatorPlan() = default;

Ref<AnimatorPlan> AnimatorPlan::Load(const std::string& file) {
    static std::map<std::string, Ref<AnimatorPlan>> loaded;
    if (const auto known = loaded.find(file); known != loaded.end()) return known->second;
    DataReader reader(file);
    DataNode node;
    if (!reader.ReadFile(node)) return nullptr;

    auto* const plan = new AnimatorPlan(file);
    // Stored before it is read, so that if reading leads back to this file, Load finds the
    // unfinished plan instead of starting over.
    loaded[file] = plan;
    Reader(*plan, reader).Read(node);
    return plan;
}

size_t AnimatorPlan::FindParameter(Name name) const {
    for (size_t i = 0; i < parameters.size(); ++i) {
        if (parameters[i].name == name) return i;
    }
    return None;
}

size_t AnimatorPlan::FindState(Name name) const {
    for (size_t i = 0; i < states.size(); ++i) {
        if (states[i].name == name) return i;
    }
    static const std::string layer = "Base Layer.";
    // Tried only after the full name has failed: "Base Layer.Idle" is looked up again as "Idle".
    // Each repeat shortens the name, so the search ends.
    return name.Text().starts_with(layer) ? FindState(name.Text().substr(layer.size())) : None;
}

// True the first time a name is asked about and false from then on. The list belongs to the plan,
// so animators that share it also share what was already told.
bool AnimatorPlan::IsNews(Name missing) const {
    if (std::find(known.begin(), known.end(), missing) != known.end()) return false;
    known.push_back(missing);
    return true;
}
