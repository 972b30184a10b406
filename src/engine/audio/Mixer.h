#pragma once

#include <memory>

#include "engine/core/Asset.h"

class MixerGroup;
class MixerSnapshot;

/// Groups through which sounds pass, from `data/**/*.mixer`. Its named parameters are volumes in dB or pitches.
class Mixer : public Asset {
public:
    static Ref<Mixer> Load(const std::string& name);
    ~Mixer() override;

    /// False when there is no such parameter. A value set here wins over every snapshot.
    bool SetParameter(const std::string& parameter, float value);
    bool GetParameter(const std::string& parameter, float& value) const;
    /// Snapshots lead it again.
    void ClearParameter(const std::string& parameter);

    Ref<MixerGroup> Group(const std::string& group) const;
    Ref<MixerSnapshot> Snapshot(const std::string& snapshot) const;

private:
    friend class Audio;
    struct Content;
    explicit Mixer(std::string name);
    std::unique_ptr<Content> content;
};

/// Authored as "main/Music": the group of that mixer.
class MixerGroup : public Asset {
public:
    static Ref<MixerGroup> Load(const std::string& name);

private:
    friend class Mixer;
    friend class Audio;
    explicit MixerGroup(std::string name) : Asset(std::move(name)) {}
    int index = 0;
};

/// A set of parameter values to change to.
class MixerSnapshot : public Asset {
public:
    static Ref<MixerSnapshot> Load(const std::string& name);
    /// Runs on while game time is stopped.
    void TransitionTo(float seconds);

private:
    friend class Mixer;
    friend class Audio;
    explicit MixerSnapshot(std::string name) : Asset(std::move(name)) {}
    int index = 0;
};
