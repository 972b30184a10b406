/*
 * Builds, at compile time, the tables through which scene data reaches the members of C++ classes.
 * The macros expand into a describing function inside the class, which hands member pointers to a
 * TypeDescription or RecordDescription; these store name, offset and FieldKind for a field, and
 * name, argument kind and a calling function for an operation. Reading then goes from a field's
 * kind to ReadAny, which handles records and enums itself and passes the rest to the ReadValue
 * overloads. Copying goes through CopyAny, which assigns first and then turns references into
 * those of the copy. References may be filled in after reading, so values must keep their
 * addresses until then.
 */
#pragma once

#include <cstring>
#include <map>

#include "engine/core/ComponentType.h"
#include "engine/core/Event.h"
#include "engine/core/TypeName.h"
#include "engine/core/Value.h"
#include "engine/data/Copier.h"
#include "engine/data/DataReader.h"
#include "engine/data/EnumNames.h"
#include "engine/data/Record.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Maths.h"
#include "engine/maths/Quaternion.h"
#include "engine/maths/Range.h"
#include "engine/maths/Rect.h"

class Animator;
class AudioClip;
class Material;
class ParticleSystem;
class Sprite;
class SpriteRenderer;

/// Last lines of a component's source file: what scene data may set, and what clips and authored events may call.
///
///     REGISTER_COMPONENT(Lamp, FIELDS(flickerSeconds, litSprite, moths, litEvent), OPERATIONS(Light))
///
/// ORDER(-10) puts a class before others at scene start and in each frame. OPERATION_TAKING(Show, int) picks one of
/// several operations that share a name.
#define REGISTER_COMPONENT(Class, ...)                                                                                                      \
    ComponentType Class::classType(#Class, &Class::Base::classType, [](ComponentType& type) { TypeDescription<Class> description(type); }); \
    void Class::DescribeType([[maybe_unused]] TypeDescription<Class>& type) {                                                               \
        using RealParent = std::remove_pointer_t<decltype(NearestParent(static_cast<Class*>(nullptr), static_cast<Class*>(nullptr)))>;      \
        static_assert(std::same_as<RealParent, Base>, "COMPONENT(" #Class ", ...) names another parent than the class has");                \
        type.SetCalls(OVERRIDES_(Frame), OVERRIDES_(LateFrame), OVERRIDES_(PhysicsStep));                                                   \
        type.SetTouchCalls(HEARS_(TriggerEnter) || HEARS_(TriggerLeave) || HEARS_(ContactBegin) || HEARS_(ContactEnd),                      \
                           HEARS_(TriggerStay) || HEARS_(ContactStay));                                                                     \
        __VA_OPT__((__VA_ARGS__);)                                                                                                          \
    }

/// A plain struct inside the data, alone or in lists: `RECORD(Loot)` as its first line, and in a source file
/// `REGISTER_RECORD(Loot, FIELDS(item, chance))`.
#define REGISTER_RECORD(Struct, ...) \
    void Struct::DescribeRecord(RecordDescription<Struct>& type) { __VA_OPT__((__VA_ARGS__);) }

// FIELDS(a, b) becomes (type.AddField<a>("a"), type.AddField<b>("b"), type.Done()), roughly. Each
// item brings its own trailing comma, so Done() is needed to end the expression, and it also makes
// an empty list valid.
#define FIELDS(...) (FOR_EACH_(FIELD_, __VA_ARGS__) type.Done())
#define OPERATIONS(...) (FOR_EACH_(OPERATION_, __VA_ARGS__) type.Done())
// `&Self::operation` alone is ambiguous when the name is overloaded. Find can be deduced only from
// the overload with exactly these arguments; its type then drives the cast, which picks that
// overload.
#define OPERATION_TAKING(operation, ...) \
    (type.template AddOperation<static_cast<decltype(Taking<__VA_ARGS__>::Find(&Self::operation))>(&Self::operation)>(#operation))
#define ORDER(number) (type.SetOrder(number))

// Expanded inside a member function of the class, so private members can be listed too. The
// member's own name becomes its name in the data: renaming the member changes what the data has to
// say.
#define FIELD_(field) type.template AddField<&Self::field>(#field),
#define OPERATION_(operation) type.template AddOperation<&Self::operation>(#operation),
// A pointer to an inherited method has the type of the class that declares it. As long as nobody
// below Component declares Frame, &Self::Frame is a void (Component::*)(); an override in the
// class or in a parent between changes the type, and the call is wanted.
#define OVERRIDES_(call) (!std::is_same_v<decltype(&Self::call), void (Component::*)()>)
// The same test for methods that are given the other collider.
#define HEARS_(call) (!std::is_same_v<decltype(&Self::call), void (Component::*)(Ref<Collider>)>)

// Applies `macro` to each argument. A macro can't expand itself while it is being expanded, so
// every further item needs another scan, which the REPEAT macros provide.
#define FOR_EACH_(macro, ...) __VA_OPT__(REPEAT_(EACH_(macro, __VA_ARGS__)))
// EACH_AGAIN_ and its parentheses stay apart in this scan and only meet in the next one, where
// they become EACH_ again. Writing EACH_ directly here would stop after the first item.
#define EACH_(macro, first, ...) macro(first) __VA_OPT__(EACH_AGAIN_ PARENTHESES_(macro, __VA_ARGS__))
#define EACH_AGAIN_() EACH_
#define PARENTHESES_ ()
// Four levels of four make 4 x 4 x 4 = 64 uses of REPEAT1_, each of them another scan. A list that
// needs more scans than the nesting gives leaves an EACH_AGAIN_ behind and doesn't compile.
#define REPEAT_(...) REPEAT3_(REPEAT3_(REPEAT3_(REPEAT3_(__VA_ARGS__))))
#define REPEAT3_(...) REPEAT2_(REPEAT2_(REPEAT2_(REPEAT2_(__VA_ARGS__))))
#define REPEAT2_(...) REPEAT1_(REPEAT1_(REPEAT1_(REPEAT1_(__VA_ARGS__))))
#define REPEAT1_(...) __VA_ARGS__

// Readers of the plain kinds. Each reports what doesn't fit and then leaves the value alone.
void ReadValue(bool& value, const DataNode& node, DataReader& reader);
void ReadValue(int& value, const DataNode& node, DataReader& reader);
void ReadValue(float& value, const DataNode& node, DataReader& reader);
void ReadValue(std::string& value, const DataNode& node, DataReader& reader);
void ReadValue(Name& value, const DataNode& node, DataReader& reader);
/// One character, by itself.
void ReadValue(char32_t& value, const DataNode& node, DataReader& reader);
void ReadValue(Vector2& value, const DataNode& node, DataReader& reader);
void ReadValue(Vector3& value, const DataNode& node, DataReader& reader);
/// Degrees about z, or three angles.
void ReadValue(Quaternion& value, const DataNode& node, DataReader& reader);
void ReadValue(Color& value, const DataNode& node, DataReader& reader);
void ReadValue(Rect& value, const DataNode& node, DataReader& reader);
/// One number, or [lowest, highest].
void ReadValue(Range& value, const DataNode& node, DataReader& reader);
void ReadValue(Curve& value, const DataNode& node, DataReader& reader);
/// An argument for an operation: a bool, a number or a text as it is written, or {text, number}.
void ReadValue(Value& value, const DataNode& node, DataReader& reader);
/// The number of an enum value, written as number or name.
void ReadEnum(int& value, const std::vector<std::string>& names, const DataNode& node, DataReader& reader);
/// A call in an authored event: {on: path, call: operation, with: argument}.
struct AuthoredCall {
    // Empty until the reference under `on` is found; a listener does nothing while target or
    // operation is missing.
    Ref<Component> target;
    // Points into the operations of the target's type and isn't owned.
    const Operation* operation = nullptr;
    // Sent when `passOn` is false, or when the event has no arguments of its own.
    Value argument;
    /// Nothing was authored: what the event sends is passed on.
    bool passOn = true;
};
// `sent` is the kind of the event's first argument, used for the search when nothing is authored.
// `call` may still be incomplete on return, so the caller must share it and not copy it.
void ReadCall(const DataNode& node, DataReader& reader, Operation::Argument sent, std::shared_ptr<AuthoredCall> call);

/// Kept as it is written, to be read later.
inline void ReadValue(DataNode& value, const DataNode& node, DataReader&) { value = node; }

template <class T>
void ReadValue(Ref<T>& value, const DataNode& node, DataReader& reader);
template <class T>
void ReadValue(std::vector<T>& values, const DataNode& node, DataReader& reader);
template <class T>
void ReadValue(std::map<std::string, T>& values, const DataNode& node, DataReader& reader);
template <class... Arguments>
void ReadValue(Event<Arguments...>& event, const DataNode& node, DataReader& reader);

template <class T>
constexpr Operation::Argument ArgumentOf();

// Declared ahead because KindOf takes the addresses of both before their bodies appear.
template <class T>
void ReadAny(void* field, const DataNode& node, DataReader& reader);
template <class T>
void CopyAny(void* to, const void* from);

/// Whether a value can be copied byte by byte: no references, no memory of its own.
template <class T>
inline constexpr bool IsPlain = std::is_trivially_copyable_v<T> && !std::is_base_of_v<ReferenceMark, T>;

// One description for each type, made on first use; fields keep its address. A null `copy` means
// that the bytes can simply be copied.
template <class T>
const FieldKind& KindOf() {
    // A record never counts as plain here. IsPlain looks at the type itself, and a struct that can
    // be copied byte by byte might still have references among its members.
    static constexpr bool copiesBytes = IsPlain<T> && !requires { typename T::RecordSelf; };
    static const FieldKind kind{&typeid(T), sizeof(T), &ReadAny<T>, copiesBytes ? nullptr : &CopyAny<T>, []() -> void* { return new T(); }};
    return kind;
}

// The commonest kinds are compiled once, in core/CommonKinds.cpp: that halves the time of a usual component's source.
#define COMMON_KINDS_(each)                                                                                                                          \
    each(bool) each(int) each(float) each(std::string) each(Vector2) each(Vector3) each(Color) each(Range) each(Ref<Object>) each(Ref<Sprite>)       \
        each(Ref<AudioClip>) each(Ref<Animator>) each(Ref<SpriteRenderer>) each(Ref<Collider>) each(Ref<Material>) each(Ref<ParticleSystem>)         \
            each(std::vector<Ref<Object>>) each(std::vector<Ref<Sprite>>) each(std::vector<Ref<AudioClip>>) each(std::vector<Ref<SpriteRenderer>>)   \
                each(std::vector<float>) each(std::vector<int>) each(std::vector<std::string>) each(std::vector<Vector2>) each(std::vector<Vector3>) \
                    each(std::vector<Color>) each(Event<>)
// Keeps sources that include this header from instantiating the listed kinds. Each of them
// therefore needs one explicit instantiation elsewhere, or linking can fail.
#define COMPILED_ELSEWHERE_(...) extern template const FieldKind& KindOf<__VA_ARGS__>();
COMMON_KINDS_(COMPILED_ELSEWHERE_)

/// Describes a member of T. It is found by its distance from the start of T's part `Whole`.
template <class Whole, class T, auto member>
Field MakeField(const char* name) {
    using Value = std::remove_reference_t<decltype(std::declval<T&>().*member)>;
    // Only distances are wanted, so any aligned address serves.
    T* const somewhere = reinterpret_cast<T*>(size_t{1} << 20);
    // The address can't be null: a cast of a null pointer to a base stays null and would lose the
    // distance between T and that base.
    const auto field = reinterpret_cast<size_t>(&(somewhere->*member));
    // With a member 48 bytes into T and the `Whole` part 8 bytes into T, the offset is 40. Whoever
    // uses it must start from a pointer to `Whole`, not to T.
    return {name, field - reinterpret_cast<size_t>(static_cast<Whole*>(somewhere)), &KindOf<Value>()};
}

/// Picks the one of several operations that takes exactly these arguments.
template <class... Arguments>
struct Taking {
    // Has no body, since it is only named inside decltype.
    template <class Result, class Declaring>
    static auto Find(Result (Declaring::*operation)(Arguments...)) -> Result (Declaring::*)(Arguments...);
};

/// Collects what REGISTER_COMPONENT lists.
template <class T>
class TypeDescription {
public:
    // Fills the type in one go: the constructor runs the class's own list, and the object can be
    // dropped afterwards. An abstract class gets no `make` here but still describes its fields and
    // operations.
    explicit TypeDescription(ComponentType& type) : type(type) {
        // The brackets clear the memory first, for fields without a value of their own.
        if constexpr (!std::is_abstract_v<T>) type.make = [] { return static_cast<Component*>(new T()); };
        T::DescribeType(*this);
    }

    void SetOrder(int order) { type.order = order; }
    void SetCalls(bool frame, bool lateFrame, bool physicsStep) {
        type.calls[ComponentType::FrameCall] = frame;
        type.calls[ComponentType::LateFrameCall] = lateFrame;
        type.calls[ComponentType::PhysicsStepCall] = physicsStep;
    }
    void SetTouchCalls(bool hasOthers, bool hasStay) {
        // Stay calls count as touch calls as well: a class with TriggerStay alone sets both flags.
        type.hasTouchCalls = hasOthers || hasStay;
        type.hasStayCalls = hasStay;
    }
    void Done() {}

    template <auto member>
    void AddField(const char* name) {
        // Measured from the Component part, so that a pointer to Component is enough to reach the
        // field.
        type.fields.push_back(MakeField<Component, T, member>(name));
    }

    template <auto operation>
    void AddOperation(const char* name) {
        // The operation is passed twice: as a constant in a type, so that the lambdas below
        // capture nothing, and as a pointer, whose signature picks the overload of Describe.
        // Operations may take nothing, one argument, or a text and a float; other signatures,
        // const methods among them, match no overload and don't compile.
        type.operations.push_back(Describe(name, std::integral_constant<decltype(operation), operation>(), operation));
    }

private:
    ComponentType& type;

    template <class Constant, class Result, class Declaring>
    static Operation Describe(const char* name, Constant, Result (Declaring::*)()) {
        return {name, Operation::Argument::None, [](Component& component, const Value&) { (static_cast<T&>(component).*Constant::value)(); }};
    }
    template <class Constant, class Result, class Declaring, class Argument>
    static Operation Describe(const char* name, Constant, Result (Declaring::*)(Argument)) {
        using Plain = std::remove_cvref_t<Argument>;
        // References and const are stripped first, so that an operation taking const std::string&
        // is listed under Text like one taking std::string.
        return {name, ArgumentOf<Plain>(),
                [](Component& component, const Value& value) { (static_cast<T&>(component).*Constant::value)(value.template As<Plain>()); }};
    }
    template <class Constant, class Result, class Declaring, class Text>
    static Operation Describe(const char* name, Constant, Result (Declaring::*)(Text, float)) {
        // The second parameter must be exactly float; the first may be whatever the pair's text
        // converts to.
        return {name, Operation::Argument::TextAndNumber, [](Component& component, const Value& value) {
                    const auto pair = value.As<Value::TextAndNumber>();
                    (static_cast<T&>(component).*Constant::value)(pair.text, pair.number);
                }};
    }
};

/// Collects what REGISTER_RECORD lists, once for reading and once for copying.
template <class T>
class RecordDescription {
public:
    // The list is built on the first call and kept, so kinds that point to it by way of reading
    // and copying share one vector.
    static const std::vector<Field>& Members() {
        static const std::vector<Field> members = [] {
            RecordDescription description;
            T::DescribeRecord(description);
            return description.found;
        }();
        return members;
    }

    template <auto member>
    void AddField(const char* name) {
        // A record is reached by its own address, so `Whole` is T itself and the offset is the
        // plain position in the struct.
        found.push_back(MakeField<T, T, member>(name));
    }
    void Done() {}

private:
    std::vector<Field> found;
};

template <class T>
constexpr Operation::Argument ArgumentOf() {
    // The order counts: bool is integral too and would be taken for Int if it came later.
    if constexpr (std::same_as<T, bool>) return Operation::Argument::Bool;
    else if constexpr (std::is_enum_v<T> || std::integral<T>) return Operation::Argument::Int;
    else if constexpr (std::floating_point<T>) return Operation::Argument::Float;
    else if constexpr (std::same_as<T, std::string>) return Operation::Argument::Text;
    else if constexpr (std::same_as<T, Value::TextAndNumber>) return Operation::Argument::TextAndNumber;
    else if constexpr (std::derived_from<T, ReferenceMark>) return Operation::Argument::Reference;
    else return Operation::Argument::Other;
}

// The entry point that a FieldKind stores; `field` must point to a live T.
template <class T>
void ReadAny(void* field, const DataNode& node, DataReader& reader) {
    T& value = *static_cast<T*>(field);
    if constexpr (requires { typename T::RecordSelf; }) {
        if (!node.IsMap()) return reader.Report(node, "expected a list of \"name: value\" lines");
        // Goes by what is written, not by the members: a field that the data doesn't name keeps
        // its value, and an unknown name is reported without stopping the others.
        for (size_t i = 0; i < node.keys.size(); ++i) {
            const auto& members = RecordDescription<T>::Members();
            const auto member = std::find_if(members.begin(), members.end(), [&](const auto& m) { return m.name.Text() == node.keys[i]; });
            if (member != members.end()) {
                // The member's kind leads back into ReadAny for its own type, which is how records
                // inside records are read.
                member->kind->read(reinterpret_cast<char*>(&value) + member->offset, node.items[i], reader);
                continue;
            }
            std::vector<std::string> known;
            for (const auto& m : members) known.push_back(m.name.Text());
            reader.ReportUnknown(node.items[i], "field", node.keys[i], known);
        }
    } else if constexpr (std::is_enum_v<T>) {
        // Starts from the present value, so a name that isn't known leaves the enum as it was.
        int number = static_cast<int>(value);
        ReadEnum(number, EnumNames<T>(), node, reader);
        value = static_cast<T>(number);
    } else {
        ReadValue(value, node, reader);
    }
}

/// Turns references inside a copied value into those of the copy.
template <class T>
void FollowInside(T& value) {
    // The cases are tried in order: a record goes through its members, then come types that Copier
    // can follow itself, then the values of maps, then lists. What fits none of them holds nothing
    // to follow.
    if constexpr (requires { typename T::RecordSelf; }) {
        for (const auto& member : RecordDescription<T>::Members()) {
            char* const field = reinterpret_cast<char*>(&value) + member.offset;
            // Copies the field onto itself. The assignment changes nothing, but CopyAny then
            // follows the references inside. Members without `copy` are plain bytes and are
            // skipped.
            if (member.kind->copy) member.kind->copy(field, field);
        }
    } else if constexpr (requires { Copier::Follow(value); }) {
        Copier::Follow(value);
    } else if constexpr (requires { typename T::mapped_type; }) {
        for (auto& [key, each] : value) FollowInside(each);
    } else if constexpr (requires {
                             typename T::value_type;
                             value.data();
                         } &&
                         !std::same_as<T, std::string>) {
        // A list of floats is skipped whole, while a list of records is always walked.
        if constexpr (!IsPlain<typename T::value_type> || requires { typename T::value_type::RecordSelf; }) {
            for (auto& each : value) FollowInside(each);
        }
    }
}

template <class T>
void CopyAny(void* to, const void* from) {
    T& value = *static_cast<T*>(to);
    // Assigned first, references and all, so for a moment the copy still refers to the original's
    // objects. FollowInside then corrects that in place.
    value = *static_cast<const T*>(from);
    FollowInside(value);
}

template <class T>
void ReadValue(Ref<T>& value, const DataNode& node, DataReader& reader) {
    // An empty text clears a reference, for instance one that a template has set.
    if (node.IsText() && node.text.empty()) {
        value = nullptr;
        return;
    }
    // Types with a Load of their own are fetched by name at once. Others are objects or components
    // of the scene, which the reader looks up and hands to the callback.
    if constexpr (requires { T::Load(std::string()); }) {
        value = T::Load(node.text);
        if (value) return;
        std::vector<std::string> known;
        if constexpr (requires { T::NamesLike(node.text); }) known = T::NamesLike(node.text);
        reader.ReportUnknown(node, TypeName(typeid(T)), node.text, known);
    } else {
        // The callback keeps the address of `value`, so the reference must not move or be
        // destroyed before it is found. An object of another type is refused by returning false,
        // and the reference stays as it was.
        reader.ReadReference(node, typeid(T), [&value](Referable& found) {
            T* const target = dynamic_cast<T*>(&found);
            if (target) value = target;
            return target != nullptr;
        });
    }
}

/// Names may be counted: "hero/walk_0..5" stands for six, and may count down as well. One name makes a list, too.
DataNode ListNames(const DataNode& node, DataReader& reader);

template <class T>
void ReadValue(std::vector<T>& values, const DataNode& node, DataReader& reader) {
    // Only for references to what can be loaded by name; in other lists ".." has no meaning.
    if constexpr (requires { std::declval<T>()->Load(std::string()); }) {
        if (node.IsText() ||
            std::any_of(node.items.begin(), node.items.end(), [](const DataNode& each) { return each.text.find("..") != std::string::npos; })) {
            // Comes back here with a list whose names have no ".." left, so it goes round only
            // once. An empty text turns into an empty list.
            return ReadValue(values, ListNames(node, reader), reader);
        }
    }
    if (!node.IsList()) return reader.Report(node, "expected a list");
    // Sized once: references are filled in later and must find their place again.
    if (!values.empty()) reader.Keep(std::make_shared<std::vector<T>>(std::exchange(values, {})));
    // The old elements were handed to the reader and not destroyed, because a callback from an
    // earlier reading may still write to their addresses. Growing the new vector item by item
    // would move elements in the same way.
    values.resize(node.items.size());
    for (size_t i = 0; i < values.size(); ++i) {
        // std::vector<bool> packs its values into bits, so there is no bool whose address ReadAny
        // could take.
        if constexpr (std::same_as<T, bool>) {
            bool value = false;
            ReadValue(value, node.items[i], reader);
            values[i] = value;
        } else {
            ReadAny<T>(&values[i], node.items[i], reader);
        }
    }
}

/// Adds to what a template has brought, and changes what has the same name.
template <class T>
void ReadValue(std::map<std::string, T>& values, const DataNode& node, DataReader& reader) {
    if (!node.IsMap()) return reader.Report(node, "expected a list of \"name: value\" lines");
    // A missing name is created by the brackets, an existing one is read over. Entries of a
    // std::map stay where they are when others are added, so waiting references remain valid.
    for (size_t i = 0; i < node.items.size(); ++i) ReadAny<T>(&values[node.keys[i]], node.items[i], reader);
}

// Only the first argument of an event can be passed on; the others don't affect the choice of
// operation.
template <class First, class... Others>
constexpr Operation::Argument SentArgument() {
    return ArgumentOf<std::remove_cvref_t<First>>();
}

template <class... Arguments>
Listener<Arguments...> ListenerFor(std::shared_ptr<AuthoredCall> call) {
    return Listener<Arguments...>::Authored(std::move(call), [](const AuthoredCall& authored, Arguments... arguments) {
        // Checked at each call, since the listener is made before the target is found, and the
        // search may fail.
        if (!authored.target || !authored.operation) return;
        if constexpr (sizeof...(Arguments) > 0) {
            // Without arguments this branch isn't compiled, and the authored value is sent even if
            // it is empty.
            if (authored.passOn) {
                const auto first = [](const auto& value, const auto&...) { return Value(value); };
                authored.operation->call(*authored.target, first(arguments...));
                return;
            }
        }
        authored.operation->call(*authored.target, authored.argument);
    });
}

template <class... Arguments>
void ReadValue(Event<Arguments...>& event, const DataNode& node, DataReader& reader) {
    if (!node.IsList()) return reader.Report(node, "expected a list of calls");
    // Calls are added to those the event already has, so a template's calls stay.
    for (const DataNode& item : node.items) {
        // Shared between the listener and the callbacks of ReadCall, which may fill it in after
        // this function has returned.
        auto call = std::make_shared<AuthoredCall>();
        if constexpr (sizeof...(Arguments) > 0) {
            ReadCall(item, reader, SentArgument<Arguments...>(), call);
        } else {
            ReadCall(item, reader, Operation::Argument::None, call);
        }
        event.Add(ListenerFor<Arguments...>(call));
    }
}

template <class... Arguments>
void Copier::Follow(Event<Arguments...>& event) {
    // Built aside, because the loop still walks the old listeners; the event is replaced at the
    // end.
    Event<Arguments...> copy;
    for (const auto& listener : event.listeners) {
        // What code has added belongs to the original.
        if (!listener.authored) continue;
        // A call of its own for the copy: following the target in the shared one would redirect
        // the original's event too.
        auto call = std::make_shared<AuthoredCall>(*listener.authored);
        Follow(call->target);
        copy.Add(ListenerFor<Arguments...>(std::move(call)));
    }
    event = std::move(copy);
}
