#include "engine/core/Scenes.h"

#include <algorithm>
#include <chrono>
#include <future>

#include "engine/core/Clock.h"
#include "engine/core/Life.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/StartValues.h"
#include "engine/data/DataReader.h"
#include "engine/data/ObjectReader.h"
#include "engine/data/ReadAhead.h"
#include "engine/platform/Files.h"

namespace {

std::string FileOf(const std::string& name) { return "scenes/" + name + ".scene"; }

/// What can be done away from the main thread: nothing here touches the game.
struct Content {
    DataNode node;
    std::string error;
};

Content ReadContent(const std::string& name) {
    Content content;
    std::string source;
    if (!Files::ReadData(FileOf(name), source)) {
        content.error = "can't be read";
    } else {
        content.node = DataNode::Parse(source, content.error);
        if (content.error.empty() && !content.node["objects"].Exists()) content.error = "there are no objects in it";
    }
    return content;
}

struct Reading {
    SceneLoad* load;
    std::future<Content> content;
};

std::vector<std::string> names;
std::string requested;
std::vector<std::string> added;
std::vector<std::string> removed;
std::vector<Reading> readings;
/// The load of LeaveFor. While it exists, no other scene can be asked for.
Ref<SceneLoad> decided;
std::vector<Scene*> scenes;
Scene* survivors = nullptr;

/// Reports it when there is no such scene.
bool CanComeTo(const std::string& name) {
    if (decided) return false;
    if (!name.empty() && Files::HasData(FileOf(name))) return true;
    std::vector<std::string> known;
    for (const std::string& file : Files::ListData("scenes", ".scene")) known.push_back(file.substr(7, file.size() - 13));
    DataReader("scenes").ReportUnknown(DataNode(), "scene", name, known);
    return false;
}
}

Scene::Scene(std::string aName) : name(std::move(aName)), top(new Object("")) {
    top->scene = this;
    top->activeInScene = true;
}

bool Scenes::Load(const std::string& name) {
    if (!CanComeTo(name)) return false;
    requested = name;
    return true;
}

void Scenes::Load(int index) {
    if (index < 0 || index >= static_cast<int>(names.size())) return Log::Error("There is no scene number " + std::to_string(index) + ".");
    Load(names[static_cast<size_t>(index)]);
}

Ref<SceneLoad> Scenes::LoadInBackground(const std::string& name, bool hold) {
    if (!CanComeTo(name)) return nullptr;
    auto* const load = new SceneLoad(name, !hold);
    readings.push_back({load, std::async(std::launch::async, ReadContent, name)});
    return load;
}

Ref<SceneLoad> Scenes::LeaveFor(const std::string& name) {
    DropLoads();
    return decided = LoadInBackground(name, true);
}

bool Scenes::IsLeaving() { return static_cast<bool>(decided); }

bool Scenes::Add(const std::string& name) {
    if (!CanComeTo(name)) return false;
    added.push_back(name);
    return true;
}

void Scenes::Remove(const std::string& name) {
    if (std::erase(added, name) == 0) removed.push_back(name);
}

void Scenes::DropLoads() {
    requested.clear();
    for (const Reading& each : readings) delete each.load;
    readings.clear();
}

Ref<Scene> Scenes::Active() { return scenes.empty() ? nullptr : scenes.front(); }
std::string Scenes::ActiveName() { return scenes.empty() ? "" : scenes.front()->GetName(); }

int Scenes::ActiveIndex() {
    const auto found = std::find(names.begin(), names.end(), ActiveName());
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

const std::vector<std::string>& Scenes::Names() { return names; }
void Scenes::SetNames(std::vector<std::string> someNames) { names = std::move(someNames); }

Ref<Scene> Scenes::Find(const std::string& name) {
    const auto found = std::find_if(scenes.begin(), scenes.end(), [&](const Scene* each) { return each->GetName() == name; });
    return found == scenes.end() ? nullptr : *found;
}

Event<Ref<Scene>>& Scenes::Loaded() {
    static auto& event = *new Event<Ref<Scene>>;
    return event;
}

Object& Scenes::TopOfActive() {
    // Objects made before the first scene, in tests for example, need a place too.
    if (scenes.empty()) scenes.push_back(new Scene(""));
    return *scenes.front()->top;
}

Object& Scenes::TopOfSurvivors() {
    if (!survivors) survivors = new Scene("survivors");
    return *survivors->top;
}

void Scenes::Change() {
    TakeOver();
    // After the change: a scene that a new one has added while it was created has its first frame together with it.
    ChangeAdded();
}

void Scenes::TakeOver() {
    if (!requested.empty()) {
        const std::string name = std::exchange(requested, "");
        const Content content = ReadContent(name);
        if (!content.error.empty()) return Log::Error(FileOf(name) + ": " + content.error);
        return Replace(name, content.node);
    }
    for (Reading& each : readings) {
        if (each.content.wait_for(std::chrono::seconds(0)) != std::future_status::ready) continue;
        each.load->isReady = true;
        if (!each.load->isAllowed) continue;
        const Content content = each.content.get();
        // The load ends on the way, and its name with it.
        if (content.error.empty()) return Replace(std::string(each.load->name), content.node);

        Log::Error(FileOf(each.load->name) + ": " + content.error);
        delete each.load;
        readings.erase(readings.begin() + (&each - readings.data()));
        return;
    }
}

void Scenes::ChangeAdded() {
    for (const std::string& name : std::exchange(removed, {})) {
        if (const Ref<Scene> scene = Find(name)) Leave({&*scene});
    }
    for (const std::string& name : std::exchange(added, {})) {
        const Content content = ReadContent(name);
        if (content.error.empty()) {
            Enter(name, content.node);
        } else {
            Log::Error(FileOf(name) + ": " + content.error);
        }
    }
}

void Scenes::Replace(const std::string& name, const DataNode& content) {
    Leave(scenes);
    // The first one to arrive wins. All other loads are dropped, also those that the old scene's last calls have asked for.
    DropLoads();
    added.clear();
    removed.clear();
    Clock::LetTimeRun();
    StartValues::Restore(StartValues::OfScene());
    Enter(name, content);
}

void Scenes::Enter(const std::string& name, const DataNode& content) {
    auto* const scene = new Scene(name);
    scenes.push_back(scene);
    const ReadAhead ahead(content);
    ObjectReader reader(FileOf(name));
    const std::vector<Object*> tops = reader.ReadAll(content["objects"]);
    reader.Finish();
    for (Object* object : tops) object->Link(scene->top);
    Life::Begin(tops);
    Loaded().Raise(scene);
}

void Scenes::Leave(std::vector<Scene*> left) {
    for (Scene* scene : left) {
        for (const Ref<Object>& each : scene->Objects()) each->Destroy();
    }
    Life::Sweep();
    for (Scene* scene : left) {
        // Destroyed() may make new objects in the scene that ends, so this repeats. After some rounds new ones don't begin any
        // more, in case each makes another.
        constexpr int MostRounds = 8;
        for (int round = 0; scene->top->ChildCount() > 0; ++round) {
            scene->top->leaving = round >= MostRounds;
            for (const Ref<Object>& each : scene->Objects()) each->Destroy();
            Life::Sweep();
        }
        std::erase(scenes, scene);
        delete scene->top;
        delete scene;
    }
}

void Scenes::Reset() {
    Leave(scenes);
    if (survivors) {
        // It stays known until it is empty: what is to survive even now comes back to it, and ends with it.
        scenes.push_back(survivors);
        Leave(scenes);
        survivors = nullptr;
    }
    // The last calls may have asked for more.
    added.clear();
    removed.clear();
    DropLoads();
}
