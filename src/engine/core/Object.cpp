/*
 * Joins objects into trees by bare sibling pointers, hangs components on each in a second list,
 * and searches both. An object is linked under its parent first; EnterScene then gives it the
 * number by which its age is judged and puts it in the name and tag indexes. Pose changes only
 * raise a flag on the object and those below it, and the world matrix is worked out when somebody
 * reads it. Watched objects that change also go to a shared list, which MovedObjects::Take
 * empties. Doomed children and components can still hang in the lists, so lookups have to pass
 * over them.
 */
#include "engine/core/Object.h"

#include <algorithm>
#include <unordered_map>

#include "engine/core/ComponentType.h"
#include "engine/core/Life.h"
#include "engine/core/MovedObjects.h"
#include "engine/core/Scene.h"
#include "engine/core/Scenes.h"
#include "engine/core/SwapList.h"

namespace {

/// The live objects of one name or tag, in no order; each knows its place.
using ObjectIndex = std::unordered_map<Name, std::vector<Object*>>;
ObjectIndex byName;
ObjectIndex byTag;

// Holds Refs and not bare pointers, since an object can be destroyed between being listed and
// being taken.
std::vector<Ref<Object>> moved;

// A parent of size 0 on some axis gives scale 0 there instead of infinity: 6 / 2 is 3, 6 / 0 is 0.
float Quotient(float a, float b) { return b != 0 ? a / b : 0; }
}

Object::Object(Name name) : name(name) {}

Object::~Object() {
    // The indexes hold bare pointers, so an object that entered a scene has to leave them before
    // its memory goes.
    if (number) LeaveScene();
}

Ref<Object> Object::Make(Name name, Ref<Object> parent) {
    auto* const object = new Object(name);
    // In a scene even a "parentless" object has a parent: the scene's top object, which Above()
    // hides.
    object->Link(parent ? &*parent : &Scenes::TopOfActive());
    Life::Begin(*object);
    return object;
}

void Object::EnterScene(uint32_t aNumber) {
    number = aNumber;
    AddTo(byName[name], &Object::namePlace, *this);
    // Untagged objects stay out of the index, so FindByTag finds nothing for an empty tag.
    if (!tag.IsEmpty()) AddTo(byTag[tag], &Object::tagPlace, *this);
}

void Object::LeaveScene() {
    RemoveFrom(byName[name], &Object::namePlace, *this);
    if (!tag.IsEmpty()) RemoveFrom(byTag[tag], &Object::tagPlace, *this);
}

void Object::SetName(Name value) {
    // The list is looked up by the current name, so the object must leave it before the name
    // changes.
    if (number) RemoveFrom(byName[name], &Object::namePlace, *this);
    name = value;
    if (number) AddTo(byName[name], &Object::namePlace, *this);
}

void Object::SetTag(Name value) {
    if (number && !tag.IsEmpty()) RemoveFrom(byTag[tag], &Object::tagPlace, *this);
    tag = value;
    if (number && !tag.IsEmpty()) AddTo(byTag[tag], &Object::tagPlace, *this);
}

void Object::SetLayer(int value) {
    // Looking up a layer that the game's settings don't name gives -1.
    if (layer == value || value < 0 || value >= 32) return;
    layer = value;
    // The pose is the same, but whoever takes the moved objects learns of the new layer this way.
    if (watched) ListAsMoved();
}

void Object::SetActive(bool value) {
    active = value;
    // Only the object's own wish is stored above; outside a scene nothing else follows from it.
    if (number) Life::UpdateActivity(*this);
}

void Object::Destroy() {
    if (number) Life::Doom(*this);
}

// An object that has a parent is taken out of it, along with everything below, and keeps its pose
// in the scene.
void Object::SurviveSceneLoads() { SetParent(Scenes::TopOfSurvivors()); }

Ref<Scene> Object::GetScene() const {
    const Object* top = this;
    while (top->parent) top = top->parent;
    return top->scene;
}

// Pose

void Object::PoseChanged() {
    // Everything below a changed object has changed already.
    if (poseChanged) return;
    // The flag falls again only when World() is read. Until then further pose changes stop above
    // and don't list the object anew, even if Take has run in between.
    poseChanged = true;
    if (watched) ListAsMoved();
    for (Object* child = firstChild; child; child = child->next) child->PoseChanged();
}

// Asks the parent's World() first, which brings all stale ancestors up to date on the way. So a
// current object never has a stale parent that counts, and PoseChanged may stop at the first
// raised flag.
void Object::UpdateWorld() const {
    world = Matrix::FromPose(position, rotation, scale);
    if (const Object* const above = Above()) world = above->World() * world;
    poseChanged = false;
}

