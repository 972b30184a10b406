#pragma once

#include <map>
#include <optional>
#include <vector>

#include "engine/core/Asset.h"

class DataNode;
class DataReader;
class MixerGroup;
class MixerSnapshot;

/// Groups through which sounds pass. "main" is `data/audio/main.mixer`, "x/y" `data/x/y.mixer`:
///
///     parameters: {musicVolume: 0, musicMuffle: 20000}       # values while no snapshot says otherwise
///     groups:
///       Game:  {volume: [pauseVolume]}                        # dB, added up; -80 is silence
///       Music: {into: Game, volume: [musicVolume], pitch: [musicPitch], lowPass: [musicMuffle]}
///     snapshots:
///       Muffled: {musicMuffle: 600, musicVolume: -4}
class Mixer : public Asset {
public:
    static Ref<Mixer> Load(const std::string& name);

    /// False when there is no such parameter. A value set here wins over every snapshot.
    bool SetParameter(const std::string& parameter, float value);
    bool GetParameter(const std::string& parameter, float& value) const;
    /// Snapshots lead it again.
    void ClearParameter(const std::string& parameter);

    Ref<MixerGroup> Group(const std::string& group) const;
    Ref<MixerSnapshot> Snapshot(const std::string& snapshot) const;

private:
    friend class Audio;
    friend class MixerSnapshot;

    enum class Kind { Volume, Pitch, LowPass };
    struct Parameter {
        Kind kind = Kind::Volume;
        float normal = 0;
        float from = 0;
        float to = 0;
        std::optional<float> set;
        float Value(float progress) const;
    };

    explicit Mixer(std::string name) : Asset(std::move(name)) {}
    void Read(const DataNode& content, DataReader& reader);
    void ReadGroup(const DataNode& node, MixerGroup& group, DataReader& reader);
    void ReadUses(const DataNode& node, Kind kind, MixerGroup& group, DataReader& reader);

    /// Moves all mixers' transitions on and works out how each group sounds.
    static void UpdateAll(float realSeconds);
    void Update(float realSeconds);

    std::map<std::string, Parameter> parameters;
    std::map<std::string, Ref<MixerGroup>> groups;
    std::map<std::string, Ref<MixerSnapshot>> snapshots;
    float progress = 1;
    float transitionTime = 0;
};

/// Authored as "main/Music": the group of that mixer.
class MixerGroup : public Asset {
public:
    static Ref<MixerGroup> Load(const std::string& name);

private:
    friend class Mixer;
    friend class Audio;
    explicit MixerGroup(std::string name) : Asset(std::move(name)) {}

    Ref<MixerGroup> into;
    std::vector<std::string> uses;
    // As heard, with all groups that it passes through.
    float volume = 1;
    float pitch = 1;
    float lowPass = 20000;
};

/// A set of parameter values to change to. Parameters that it doesn't name get their normal ones.
class MixerSnapshot : public Asset {
public:
    static Ref<MixerSnapshot> Load(const std::string& name);
    /// Runs on while game time is stopped.
    void TransitionTo(float seconds);

private:
    friend class Mixer;
    explicit MixerSnapshot(std::string name) : Asset(std::move(name)) {}

    Ref<Mixer> mixer;
    std::map<std::string, float> values;
};
