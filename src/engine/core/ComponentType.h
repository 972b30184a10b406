#pragma once

#include <typeinfo>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Name.h"
#include "engine/core/Value.h"

class DataNode;
class DataReader;

/// How values of one type are read from data and copied with their object. One for each type, shared by all fields.
struct FieldKind {
    const std::type_info* type;
    size_t size;
    void (*read)(void* field, const DataNode& node, DataReader& reader);
    /// None: the bytes are copied as they are.
    void (*copy)(void* to, const void* from);
    /// A new value, which nobody frees.
    void* (*make)();

    void Copy(void* to, const void* from) const;
};

/// A field that data may set.
struct Field {
    Name name;
    /// Bytes from the start of the component or record.
    size_t offset;
    const FieldKind* kind;

    void* In(Component& component) const { return reinterpret_cast<char*>(&component) + offset; }
    const void* In(const Component& component) const { return reinterpret_cast<const char*>(&component) + offset; }
};

/// An operation that animation clips and authored events may call by name.
struct Operation {
    using Argument = Value::Argument;

    Name name;
    Argument argument;
    void (*call)(Component& component, const Value& value);
};

/// A component class as data sees it.
class ComponentType {
public:
    enum Call { FrameCall, LateFrameCall, PhysicsStepCall };

    ComponentType(const char* name, ComponentType* base, void (*describe)(ComponentType&));

    static const ComponentType* Find(Name name);
    /// Every class that data may use, for "did you mean".
    static std::vector<Name> AllNames();

    Name GetName() const { return name; }
    /// Also true for itself.
    bool IsA(const ComponentType& other) const { return depth >= other.depth && ancestors[static_cast<size_t>(other.depth)] == &other; }
    bool IsAbstract() const { return make == nullptr; }
    /// Those of the parents come first.
    const std::vector<Field>& Fields() const { return fields; }
    const Field* FindField(Name fieldName) const;
    /// "target of Moth on Object", for messages; empty when no component's field lies there.
    static std::string DescribeFieldAt(const void* address);
    /// Of several operations of one name, the one that fits the argument best.
    const Operation* FindOperation(Name operationName, Operation::Argument argument) const;
    const std::vector<Operation>& Operations() const { return operations; }

    /// A new component for the object, not yet part of it; or for none.
    Component* Make(Object* object) const;

    /// Completes all classes once the program's own start-up is over. Harmless to call again.
    static void Prepare();

private:
    friend class Life;
    friend class Object;
    friend class Component;
    friend class Copier;
    template <class T>
    friend class TypeDescription;

    Name name;
    ComponentType* base;
    void (*describe)(ComponentType&);
    ComponentType* nextRegistered;
    bool prepared = false;

    Component* (*make)() = nullptr;
    /// Classes with lower numbers are created first when a scene starts, and called first.
    int order = 0;
    bool calls[3] = {};
    bool hasTouchCalls = false;
    bool hasStayCalls = false;
    int depth = 0;
    std::vector<const ComponentType*> ancestors;
    std::vector<ComponentType*> children;
    std::vector<Field> fields;
    std::vector<Operation> operations;

    // All objects of exactly this class that stand in a scene, oldest first.
    Component* firstLive = nullptr;
    Component* lastLive = nullptr;

    void PrepareThis();
};
