/*
 * Takes components from entering a scene to being freed, with their progress kept in flags. Begin
 * and UpdateActivity first set the flags of whole trees, then gather the components, sort them by
 * class order and bring each in line through Create and Refresh. Running components stand in the
 * call lists that Call goes through, but are callable only once RunFirstFrames has reached them.
 * Doom marks and queues; Sweep makes the last calls and frees. Component calls may lead back into
 * this code, so flags change before the call, and lists are read by index.
 */
#include "engine/core/Life.h"

#include <algorithm>
#include <map>

#include "engine/core/ComponentType.h"
#include "engine/core/Guarded.h"
#include "engine/core/Object.h"

namespace {

/// The components that get one kind of call, by the order number of their class. Gaps are closed before the next round.
struct CallList {
    std::vector<Component*> components;
    // How many entries StopRunning has set to null since the list was last closed up.
    int gaps = 0;
};
std::map<int, CallList> callLists[3];

uint32_t lastNumber = 0;
std::vector<Component*> waitingForFirstFrame;
std::vector<Object*> doomedObjects;
std::vector<Component*> doomedComponents;
bool isSweeping = false;

/// Components of a tree that is being walked. Calls may start further walks, which use the part behind.
std::vector<Component*> walk;

class Walk {
public:
    // Walks must end in the reverse order of their start, as local variables do. If an outer walk
    // holds 5 entries, an inner one starts at 5 and cuts the vector back to 5 when it ends.
    Walk() : first(walk.size()) {}
    ~Walk() { walk.resize(first); }

    template <class Action>
    void ForEach(Action action) const {
        // The end is fixed and entries are read by index, since a walk started by the action
        // appends to the same vector and may move its memory.
        const size_t last = walk.size();
        for (size_t i = first; i < last; ++i) action(*walk[i]);
    }
    auto begin() const { return walk.begin() + static_cast<std::ptrdiff_t>(first); }

    /// Those of classes with lower numbers come first.
    template <class Order>
    void SortBy(Order order) const {
        const auto isBefore = [=](const Component* a, const Component* b) { return order(*a) < order(*b); };
        // Stable, so that components of the same class order stay as Gather found them, parents
        // before children.
        if (!std::is_sorted(begin(), walk.end(), isBefore)) std::stable_sort(begin(), walk.end(), isBefore);
    }

private:
    const size_t first;
};
}

void Life::Gather(const Object& object, std::vector<Component*>& components) {
    for (Component* each = object.firstComponent; each; each = each->nextOnObject) components.push_back(each);
    for (const Object* child = object.firstChild; child; child = child->next) Gather(*child, components);
}

// Works from the top down, since each child's flag derives from its parent's new one.
void Life::UpdateFlags(Object& object, bool parentActive) {
    object.activeInScene = parentActive && object.active;
    ++object.treeChanges;
    for (Object* child = object.firstChild; child; child = child->next) UpdateFlags(*child, object.activeInScene);
}

void Life::Create(Component& component) {
    // Being enabled isn't asked for: a disabled component on an active object is created too. On
    // an inactive object it waits until UpdateActivity comes by with the object active.
    if (component.created || !component.owner->activeInScene || component.leaving) return;
    // Set before the call, so that a nested Create returns at once.
    component.created = true;
    Guarded(component, "Created", [&] { component.Created(); });
}

void Life::StartRunning(Component& component) {
    component.running = true;
    // One that had its first frame before gets its calls again right away; a new one is listed but
    // passed over until RunFirstFrames.
    component.callable = component.started;
    for (int call = 0; call < 3; ++call) {
        if (!component.type->calls[call]) continue;
        auto& list = callLists[call][component.type->order].components;
        // Remembers the index, so that StopRunning finds the entry without a search.
        component.callPlaces[call] = static_cast<uint32_t>(list.size());
        list.push_back(&component);
    }
    // A component stopped and restarted before its first frame is queued twice; the started flag
    // makes the second entry harmless.
    if (!component.started) waitingForFirstFrame.push_back(&component);
    Guarded(component, "Enabled", [&] { component.Enabled(); });
}

void Life::StopRunning(Component& component) {
    // Cleared before Disabled is called, so that a Refresh from in there doesn't stop it a second
    // time.
    component.running = false;
    component.callable = false;
    for (int call = 0; call < 3; ++call) {
        if (!component.type->calls[call]) continue;
        CallList& list = callLists[call][component.type->order];
        // Set to null instead of erased: Call may be going through this very list, and the places
        // of the others must stay true.
        list.components[component.callPlaces[call]] = nullptr;
        ++list.gaps;
    }
    component.EndStates();
    Guarded(component, "Disabled", [&] { component.Disabled(); });
}

void Life::Refresh(Component& component) {
    // What was destroyed gets its last calls at the sweep and no others before.
    if (!component.owner || component.leaving) return;
    const bool shouldRun = component.created && component.enabled && component.owner->activeInScene;
    if (shouldRun && !component.running) StartRunning(component);
    if (!shouldRun && component.running) StopRunning(component);
}

