#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Ref.h"

class DataNode;
class Object;
class Scene;

/// A scene on its way in. Its Ref reads as missing once a scene has taken over, this one or another.
class SceneLoad : public Referable {
public:
    /// Everything is read, and only Allow is missing.
    bool IsReady() const { return isReady; }
    /// Lets a load that was held back take over at the end of this frame. The first one allowed wins; others are dropped.
    void Allow() { isAllowed = true; }
    std::string Describe() const override { return "load of scene " + name; }

private:
    friend class Scenes;
    SceneLoad(std::string name, bool isAllowed) : name(std::move(name)), isAllowed(isAllowed) {}

    std::string name;
    bool isAllowed;
    bool isReady = false;
};

/// The loaded scenes, and the way from one to the next. The frame that asks for a scene is always finished first.
class Scenes {
public:
    /// Replaces all scenes at the end of this frame. An unknown name is logged, changes nothing and gives false.
    static bool Load(const std::string& name);
    /// The place in the order of the game's scene list.
    static void Load(int index);
    /// Reads the scene while the game goes on. With `hold`, the running scene stays until Allow.
    static Ref<SceneLoad> LoadInBackground(const std::string& name, bool hold = false);
    /// The same with `hold`, and final: drops all other loads, and until this scene has taken over Load, LoadInBackground
    /// and Add do nothing. If it can't be read, they work again.
    static Ref<SceneLoad> LeaveFor(const std::string& name);
    /// Whether that scene is on its way.
    static bool IsLeaving();
    /// Sets a scene beside the running ones at the end of this frame; time and the active scene stay as they are. An unknown
    /// name is logged and gives false. Whatever replaces the running scene replaces this one too.
    static bool Add(const std::string& name);
    /// Takes it away at the end of this frame, but for what has moved to another scene by then.
    static void Remove(const std::string& name);

    /// Drops all scenes that were to replace the running one.
    static void DropLoads();

    static Ref<Scene> Active();
    static std::string ActiveName();
    /// -1 when it isn't on the list.
    static int ActiveIndex();
    static const std::vector<std::string>& Names();
    /// A loaded scene; unset when it isn't loaded.
    static Ref<Scene> Find(const std::string& name);

    /// Raised when a new scene's objects have been created, before their first frame; also for added ones.
    static Event<Ref<Scene>>& Loaded();

    // What holds the objects without a parent; only the engine uses it.
    static Object& TopOfActive();
    static Object& TopOfSurvivors();

private:
    friend class Engine;

    static void SetNames(std::vector<std::string> names);
    /// Carries out what was asked for in this frame.
    static void Change();
    static void TakeOver();
    static void Replace(const std::string& name, const DataNode& content);
    static void Enter(const std::string& name, const DataNode& content);
    static void ChangeAdded();
    static void Leave(std::vector<Scene*> left);
    static void Reset();
};
