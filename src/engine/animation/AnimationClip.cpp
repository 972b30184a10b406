/*
 * Turns the text of a clip into tracks, events and a length. Load reads a file once and shares the
 * result by file name, while Read also serves clips that stand inside another file. Sprites become
 * one track for each object, changes go through a ChangesReader for each path, and both append to
 * the same list of tracks. The length is settled last, when tracks and events are known. Mistakes
 * are reported to the reader, and the entries that can be read are kept.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>
#include <map>

#include "engine/animation/Track.h"
#include "engine/data/ObjectReader.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/platform/Text.h"

namespace {

/// Which numbers a suffix such as ".y" or ".a" means; -1 for none.
int PartOf(const std::string& suffix) {
    if (suffix.size() != 1) return -1;
    const size_t part = std::string("xyzwrgba").find(suffix);
    // Both xyzw and rgba stand for 0 to 3: g is found at 5, and 5 % 4 gives 1, the same as y.
    return part == std::string::npos ? -1 : static_cast<int>(part % 4);
}

// The 0 for other kinds makes Add refuse a part of them, since no part is below 0.
int CountNumbers(const std::type_info& type) {
    if (type == typeid(float)) return 1;
    if (type == typeid(Vector2)) return 2;
    if (type == typeid(Vector3)) return 3;
    return type == typeid(Color) || type == typeid(Rect) ? 4 : 0;
}

/// Reads all properties of one object, as a scene would write them.
class ChangesReader {
public:
    ChangesReader(std::string path, DataReader& reader, std::vector<Track>& tracks) : path(std::move(path)), reader(reader), tracks(tracks) {}

    void Read(const DataNode& node) {
        if (!node.IsMap()) return reader.Report(node, "expected {value: {time: ..., time: ...}}");
        for (size_t i = 0; i < node.keys.size(); ++i) {
            const std::string& key = node.keys[i];
            // A capital letter marks a component, such as SpriteRenderer. All else must be a value
            // of the object itself.
            if (!key.empty() && std::isupper(static_cast<unsigned char>(key[0]))) {
                ReadComponent(key, node.items[i]);
            } else {
                ReadOwnValue(key, node.items[i]);
            }
        }
    }

private:
    void ReadOwnValue(const std::string& key, const DataNode& node) {
        // The order must match that of Property::Kind, since the place found here is cast straight
        // to it.
        static const std::vector<std::string> names{"at", "rotation", "scale", "active"};
        // Both "at" and "at.y" are looked up as "at". The part behind the dot is left to Add.
        const std::string name = key.substr(0, key.find('.'));
        const auto found = std::find(names.begin(), names.end(), name);
        if (found == names.end()) return reader.ReportUnknown(node, "value", name, names);
        const auto kind = static_cast<Property::Kind>(found - names.begin());
        Add({.kind = kind, .fieldKind = kind == Property::Kind::Active ? &KindOf<bool>() : &KindOf<Vector3>()}, key, node);
    }

    void ReadComponent(const std::string& key, const DataNode& node) {
        int number = 1;
        const ComponentType* const type = ObjectReader::FindType(key, number, node, reader);
        if (!type) return;
        if (!node.IsMap()) return reader.Report(node, "expected {field: {time: ..., time: ...}}");
        for (size_t i = 0; i < node.keys.size(); ++i) {
            const std::string name = node.keys[i].substr(0, node.keys[i].find('.'));
            Property property{.type = type, .number = number};
            // Belongs to the component rather than to its fields, so it is taken before fields are
            // searched.
            if (name == "enabled") {
                property.kind = Property::Kind::Enabled;
                property.fieldKind = &KindOf<bool>();
            } else if (const Field* const field = ObjectReader::FindField(*type, name, node.items[i], reader)) {
                property.field = name;
                property.fieldKind = field->kind;
            } else {
                continue;
            }
            Add(std::move(property), node.keys[i], node.items[i]);
        }
    }

    void Add(Property property, const std::string& key, const DataNode& node) {
        property.path = path;
        property.count = CountNumbers(*property.fieldKind->type);
        if (const size_t dot = key.find('.'); dot != std::string::npos) {
            const int part = PartOf(key.substr(dot + 1));
            // A position has three numbers, so "at.y" ends with first 1 and count 1, while "at.w"
            // means part 3 and is refused.
            if (part < 0 || part >= property.count) return reader.Report(node, "there is no part \"" + key.substr(dot) + "\" of this value");
            property.first = part;
            property.count = 1;
        }
        Track track;
        track.property = std::move(property);
        track.Read(node, reader);
        // What yielded no times is dropped, so the clip gets no track without a moment in it.
        if (!track.times.empty()) tracks.push_back(std::move(track));
    }

    const std::string path;
    DataReader& reader;
    std::vector<Track>& tracks;
};
}

AnimationClip::AnimationClip(std::string name) : Asset(std::move(name)) {}
AnimationClip::~AnimationClip() = default;

Ref<AnimationClip> AnimationClip::Load(const std::string& file) {
    static std::map<std::string, Ref<AnimationClip>> loaded;
    if (const auto known = loaded.find(file); known != loaded.end()) return known->second;
    DataReader reader(file);
    DataNode node;
    // A file that can't be read isn't remembered, so the next call tries it again.
    if (!reader.ReadFile(node)) return nullptr;
    for (size_t i = 0; i < node.keys.size(); ++i) {
        if (std::find(Keys().begin(), Keys().end(), node.keys[i]) == Keys().end()) {
            reader.ReportUnknown(node.items[i], "value", node.keys[i], Keys());
        }
    }
    return loaded[file] = Read(file, node, reader);
}

// The reader of animator plans allows these too, because a state may hold the values of a clip
// directly.
const std::vector<std::string>& AnimationClip::Keys() {
    static const std::vector<std::string> keys{"length", "loops", "sprites", "changes", "events"};
    return keys;
}

Ref<AnimationClip> AnimationClip::Read(std::string name, const DataNode& node, DataReader& reader, const std::string& star) {
    auto* const clip = new AnimationClip(std::move(name));
    if (node["length"].Exists()) ReadValue(clip->length, node["length"], reader);
    if (node["loops"].Exists()) ReadValue(clip->loops, node["loops"], reader);
    if (node["sprites"].Exists()) clip->ReadSprites(node["sprites"], reader, star);
    if (node["changes"].Exists()) clip->ReadChanges(node["changes"], reader);
    if (node["events"].Exists()) clip->ReadEvents(node["events"], reader);

    // A length from the file is only a lower bound: with length 0.5 and an event at 0.8, the clip
    // lasts 0.8.
    for (const Track& track : clip->tracks) clip->length = std::max(clip->length, track.Length());
    for (const ClipEvent& event : clip->events) clip->length = std::max(clip->length, event.at);
    // Has to come after the lengths of tracks and events, since a clip without a written length
    // may get one from them.
    if (clip->loops && clip->length <= 0) {
        reader.Report(node, "what loops needs a length");
        clip->loops = false;
    }
    return clip;
}

void AnimationClip::ReadSprites(const DataNode& node, DataReader& reader, const std::string& star) {
    // Several lists, each for another object.
    if (node.IsList() && !node.items.empty() && node.items[0].IsMap()) {
        for (const DataNode& item : node.items) ReadSprites(item, reader, star);
        return;
    }
    // Anything but a map is taken for the names themselves. Only a map can also carry "on",
    // "times" and "rate".
    const DataNode names = ListNames(node.IsMap() ? node["names"] : node, reader);
    const size_t count = names.items.size();
    if (count == 0) return reader.Report(node, "expected names of sprites");

    Track track;
    track.property = {.path = node["on"].text == "." ? "" : node["on"].text, .field = "sprite", .fieldKind = &KindOf<Ref<Sprite>>()};
    std::vector<float> lengths;
    float rate = 0;
    if (node["times"].Exists()) ReadValue(lengths, node["times"], reader);
    if (node["rate"].Exists()) ReadValue(rate, node["rate"], reader);
    if (count > 1 && rate <= 0 && lengths.size() != count) {
        reader.Report(node, "several sprites need a rate, or as many times");
    }
    // Fills in missing times: a rate of 10 gives 0.1 to each. Written times stay, and surplus ones
    // are cut off. A single sprite with neither lasts 0.
    lengths.resize(count, rate > 0 ? 1 / rate : 0);

    float time = 0;
    for (size_t i = 0; i < count; ++i) {
        // A copy, so the star can be replaced while the list of names stays as it is.
        DataNode name = names.items[i];
        name.text = Text::Replace(name.text, "*", star);
        auto* const sprite = new Ref<Sprite>;
        ReadValue(*sprite, name, reader);
        track.times.push_back(time);
        track.values.push_back(sprite);
        time += lengths[i];
    }
    // The times in the track say when a sprite starts, not how long the last one stays. Six
    // sprites at rate 9 start from 0 to 0.556, and the clip must last until 0.667.
    length = std::max(length, time);
    tracks.push_back(std::move(track));
}

void AnimationClip::ReadChanges(const DataNode& node, DataReader& reader) {
    if (!node.IsMap()) return reader.Report(node, "expected the paths of objects, each with what changes on it");
    for (size_t i = 0; i < node.keys.size(); ++i) {
        // The dot means the animator's own object, which a track knows by an empty path. All paths
        // add to the same tracks.
        ChangesReader(node.keys[i] == "." ? "" : node.keys[i], reader, tracks).Read(node.items[i]);
    }
}

void AnimationClip::ReadEvents(const DataNode& node, DataReader& reader) {
    if (!node.IsList()) return reader.Report(node, "expected a list of calls: {at: time, call: operation}");
    for (const DataNode& item : node.items) {
        ClipEvent event;
        if (item["at"].Exists()) ReadValue(event.at, item["at"], reader);
        ReadValue(event.operation, item["call"], reader);
        if (item["with"].Exists()) ReadValue(event.argument, item["with"], reader);
        events.push_back(std::move(event));
    }
    // Events at the same time keep their order from the file.
    std::stable_sort(events.begin(), events.end(), [](const ClipEvent& a, const ClipEvent& b) { return a.at < b.at; });
}
