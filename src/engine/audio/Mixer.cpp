/*
 * Reads mixers from data files, keeps them by name and works out how loud, high and muffled their
 * groups sound. Reading goes from parameters to groups to snapshots, as the latter two look up
 * parameters by name. After that, snapshots and set values change parameters alone. The groups
 * follow in the next Update, which walks from a group through those it passes into and combines
 * what their parameters say.
 */
#include "engine/audio/Mixer.h"

#include <algorithm>
#include <cmath>

#include "engine/core/StartValues.h"
#include "engine/data/Register.h"

namespace {

constexpr float Silence = -80;
constexpr float OpenLowPass = 20000;

std::map<std::string, Ref<Mixer>> mixers;
const StartValues startValues(mixers);

// 0 dB gives 1 and -20 dB gives 0.1. From -80 down it is exactly 0 instead of 0.0001, so silence
// is complete.
float Loudness(float decibels) { return decibels <= Silence ? 0 : std::pow(10.0f, decibels / 20); }

template <class T>
std::vector<std::string> NamesOf(const std::map<std::string, T>& all) {
    std::vector<std::string> names;
    for (const auto& [name, value] : all) names.push_back(name);
    return names;
}

template <class T>
Ref<T> Find(const std::map<std::string, Ref<T>>& all, const std::string& name) {
    const auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}

/// Splits "main/Music" into its mixer and the name in it.
std::pair<Ref<Mixer>, std::string> InMixer(const std::string& name) {
    // The last slash counts, as the mixer's own name may hold some: "x/y/Music" is Music in "x/y".
    // Without a slash the mixer is null, and so is what the caller loads.
    const size_t slash = name.rfind('/');
    if (slash == std::string::npos) return {};
    return {Mixer::Load(name.substr(0, slash)), name.substr(slash + 1)};
}
}

Ref<Mixer> Mixer::Load(const std::string& name) {
    // Only a mixer that could be read is kept, so a failed name is tried again at the next call.
    if (const auto known = mixers.find(name); known != mixers.end()) return known->second;
    const std::string file = (name.find('/') == std::string::npos ? "audio/" + name : name) + ".mixer";
    DataReader reader(file);
    DataNode content;
    if (!reader.ReadFile(content)) return nullptr;
    const Ref<Mixer> mixer = new Mixer(name);
    mixer->Read(content, reader);
    // Gives the groups their values at once instead of at the next UpdateAll.
    mixer->Update(0);
    return mixers[name] = mixer;
}

void Mixer::Read(const DataNode& content, DataReader& reader) {
    std::map<std::string, float> normal;
    ReadValue(normal, content["parameters"], reader);
    for (const auto& [name, value] : normal) parameters[name] = {.normal = value, .from = value, .to = value};

    const DataNode& groupNodes = content["groups"];
    // All groups exist before the first is read, so that one can pass into another that stands
    // further down.
    for (const std::string& name : groupNodes.keys) groups[name] = new MixerGroup(GetName() + "/" + name);
    for (size_t i = 0; i < groupNodes.items.size(); ++i) ReadGroup(groupNodes.items[i], *groups[groupNodes.keys[i]], reader);

    const DataNode& snapshotNodes = content["snapshots"];
    for (size_t i = 0; i < snapshotNodes.items.size(); ++i) {
        const Ref<MixerSnapshot> snapshot = new MixerSnapshot(GetName() + "/" + snapshotNodes.keys[i]);
        snapshots[snapshotNodes.keys[i]] = snapshot;
        snapshot->mixer = *this;
        ReadValue(snapshot->values, snapshotNodes.items[i], reader);
        for (const auto& [parameter, value] : snapshot->values) {
            // An unknown name is reported but stays in the values. It does nothing there, because
            // TransitionTo goes through the mixer's parameters.
            if (!parameters.contains(parameter)) reader.ReportUnknown(snapshotNodes.items[i], "parameter", parameter, NamesOf(parameters));
        }
    }
}

void Mixer::ReadGroup(const DataNode& node, MixerGroup& group, DataReader& reader) {
    ReadUses(node["volume"], Kind::Volume, group, reader);
    ReadUses(node["pitch"], Kind::Pitch, group, reader);
    ReadUses(node["lowPass"], Kind::LowPass, group, reader);

    const DataNode& into = node["into"];
    if (!into.Exists()) return;
    const Ref<MixerGroup> target = Group(into.text);
    if (!target) return reader.ReportUnknown(into, "group", into.text, NamesOf(groups));
    // Keeps the chains free of circles, without which this walk and the one in Update would not
    // end. With A into B already linked, B into A meets B again on the way from A and is refused;
    // B then passes into nothing.
    for (Ref<MixerGroup> next = target; next; next = next->into) {
        if (next == Ref<MixerGroup>(group)) return reader.Report(into, "the group passes its sound to itself");
    }
    group.into = target;
}