void Life::Enter(Object& object) {
    // Numbers run depth first: an object gets 1, its two components 2 and 3, its first child 4.
    object.EnterScene(++lastNumber);
    for (Component* each = object.firstComponent; each; each = each->nextOnObject) each->EnterScene(++lastNumber);
    for (Object* child = object.firstChild; child; child = child->next) Enter(*child);
}

void Life::Begin(Object& top) { Begin(std::vector{&top}); }

void Life::Begin(const std::vector<Object*>& tops) {
    Walk components;
    for (Object* top : tops) {
        Enter(*top);
        // Must come before Create and Refresh, which then make no calls for a tree that was put
        // below something destroyed.
        if (top->parent && top->parent->leaving) UpdateLeaving(*top);
        UpdateFlags(*top, !top->parent || top->parent->activeInScene);
        Gather(*top, walk);
    }
    // Sorted once over all tops, so the class order holds across the trees and not just within
    // each.
    components.SortBy([](const Component& each) { return each.type->order; });
    // Each component gets Created and Enabled together, before the next one gets Created.
    components.ForEach([](Component& each) {
        Create(each);
        Refresh(each);
    });
}

void Life::Begin(Component& component) {
    component.EnterScene(++lastNumber);
    Create(component);
    Refresh(component);
}

void Life::UpdateActivity(Object& top) {
    const bool isActive = (!top.parent || top.parent->activeInScene) && top.active;
    // If the top's own result stays the same, nothing below it can change either.
    if (top.activeInScene == isActive) return;
    top.TreeChanged();
    UpdateFlags(top, !top.parent || top.parent->activeInScene);
    Walk components;
    Gather(top, walk);
    components.SortBy([](const Component& each) { return each.type->order; });
    components.ForEach([](Component& each) {
        Create(each);
        Refresh(each);
        // Refresh alone isn't enough: StopRunning doesn't stop routines, and a component that
        // wasn't running doesn't get there at all.
        if (!each.owner->activeInScene) EndWork(each);
    });
}

void Life::EndWork(Component& component) {
    component.EndStates();
    component.StopRoutines();
}

void Life::UpdateLeaving(Object& object) {
    // Derived anew from doomed and the parent, so it also takes the mark back when a child is
    // moved out of a destroyed tree. Line by line downwards, parents are settled before their
    // children.
    object.leaving = object.doomed || (object.parent && object.parent->leaving);
    for (Component* each = object.firstComponent; each; each = each->nextOnObject) {
        each->leaving = object.leaving || each->doomed;
        each->callable = each->running && each->started && !each->leaving;
    }
    for (Object* child = object.firstChild; child; child = child->next) UpdateLeaving(*child);
}

void Life::FollowParent(Object& object) {
    const bool isLeaving = object.doomed || (object.parent && object.parent->leaving);
    if (object.leaving == isLeaving) return;
    UpdateLeaving(object);
    // The tree that it is in now may have had its last calls already, so it gets its own.
    if (isSweeping && isLeaving) Doom(object);
}

void Life::RunFirstFrames() {
    // Those that a FirstFrame makes come in the same round.
    for (size_t i = 0; i < waitingForFirstFrame.size(); ++i) {
        // Copied out of the vector, which may grow and move during FirstFrame.
        Component* const component = waitingForFirstFrame[i];
        // One that was stopped meanwhile is dropped here; StartRunning queues it again.
        if (!component || component->started || !component->running || component->leaving) continue;
        component->started = true;
        component->callable = true;
        Guarded(*component, "FirstFrame", [&] { component->FirstFrame(); });
    }
    waitingForFirstFrame.clear();
}

template <auto operation>
void Life::Call(int call, const char* name) {
    // Goes by rising class order. A class that gets its first list during the round doesn't
    // disturb the map's iteration.
    for (auto& [order, list] : callLists[call]) {
        if (list.gaps > 0) {
            std::erase(list.components, nullptr);
            // Closing the gaps shifts entries, so the remembered places are renumbered: of A,
            // null, B, the last moves from 2 to 1.
            for (size_t i = 0; i < list.components.size(); ++i) list.components[i]->callPlaces[call] = static_cast<uint32_t>(i);
            list.gaps = 0;
        }
        // Taken once, so a component that joins this list during its turn waits for the next
        // round.
        const size_t count = list.components.size();
        size_t i = 0;
        while (i < count) {
            // One guard for many calls; after an exception the round goes on behind the one that threw.
            try {
                for (; i < count; ++i) {
                    Component* const component = list.components[i];
                    if (!component || !component->callable) continue;
                    (component->*operation)();
                }
            } catch (...) {
                // Steps past the one that threw, or the loop would call it again forever. The
                // entry is null if the component was stopped before it threw; then only the call's
                // name is logged.
                Component* const component = list.components[i++];
                ReportException(component ? component->Type().GetName().Text() + "." + name + " of " + component->Describe() : name);
            }
        }
    }
}

void Life::CallFrames() { Call<&Component::Frame>(ComponentType::FrameCall, "Frame"); }
void Life::CallLateFrames() { Call<&Component::LateFrame>(ComponentType::LateFrameCall, "LateFrame"); }
void Life::CallPhysicsSteps() { Call<&Component::PhysicsStep>(ComponentType::PhysicsStepCall, "PhysicsStep"); }

