#pragma once

#include <functional>
#include <unordered_map>

#include "engine/core/Object.h"
#include "engine/data/DataReader.h"

struct Field;

/// Reads the objects of a scene or a template.
///
///     - object: Door                    # names with small letters are the object's own values
///       at: [3, 4]
///       Lamp: {flickerSeconds: 0.3}     # names with capitals are components
///       BoxCollider 2: {size: [1, 2]}   # a further one of the same class
///       children: [...]
///
/// `use: props/crate.template` starts from a template; what follows changes it, also in children of the same name.
/// References are paths like those of files: `Sprite/Light` below, `../Door` beside, `/Yard/Door` from the top, with
/// `:Lamp` to name a component's class. A template is named by its file.
class ObjectReader : public DataReader {
public:
    using DataReader::DataReader;

    /// Objects that aren't part of the game yet. Call Finish when all have been read.
    std::vector<Object*> ReadAll(const DataNode& list);
    Object* ReadOne(const DataNode& node);
    /// An object that belongs below one that is being read.
    Ref<Object> ReadBelow(Object& parent, const DataNode& node);
    /// Fills in the references.
    void Finish();

    void ReadReference(const DataNode& node, const std::type_info& type, std::function<bool(Referable&)> accept) override;

    // For other files that write components the same way. What doesn't exist is reported and comes back unset.
    /// The class of "BoxCollider 2", and the number.
    static const ComponentType* FindType(const std::string& key, int& number, const DataNode& node, DataReader& reader);
    static const Field* FindField(const ComponentType& type, const std::string& name, const DataNode& node, DataReader& reader);
    static void ReadFields(Component& component, const DataNode& node, DataReader& reader);

private:
    struct Pending {
        const DataNode* node;
        const std::type_info* type;
        Object* from;
        std::function<bool(Referable&)> accept;
    };

    void ReadInto(Object& object, const DataNode& node);
    void ReadOwnValue(Object& object, const std::string& key, const DataNode& node);
    void ReadComponent(Object& object, const std::string& key, const DataNode& node);
    void Resolve(const Pending& reference);
    /// What a path leads to; if nothing, `known` becomes the paths that would have gone on from where it ended.
    Object* Walk(Object& from, const std::string& path, std::vector<std::string>& known) const;

    std::vector<Object*> tops;
    std::unordered_map<Name, Object*> topsByName;
    std::vector<Pending> pending;
    Object* current = nullptr;
};