void Mixer::ReadUses(const DataNode& node, Kind kind, MixerGroup& group, DataReader& reader) {
    for (const DataNode& item : node.items) {
        const auto parameter = parameters.find(item.text);
        if (parameter == parameters.end()) {
            reader.ReportUnknown(item, "parameter", item.text, NamesOf(parameters));
            continue;
        }
        // The kind belongs to the parameter, not to this use. The last use read decides for all
        // groups, so one parameter can't serve as both volume and pitch.
        parameter->second.kind = kind;
        group.uses.push_back(item.text);
    }
}

float Mixer::Parameter::Value(float progress) const {
    if (set) return *set;
    if (progress >= 1 || from == to) return to;
    if (kind == Kind::Pitch) return from + (to - from) * progress;
    // Even in octaves: halfway from 20000 to 200 lies 2000, not 10100. The lower bound of 1 keeps
    // zero out of the division.
    if (kind == Kind::LowPass) return std::max(from, 1.0f) * std::pow(std::max(to, 1.0f) / std::max(from, 1.0f), progress);
    // Evenly in loudness, not in decibels: a sound that comes from silence is heard from the start.
    const float loudness = Loudness(from) + (Loudness(to) - Loudness(from)) * progress;
    // Halfway from -80 to 0 dB the loudness is 0.5, thus about -6 dB. The tiny minimum keeps the
    // logarithm finite, and the result is then raised to -80.
    return std::max(20 * std::log10(std::max(loudness, 1e-9f)), Silence);
}

void Mixer::UpdateAll(float realSeconds) {
    for (const auto& [name, mixer] : mixers) {
        if (mixer) mixer->Update(realSeconds);
    }
}

void Mixer::Update(float realSeconds) {
    // With a transition of 2 seconds, half a second adds 0.25. Without a time the transition
    // counts as finished.
    progress = transitionTime > 0 ? std::min(progress + realSeconds / transitionTime, 1.0f) : 1;
    for (const auto& [name, group] : groups) {
        // Begins from neutral values each time, since the loop below multiplies into them.
        group->volume = group->pitch = 1;
        group->lowPass = OpenLowPass;
        // Starts with the group itself. Volumes multiply, which adds their decibels: -6 into -6
        // gives -12. Pitches multiply too, and of the low passes the lowest wins.
        for (Ref<MixerGroup> passed = group; passed; passed = passed->into) {
            for (const std::string& use : passed->uses) {
                // Adds no entry by accident, as ReadUses lets only known names into the uses.
                const Parameter& parameter = parameters[use];
                const float value = parameter.Value(progress);
                if (parameter.kind == Kind::Volume) group->volume *= Loudness(value);
                if (parameter.kind == Kind::Pitch) group->pitch *= value;
                if (parameter.kind == Kind::LowPass) group->lowPass = std::min(group->lowPass, value);
            }
        }
    }
}

bool Mixer::SetParameter(const std::string& parameter, float value) {
    const auto found = parameters.find(parameter);
    if (found == parameters.end()) return false;
    // GetParameter returns this at once, the groups sound like it after the next Update.
    found->second.set = value;
    return true;
}

bool Mixer::GetParameter(const std::string& parameter, float& value) const {
    const auto found = parameters.find(parameter);
    if (found == parameters.end()) return false;
    value = found->second.Value(progress);
    return true;
}

void Mixer::ClearParameter(const std::string& parameter) {
    const auto found = parameters.find(parameter);
    // Transitions have gone on beneath the set value, so the parameter lands where the current one
    // stands by now.
    if (found != parameters.end()) found->second.set.reset();
}

Ref<MixerGroup> Mixer::Group(const std::string& group) const { return Find(groups, group); }
Ref<MixerSnapshot> Mixer::Snapshot(const std::string& snapshot) const { return Find(snapshots, snapshot); }

Ref<MixerGroup> MixerGroup::Load(const std::string& name) {
    const auto [mixer, group] = InMixer(name);
    return mixer ? mixer->Group(group) : nullptr;
}

Ref<MixerSnapshot> MixerSnapshot::Load(const std::string& name) {
    const auto [mixer, snapshot] = InMixer(name);
    return mixer ? mixer->Snapshot(snapshot) : nullptr;
}

void MixerSnapshot::TransitionTo(float seconds) {
    for (auto& [name, parameter] : mixer->parameters) {
        const auto value = values.find(name);
        // Takes the set value away for a moment, because Value would return it and the transition
        // would start from there. The new start is where the snapshots alone have led: a pitch
        // halfway from 1 to 0.5 goes on from 0.75 without a jump.
        const std::optional<float> set = std::exchange(parameter.set, std::nullopt);
        parameter.from = parameter.Value(mixer->progress);
        parameter.to = value == values.end() ? parameter.normal : value->second;
        parameter.set = set;
    }
    mixer->transitionTime = seconds;
    // Must come after the loop, which still needs the old progress for its starting values. A time
    // of zero or less arrives at once.
    mixer->progress = seconds > 0 ? 0.0f : 1.0f;
}