bool Life::IsLeaving(const Component& component) { return component.leaving; }
bool Life::HearsTouch(const Object& object) { return object.hearsTouch; }
bool Life::HearsStay(const Object& object) { return object.hearsStay; }

void Life::CallTouch(Object& object, const TouchCall& touch, const Ref<Collider>& other) {
    if (!object.hearsTouch) return;
    for (Component* each = object.firstComponent; each; each = each->nextOnObject) {
        if (!each->type->hasTouchCalls) continue;
        // What was made during this physics step hasn't had its first frame yet.
        if (each->running && !each->started) RunFirstFrames();
        // Asks for created and not for running, which is how disabled components are told.
        if (each->created && !each->leaving) Guarded(*each, touch.name, [&] { (each->*touch.call)(other); });
    }
}

namespace {
template <class Action>
void TellEveryone(const char* call, Action action) {
    for (const Ref<Component>& each : Object::FindAll<Component>()) {
        // Checked right before each call, since an earlier one may have ended a later component.
        if (each && each->IsRunning()) Guarded(*each, call, [&] { action(*each); });
    }
}
}

void Life::TellFocus(bool hasFocus) {
    // It may change between a scene's start and its first frame.
    RunFirstFrames();
    TellEveryone("ApplicationFocus", [=](Component& each) { each.ApplicationFocus(hasFocus); });
}
void Life::TellPause(bool isPaused) {
    RunFirstFrames();
    TellEveryone("ApplicationPause", [=](Component& each) { each.ApplicationPause(isPaused); });
}
void Life::TellQuit() {
    TellEveryone("ApplicationQuit", [](Component& each) { each.ApplicationQuit(); });
}

void Life::Doom(Object& object) {
    if (object.doomed) return;
    if (object.parent) {
        // The parent's count drops at once, though the object stays linked until the sweep.
        --object.parent->childCount;
        object.parent->TreeChanged();
    }
    object.doomed = true;
    doomedObjects.push_back(&object);
    object.ReadAsMissing();
    // Components further down aren't marked as missing here; UpdateLeaving only marks them as
    // leaving.
    for (Component* each = object.firstComponent; each; each = each->nextOnObject) each->ReadAsMissing();
    UpdateLeaving(object);
}

void Life::Doom(Component& component) {
    if (component.doomed) return;
    component.doomed = true;
    // It stays running until the sweep, which therefore still gives it Disabled.
    component.leaving = true;
    component.callable = false;
    doomedComponents.push_back(&component);
    component.ReadAsMissing();
}

void Life::End(Component& component) {
    // What was never created gets no Destroyed. A component reached twice, by itself and through
    // its object, gets it once.
    if (!component.created) return;
    component.created = false;
    Guarded(component, "Destroyed", [&] { component.Destroyed(); });
}

void Life::Sweep() {
    if (doomedObjects.empty() && doomedComponents.empty()) return;
    isSweeping = true;

    // Disabled and Destroyed may destroy more objects, or move a child of a destroyed object elsewhere, where it lives on.
    for (size_t i = 0, j = 0; i < doomedObjects.size() || j < doomedComponents.size();) {
        Walk components;
        if (i < doomedObjects.size()) {
            Gather(*doomedObjects[i++], walk);
        } else {
            walk.push_back(doomedComponents[j++]);
        }
        // A pass of its own, so that the whole tree has had Disabled before any of it gets
        // Destroyed.
        components.ForEach([](Component& each) {
            if (each.leaving && each.running) StopRunning(each);
        });
        components.ForEach([](Component& each) {
            // It was moved to a place that lives on, so it is brought in line there instead of
            // ended.
            if (!each.leaving) return Refresh(each);
            // Its object was taken out of the destroyed tree and put back in, so the component may run again.
            if (each.running) StopRunning(each);
            End(each);
            each.StopRoutines();
        });
    }
    isSweeping = false;
    // Must happen before the memory goes, or the next RunFirstFrames would read freed components.
    std::erase_if(waitingForFirstFrame, [](const Component* each) { return each->leaving; });

    // Memory goes last, so that the calls above could still use all of it. Each destroyed object is taken out of its
    // parent first, since that one may be among them.
    for (Component* component : doomedComponents) {
        // One whose object is leaving is freed along with that object below; freeing it here as
        // well would delete it twice.
        if (!component->owner || !component->owner->leaving) Free(*component);
    }
    doomedComponents.clear();
    for (Object* object : doomedObjects) object->Unlink();
    for (Object* object : doomedObjects) Free(*object);
    doomedObjects.clear();
}

void Life::Free(Component& component) {
    if (component.owner) component.owner->Unlink(component);
    delete &component;
}

void Life::Free(Object& object) {
    while (object.firstChild) {
        Object& child = *object.firstChild;
        // Unlinking makes the next sibling the first child, which is what lets the loop end.
        child.Unlink();
        Free(child);
    }
    while (object.firstComponent) Free(*object.firstComponent);
    delete &object;
}