void Object::ListAsMoved() {
    if (listedAsMoved) return;
    listedAsMoved = true;
    moved.push_back(this);
}

std::vector<Ref<Object>> MovedObjects::Take() {
    std::vector<Ref<Object>> result;
    // The swap leaves the shared list empty, so changes made while the caller works through the
    // result go into the next one.
    result.swap(moved);
    // Missing ones must go before the flags are lowered: once their memory is freed, `->` would
    // throw.
    std::erase_if(result, [](const Ref<Object>& each) { return !each; });
    for (const Ref<Object>& each : result) each->listedAsMoved = false;
    return result;
}

void Object::SetPosition(const Vector3& value) { SetLocalPosition(Above() ? parent->ToLocal(value) : value); }
void Object::SetPosition(Vector2 value) { SetPosition(Vector3(value, Position().z)); }

Quaternion Object::Rotation() const { return Above() ? parent->Rotation() * rotation : rotation; }
// World rotation is parent * local, so local is the parent's inverse * world: 120 degrees about z
// in a parent turned by 90 gives 30.
void Object::SetRotation(const Quaternion& value) { SetLocalRotation(Above() ? parent->Rotation().Inverse() * value : value); }

void Object::SetLocalPosition(const Vector3& value) {
    position = value;
    PoseChanged();
}
void Object::SetLocalRotation(const Quaternion& value) {
    rotation = value;
    PoseChanged();
}
void Object::SetScale(const Vector3& value) {
    scale = value;
    PoseChanged();
}

// Measures each axis of the matrix along the same axis merely rotated. The dot product keeps the
// sign that a length would lose: an unrotated object without a parent and with scale x of -2 gives
// -2.
Vector3 Object::WorldScale() const {
    const Quaternion turn = Rotation();
    const Matrix& pose = World();
    return {Dot(pose.right, turn * Vector3(1, 0, 0)), Dot(pose.up, turn * Vector3(0, 1, 0)), Dot(pose.forward, turn * Vector3(0, 0, 1))};
}

// Family

void Object::TreeChanged() {
    for (Object* each = this; each; each = each->parent) ++each->treeChanges;
}

// Appends at the end of the parent's children. The object must be unlinked before, as `next` is
// taken to be null and isn't set here.
void Object::Link(Object* aParent) {
    parent = aParent;
    if (!parent) return;
    previous = parent->lastChild;
    (previous ? previous->next : parent->firstChild) = this;
    parent->lastChild = this;
    // Doomed children aren't counted, so that the count agrees with Children() and Child(index).
    parent->childCount += !doomed;
    parent->TreeChanged();
}

void Object::Unlink() {
    if (!parent) return;
    // Has to come before `parent` is cleared, because the old ancestors are reached through it.
    parent->TreeChanged();
    parent->childCount -= !doomed;
    (previous ? previous->next : parent->firstChild) = next;
    (next ? next->previous : parent->lastChild) = previous;
    parent = previous = next = nullptr;
}

Ref<Object> Object::Parent() const { return Above(); }

void Object::SetParent(Ref<Object> aParent, bool keepWorldPose) {
    // IsInside counts the object itself, so this also refuses to put it into itself. A ring of
    // parents would make every walk upwards endless.
    if (aParent && aParent->IsInside(this)) {
        throw std::logic_error(Describe() + " can't be put inside " + aParent->Describe());
    }
    // Read before unlinking, since all three depend on the old parent.
    const Vector3 oldPosition = Position(), oldScale = WorldScale();
    const Quaternion oldRotation = Rotation();
    // Without a parent given, an object in a scene moves below the active scene's top, and one
    // outside becomes a root.
    Object* const newParent = aParent ? &*aParent : number ? &Scenes::TopOfActive() : nullptr;
    if (newParent == parent) return;

    Unlink();
    Link(newParent);
    if (keepWorldPose) {
        const Vector3 size = Above() ? parent->WorldScale() : Vector3(1, 1, 1);
        // An object of size 6 put into a parent of size 2 gets scale 3 and so stays 6 in the
        // scene.
        scale = {Quotient(oldScale.x, size.x), Quotient(oldScale.y, size.y), Quotient(oldScale.z, size.z)};
        SetRotation(oldRotation);
        SetPosition(oldPosition);
    }
    // Needed even if the local values were left alone: under a new parent they give another world
    // pose.
    PoseChanged();
    if (!number) return;
    Life::FollowParent(*this);
    Life::UpdateActivity(*this);
}

