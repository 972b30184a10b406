/*
 * Builds components, links the live ones into one list per class and offers timers on them.
 * ComponentType::Make passes the object to the constructor through `receiver` and then sets
 * `type`, by which EnterScene and LeaveScene find their list. A nonzero `number` marks a component
 * as standing in a scene, and SetEnabled, Destroy and the destructor go by it.
 */
#include "engine/core/Component.h"

#include "engine/core/ComponentType.h"
#include "engine/core/Life.h"
#include "engine/core/TypeName.h"

ComponentType Component::classType("Component", nullptr, [](ComponentType&) {});

namespace {
/// The object that the component being constructed will belong to.
Object* receiver = nullptr;
}

Component* ComponentType::Make(Object* object) const {
    receiver = object;
    Component* const component = make();
    component->type = this;
    return component;
}

// Emptied at once, so that another component constructed later, even by a member of this one,
// doesn't take the same object.
Component::Component() : object(receiver), owner(receiver) { receiver = nullptr; }
Component::~Component() {
    StopRoutines();
    if (number) LeaveScene();
}

void Component::Authored(const DataNode&, ObjectReader&) {}

void Component::TriggerEnter(Ref<Collider>) {}
void Component::TriggerStay(Ref<Collider>) {}
void Component::TriggerLeave(Ref<Collider>) {}
void Component::ContactBegin(Ref<Collider>) {}
void Component::ContactStay(Ref<Collider>) {}
void Component::ContactEnd(Ref<Collider>) {}

void Component::SetEnabled(bool value) {
    if (enabled == value) return;
    enabled = value;
    if (number) Life::Refresh(*this);
}

void Component::Destroy() {
    // Components without a number aren't in the game: those of templates and animator states are freed together with these.
    if (number || !owner) Life::Doom(*this);
}

Vector3 Component::Position() const { return object->Position(); }
void Component::SetPosition(const Vector3& position) { object->SetPosition(position); }
void Component::SetPosition(Vector2 position) { object->SetPosition(position); }

Routine Component::After(float seconds, std::function<void()> action) {
    co_await Seconds(seconds);
    action();
}

void Component::After(Routine& timer, float seconds, std::function<void()> action) {
    timer.Stop();
    timer = After(seconds, std::move(action));
}

std::string Component::Describe() const { return TypeName(typeid(*this)) + " on " + (owner ? owner->Describe() : "no object"); }

void Component::EnterScene(uint32_t aNumber) {
    number = aNumber;
    ComponentType& all = const_cast<ComponentType&>(*type);
    // With A and B in the list, entering C links B and C both ways and makes C the last; in an
    // empty list C becomes the first as well.
    previousOfType = all.lastLive;
    (previousOfType ? previousOfType->nextOfType : all.firstLive) = this;
    all.lastLive = this;
}

void Component::LeaveScene() {
    // Uses the stored `type`, because the destructor calls this when the derived class's Type()
    // can no longer be reached.
    ComponentType& all = const_cast<ComponentType&>(*type);
    (previousOfType ? previousOfType->nextOfType : all.firstLive) = nextOfType;
    (nextOfType ? nextOfType->previousOfType : all.lastLive) = previousOfType;
}
