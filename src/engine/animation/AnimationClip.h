#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Name.h"
#include "engine/core/Value.h"

class DataNode;
class DataReader;
class Track;

/// A call at a moment of a clip.
struct ClipEvent {
    float at = 0;
    Name operation;
    Value argument;
};

/// Changes of values over time, and calls at marked moments, from `data/**/*.clip`.
///
///     loops: true
///     sprites: {names: hero/walk_down_0..5, rate: 9}     # or times: [0.04, 0.06, ...]; on: Body for another object
///     changes:                                           # written as in a scene; a value may be a list of times
///       .: {at.y: {0: 0, 0.3: 0.5, 0.6: 0, blend: smooth}}
///       Body/Hat:
///         active: true
///         SpriteRenderer: {color: {0: white, 0.6: clear}, flipX: {0: false, 0.3: true}}
///     events:                                            # calls on the animator's own object
///     - {at: 0.2, call: Step, with: 3}
///
/// Numbers, vectors and colours run evenly from one time to the next, or as `blend` says: smooth, or steps. All else
/// steps. `length` is needed only where nothing happens at the end.
class AnimationClip : public Asset {
public:
    static Ref<AnimationClip> Load(const std::string& file);
    /// One that stands inside another file. `star` takes the place of each * in the names of its sprites.
    static Ref<AnimationClip> Read(std::string name, const DataNode& node, DataReader& reader, const std::string& star = "");
    /// What a clip may consist of, for "did you mean".
    static const std::vector<std::string>& Keys();
    ~AnimationClip() override;

    float Length() const { return length; }
    bool Loops() const { return loops; }

    const std::vector<Track>& Tracks() const { return tracks; }
    /// By their times.
    const std::vector<ClipEvent>& Events() const { return events; }

private:
    explicit AnimationClip(std::string name);
    void ReadSprites(const DataNode& node, DataReader& reader, const std::string& star);
    void ReadChanges(const DataNode& node, DataReader& reader);
    void ReadEvents(const DataNode& node, DataReader& reader);

    float length = 0;
    bool loops = false;
    std::vector<Track> tracks;
    std::vector<ClipEvent> events;
};