void Object::MoveToFront() {
    Object* const family = parent;
    if (!family || family->firstChild == this) return;
    Unlink();
    parent = family;
    next = family->firstChild;
    // There is a first child here: this object wasn't the first, so at least one sibling remains
    // after Unlink.
    next->previous = this;
    family->firstChild = this;
    family->childCount += !doomed;
}

// Counts only children that aren't doomed: with A doomed, B and C, index 1 gives C. A negative or
// too large index gives an unset reference.
Ref<Object> Object::Child(int index) const {
    for (Object* child = firstChild; child && index >= 0; child = child->next) {
        if (!child->doomed && index-- == 0) return child;
    }
    return nullptr;
}

Ref<Object> Object::Child(std::string_view path) const {
    const size_t slash = path.find('/');
    const Name wanted = path.substr(0, slash);
    for (Object* child = firstChild; child; child = child->next) {
        if (child->name != wanted || child->doomed) continue;
        // "Icon/Frame" looks for "Icon" here and for "Frame" in it. Only the first "Icon" is
        // followed; if it has no "Frame", a second one isn't tried.
        return slash == std::string_view::npos ? Ref<Object>(child) : child->Child(path.substr(slash + 1));
    }
    return nullptr;
}

Ref<Object> Object::ChildByTag(Name wanted) const {
    for (Object* child = firstChild; child; child = child->next) {
        if (child->tag == wanted && !child->doomed) return child;
    }
    return nullptr;
}

std::vector<Ref<Object>> Object::Children() const {
    std::vector<Ref<Object>> result;
    result.reserve(static_cast<size_t>(childCount));
    for (Object* child = firstChild; child; child = child->next) {
        if (!child->doomed) result.push_back(child);
    }
    return result;
}

// Goes depth first and starts with this object, whatever its state; a doomed child is left out
// with its whole subtree.
std::vector<Ref<Object>> Object::Tree() const {
    std::vector<Ref<Object>> result{const_cast<Object*>(this)};
    // A lambda can't name itself, so it is handed to itself as the first argument.
    const auto add = [&result](const auto& self, const Object& object) -> void {
        for (Object* child = object.firstChild; child; child = child->next) {
            if (child->doomed) continue;
            result.push_back(child);
            self(self, *child);
        }
    };
    add(add, *this);
    return result;
}

// Counts as Child(index) does, so for a child that isn't doomed the parent's Child() gives it back
// for this index.
int Object::SiblingIndex() const {
    int index = 0;
    for (const Object* each = previous; each; each = each->previous) index += !each->doomed;
    return index;
}

// An object is inside itself, and nothing is inside an unset reference.
bool Object::IsInside(Ref<Object> ancestor) const {
    for (const Object* each = this; each; each = each->parent) {
        if (ancestor == const_cast<Object*>(each)) return true;
    }
    return false;
}

// Components

void Object::Link(Component& component) {
    (lastComponent ? lastComponent->nextOnObject : firstComponent) = &component;
    lastComponent = &component;
    TreeChanged();
    // Unlinking a component doesn't lower hearsStay or hearsTouch, so they mean "may hear", not
    // "does hear".
    hearsStay |= component.type->hasStayCalls;
    if (!component.type->hasTouchCalls || hearsTouch) return;
    hearsTouch = true;
    if (watched) ListAsMoved();
}

// The list is linked one way, so the component before has to be searched for. The component must
// be on this object, or the walk runs off the end.
void Object::Unlink(Component& component) {
    Component* before = nullptr;
    for (Component* each = firstComponent; each != &component; each = each->nextOnObject) before = each;
    (before ? before->nextOnObject : firstComponent) = component.nextOnObject;
    if (lastComponent == &component) lastComponent = before;
    TreeChanged();
}

Component* Object::Attach(const ComponentType& type) {
    Component* const component = type.Make(this);
    Link(*component);
    return component;
}

Ref<Component> Object::Add(const ComponentType& type) {
    Component* const component = Attach(type);
    // Set before the component begins, so that FindFirst and FindEvery pass over one added to an
    // object on its way out.
    component->leaving = leaving;
    if (number) Life::Begin(*component);
    return component;
}

bool Object::Matches(const Component& component, const Wanted& wanted) {
    if (component.doomed) return false;
    return wanted.type ? component.type->IsA(*wanted.type) : wanted.matches(const_cast<Component&>(component));
}

Component* Object::First(const Wanted& wanted) const {
    for (Component* each = firstComponent; each; each = each->nextOnObject) {
        if (Matches(*each, wanted)) return each;
    }
    return nullptr;
}

