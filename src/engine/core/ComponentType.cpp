/*
 * Collects the component classes and answers lookups by name. Constructors only chain the classes
 * together during static start-up; Prepare later walks that chain and completes each class from
 * its base downwards. Until then Find knows no class and the lists of fields and operations are
 * empty.
 */
#include "engine/core/ComponentType.h"

#include <algorithm>
#include <unordered_map>

#include "engine/core/Log.h"

namespace {
ComponentType* lastRegistered = nullptr;

std::unordered_map<Name, const ComponentType*>& ByName() {
    static std::unordered_map<Name, const ComponentType*> types;
    return types;
}

/// How well an operation with one kind of argument serves a call with another; 0 is best, negative unfit.
int Misfit(Operation::Argument wanted, Operation::Argument given) {
    using enum Value::Argument;
    if (wanted == given) return 0;
    const auto isNumber = [](Operation::Argument kind) { return kind == Bool || kind == Int || kind == Float; };
    if (isNumber(wanted) && isNumber(given)) return 1;
    // What is sent may be ignored.
    return wanted == None ? 2 : -1;
}
}

ComponentType::ComponentType(const char* name, ComponentType* base, void (*describe)(ComponentType&))
    : name(name), base(base), describe(describe), nextRegistered(lastRegistered) {
    lastRegistered = this;
}

void ComponentType::Prepare() {
    // Leaves the chain empty, so a second call finds nothing to do.
    for (; lastRegistered; lastRegistered = lastRegistered->nextRegistered) lastRegistered->PrepareThis();
}

void ComponentType::PrepareThis() {
    // A class may already have been completed as the base of another one, since the chain isn't
    // sorted by parentage.
    if (prepared) return;
    prepared = true;
    if (base) {
        // The base has to be complete before its lists are copied; otherwise inherited fields and
        // operations would be missing here.
        base->PrepareThis();
        base->children.push_back(this);
        ancestors = base->ancestors;
        fields = base->fields;
        operations = base->operations;
        order = base->order;
        depth = base->depth + 1;
    }
    // Now ancestors[depth] is this class itself, which lets IsA decide with a single comparison.
    ancestors.push_back(this);
    describe(*this);
    if (!ByName().emplace(name, this).second) Log::Error("Two components are called " + name.Text() + ": data means only one of them.");
}

const ComponentType* ComponentType::Find(Name name) {
    const auto found = ByName().find(name);
    return found == ByName().end() ? nullptr : found->second;
}

std::vector<Name> ComponentType::AllNames() {
    std::vector<Name> names;
    for (const auto& [name, type] : ByName()) names.push_back(name);
    std::sort(names.begin(), names.end(), [](Name a, Name b) { return a.Text() < b.Text(); });
    return names;
}

std::string ComponentType::DescribeFieldAt(const void* address) {
    for (const auto& [name, type] : ByName()) {
        // Each list holds objects of exactly this class, but `fields` includes the inherited ones,
        // so those are found too.
        for (Component* each = type->firstLive; each; each = each->nextOfType) {
            for (const Field& field : type->fields) {
                if (field.In(*each) == address) return field.name.Text() + " of " + each->Describe();
            }
        }
    }
    return "";
}

const Field* ComponentType::FindField(Name fieldName) const {
    // Searched from the back, so that a class's own field hides a parent's of the same name.
    const auto found = std::find_if(fields.rbegin(), fields.rend(), [&](const Field& each) { return each.name == fieldName; });
    return found == fields.rend() ? nullptr : &*found;
}

const Operation* ComponentType::FindOperation(Name operationName, Operation::Argument argument) const {
    const Operation* best = nullptr;
    // The most derived class stands last and wins.
    for (const Operation& each : operations) {
        const int misfit = each.name == operationName ? Misfit(each.argument, argument) : -1;
        // On equal misfit the later one replaces the earlier. For a Float sent to versions taking
        // None and Int, the misfits are 2 and 1, so Int is called; a Float version would win with
        // 0.
        if (misfit >= 0 && (!best || misfit <= Misfit(best->argument, argument))) best = &each;
    }
    return best;
}