// Searches depth first: a component deep inside the first child comes before one directly on the
// second. An inactive object hides its whole subtree unless inactive ones are wanted.
Component* Object::FirstBelow(const Wanted& wanted, bool inactiveToo) const {
    if (doomed || (!inactiveToo && !activeInScene)) return nullptr;
    if (Component* const own = First(wanted)) return own;
    for (const Object* child = firstChild; child; child = child->next) {
        if (Component* const found = child->FirstBelow(wanted, inactiveToo)) return found;
    }
    return nullptr;
}

// Starts with this object and also looks at inactive ones.
Component* Object::FirstAbove(const Wanted& wanted) const {
    for (const Object* each = this; each; each = each->parent) {
        if (Component* const found = each->First(wanted)) return found;
    }
    return nullptr;
}

void Object::Collect(const Wanted& wanted, std::vector<Component*>& found) const {
    for (Component* each = firstComponent; each; each = each->nextOnObject) {
        if (Matches(*each, wanted)) found.push_back(each);
    }
}

void Object::CollectBelow(const Wanted& wanted, bool inactiveToo, std::vector<Component*>& found) const {
    if (doomed || (!inactiveToo && !activeInScene)) return;
    Collect(wanted, found);
    for (const Object* child = firstChild; child; child = child->next) child->CollectBelow(wanted, inactiveToo, found);
}

// The whole game

namespace {
template <class Action>
void ForEachType(const ComponentType& type, const std::vector<ComponentType*> ComponentType::*children, Action action) {
    action(type);
    for (const ComponentType* child : type.*children) ForEachType(*child, children, action);
}

// The index is in no order, so the lowest number decides: of 7, 5 and an inactive 3, the object
// with 5 is returned. `number` is private, so the callers pass a pointer to it.
Object* Oldest(const ObjectIndex& index, Name key, uint32_t Object::*number) {
    Object* oldest = nullptr;
    const auto found = index.find(key);
    if (found == index.end()) return nullptr;
    for (Object* each : found->second) {
        if (each->IsActiveInScene() && (!oldest || each->*number < oldest->*number)) oldest = each;
    }
    return oldest;
}
}

Ref<Object> Object::Find(Name name) { return Oldest(byName, name, &Object::number); }
Ref<Object> Object::FindByTag(Name tag) { return Oldest(byTag, tag, &Object::number); }

std::vector<Ref<Object>> Object::FindAllByTag(Name tag) {
    std::vector<Ref<Object>> result;
    const auto found = byTag.find(tag);
    if (found == byTag.end()) return result;
    for (Object* each : found->second) {
        if (each->IsActiveInScene()) result.push_back(each);
    }
    std::sort(result.begin(), result.end(), [](const auto& a, const auto& b) { return a->number < b->number; });
    return result;
}

void Object::FindEvery(const Wanted& wanted, bool inactiveToo, std::vector<Component*>& found) {
    const auto isWanted = [inactiveToo](const Component& each) { return !each.leaving && (inactiveToo || each.owner->activeInScene); };
    // An interface has no class of its own to start from, so the walk then covers all component
    // classes from Component down.
    ForEachType(wanted.type ? *wanted.type : Component::classType, &ComponentType::children, [&](const ComponentType& type) {
        // All of one class are alike, so an interface is looked for once.
        if (!type.firstLive || (!wanted.type && !wanted.matches(*type.firstLive))) return;
        for (Component* each = type.firstLive; each; each = each->nextOfType) {
            if (isWanted(*each)) found.push_back(each);
        }
    });
    // Each class lists its own by age: only several of them have to be put in order.
    const auto isOlder = [](const Component* a, const Component* b) { return a->number < b->number; };
    // Classes with the numbers 1, 4 and 2, 3 leave 1, 4, 2, 3 here, which is sorted to 1, 2, 3, 4.
    if (!std::is_sorted(found.begin(), found.end(), isOlder)) std::sort(found.begin(), found.end(), isOlder);
}

Component* Object::FindFirst(const Wanted& wanted) {
    Component* oldest = nullptr;
    ForEachType(wanted.type ? *wanted.type : Component::classType, &ComponentType::children, [&](const ComponentType& type) {
        if (!type.firstLive || (!wanted.type && !wanted.matches(*type.firstLive))) return;
        // The lists run from old to young, so the first fitting one of each class is enough to
        // compare.
        Component* each = type.firstLive;
        while (each && (each->leaving || !each->owner->activeInScene)) each = each->nextOfType;
        if (each && (!oldest || each->number < oldest->number)) oldest = each;
    });
    return oldest;
}

std::string Object::Describe() const {
    std::string text = name.Text();
    // Goes from the nearest parent outwards and stops at a scene's top object, or at an ancestor
    // that already reads as missing.
    for (Ref<Object> each = Parent(); each; each = each->Parent()) text += (each == Parent() ? " in " : "/") + each->GetName();
    return text;
}
