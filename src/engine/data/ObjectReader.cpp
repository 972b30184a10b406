/*
 * Builds objects and components from parsed data in two phases. While nodes are read, plain values
 * go straight into their targets, but references wait in `pending` with the object they were met
 * in. Finish resolves them once all objects exist, so a path may lead to something further down in
 * the file. The waiting entries point at their nodes, so the parsed data must stay alive and in
 * place until then.
 */
#include "engine/data/ObjectReader.h"

#include <algorithm>

#include "engine/core/ComponentType.h"
#include "engine/core/Layers.h"
#include "engine/core/TypeName.h"
#include "engine/data/Copier.h"
#include "engine/data/Register.h"
#include "engine/data/Template.h"
#include "engine/platform/Files.h"
#include "engine/platform/Text.h"

std::vector<Object*> ObjectReader::ReadAll(const DataNode& list) {
    if (!list.IsList()) {
        if (list.Exists()) Report(list, "expected a list of objects");
        return {};
    }
    for (const DataNode& node : list.items) {
        Object* const object = ReadOne(node);
        tops.push_back(object);
        // The first of several top objects with the same name keeps the entry, so "/Door" leads to
        // the one that comes first in the file.
        topsByName.emplace(object->name, object);
    }
    return tops;
}

Object* ObjectReader::ReadOne(const DataNode& node) {
    const DataNode& used = node["use"];
    Object* object = nullptr;
    if (used.Exists()) {
        if (const Ref<Object> source = Template::Load(used.text)) {
            object = Copier::Copy(*source);
            // Copier::Follow redirects a reference whenever its target has a copy pointer. If the
            // template kept its pointers, a later copy of something that refers to it would be led
            // into this object.
            Copier::Forget(*source);
        } else {
            ReportUnknown(used, "template", used.text, Files::ListData("", ".template"));
        }
    }
    // After an unknown template the reading goes on with a plain object, so mistakes in the rest
    // of the node are reported as well.
    if (!object) object = new Object("");
    ReadInto(*object, node);
    return object;
}

Ref<Object> ObjectReader::ReadBelow(Object& parent, const DataNode& node) {
    Object* const object = ReadOne(node);
    // The object has no parent while it is read. Paths with ".." still work, because they are
    // followed in Finish, after the linking.
    object->Link(&parent);
    return object;
}

void ObjectReader::ReadInto(Object& object, const DataNode& node) {
    if (!node.IsMap()) return Report(node, "expected an object: {object: name, ...}");
    for (size_t i = 0; i < node.keys.size(); ++i) {
        const std::string& key = node.keys[i];
        // Set again for each key, because reading children leaves it at one of them. Without this,
        // a reference in a component listed after `children` would start from the wrong object.
        current = &object;
        if (key == "children") {
            // Those that a template brought can be changed by their names; new ones may share a name.
            const std::vector<Ref<Object>> brought = object.Children();
            for (const DataNode& item : node.items[i].items) {
                const Name name = item["object"].text;
                const auto known = std::find_if(brought.begin(), brought.end(), [=](const Ref<Object>& each) { return each->name == name; });
                // An item with `use` is a new object even if a child of that name was brought
                // along.
                const bool isChange = known != brought.end() && !item["use"].Exists();
                if (isChange) ReadInto(**known, item);
                else ReadBelow(object, item);
            }
        } else if (!key.empty() && std::isupper(static_cast<unsigned char>(key[0]))) {
            ReadComponent(object, key, node.items[i]);
        } else {
            ReadOwnValue(object, key, node.items[i]);
        }
    }
}

void ObjectReader::ReadOwnValue(Object& object, const std::string& key, const DataNode& node) {
    // ReadOne has dealt with it before the other keys, wherever it stands in the map.
    if (key == "use") return;
    if (key == "object") {
        object.name = node.text;
    } else if (key == "at") {
        ReadValue(object.position, node, *this);
    } else if (key == "rotation") {
        ReadValue(object.rotation, node, *this);
    } else if (key == "scale") {
        float size = 1;
        // A single number scales all three axes: `scale: 2` gives {2, 2, 2}.
        if (node.IsText()) ReadValue(size, node, *this), object.scale = {size, size, size};
        else ReadValue(object.scale, node, *this);
        // A list of two is a flat scale, so the depth goes back to 1 even if a template had set
        // another.
        if (node.IsList() && node.items.size() == 2) object.scale.z = 1;
    } else if (key == "tag") {
        ReadValue(object.tag, node, *this);
    } else if (key == "active") {
        bool active = true;
        ReadValue(active, node, *this);
        object.active = active;
    } else if (key == "layer") {
        object.layer = Layers::Find(node.text);
        if (object.layer < 0) {
            object.layer = 0;
            ReportUnknown(node, "physics layer", node.text, Layers::Names());
        }
    } else {
        ReportUnknown(node, "value", key, {"object", "use", "at", "rotation", "scale", "tag", "active", "layer", "children"});
    }
}

void ObjectReader::ReadComponent(Object& object, const std::string& key, const DataNode& node) {
    int number = 1;
    const ComponentType* const type = FindType(key, number, node, *this);
    if (!type) return;
    // A template may have brought it already.
    Component* component = object.firstComponent;
    // Counts down over the components of this class. With "BoxCollider 2" and one collider there,
    // `number` drops to 1, the loop runs out and one is attached; with two there, it reaches 0 at
    // the second, which is changed.
    for (; component; component = component->nextOnObject) {
        if (component->type == type && --number == 0) break;
    }
    if (!component) {
        component = object.Attach(*type);
        // The defaults come before the fields so that data can override them. A component from a
        // template doesn't get them again, or it would lose the template's values.
        component->AuthoringDefaults();
    }
    ReadFields(*component, node, *this);
    component->Authored(node, *this);
}

const ComponentType* ObjectReader::FindType(const std::string& key, int& number, const DataNode& node, DataReader& reader) {
    const size_t space = key.find(' ');
    const ComponentType* const type = ComponentType::Find(key.substr(0, space));
    // An abstract class can't be attached, so it is treated like an unknown one and left out of
    // the suggestions.
    if (!type || type->IsAbstract()) {
        std::vector<std::string> known;
        for (const Name name : ComponentType::AllNames()) {
            if (!ComponentType::Find(name)->IsAbstract()) known.push_back(name.Text());
        }
        reader.ReportUnknown(node, "component", key.substr(0, space), known);
        return nullptr;
    }
    // Without a space the caller's `number` stays as it was, which is how a plain class name means
    // the first component.
    if (space != std::string::npos && !Text::ParseInt(key.substr(space + 1), number)) {
        reader.Report(node, "expected a class and a number, as in \"BoxCollider 2\"");
        return nullptr;
    }
    return type;
}

const Field* ObjectReader::FindField(const ComponentType& type, const std::string& name, const DataNode& node, DataReader& reader) {
    if (const Field* const field = type.FindField(name)) return field;
    // "enabled" is no registered field, since ReadFields handles it itself, so it has to be added
    // to the suggestions by hand.
    std::vector<std::string> known{"enabled"};
    for (const Field& each : type.Fields()) known.push_back(each.name.Text());
    reader.ReportUnknown(node, type.GetName().Text() + " field", name, known);
    return nullptr;
}

void ObjectReader::ReadFields(Component& component, const DataNode& node, DataReader& reader) {
    // A class name with nothing after it, as in `Lamp:`, arrives as an empty text and adds the
    // component with its defaults.
    if (node.IsText() && node.text.empty()) return;
    if (!node.IsMap()) return reader.Report(node, "expected {field: value, ...}");
    for (size_t i = 0; i < node.keys.size(); ++i) {
        const DataNode& item = node.items[i];
        if (node.keys[i] == "enabled") {
            bool enabled = true;
            ReadValue(enabled, item, reader);
            component.enabled = enabled;
        } else if (const Field* const field = FindField(*component.type, node.keys[i], item, reader)) {
            field->kind->read(field->In(component), item, reader);
        }
    }
}

void ObjectReader::ReadReference(const DataNode& node, const std::type_info& type, std::function<bool(Referable&)> accept) {
    if (!node.IsText()) return Report(node, "expected a path to an object");
    pending.push_back({&node, &type, current, std::move(accept)});
}

void ObjectReader::Finish() {
    // `accept` must not add a reference to this reader: growing the vector would move the entries
    // while they are in use.
    for (const Pending& each : pending) Resolve(each);
    pending.clear();
}

void ObjectReader::Resolve(const Pending& reference) {
    const std::string& text = reference.node->text;
    // "Door:Lamp 2" splits into the path "Door", the class "Lamp" and the number 2. In ":Lamp" the
    // path is empty, and Walk stays at the object that holds the reference.
    const size_t colon = text.rfind(':');
    const std::string path = text.substr(0, colon);

    Object* target = nullptr;
    if (path.ends_with(".template")) {
        const Ref<Object> source = Template::Load(path);
        if (!source) return ReportUnknown(*reference.node, "template", path, Files::ListData("", ".template"));
        // The reference leads to the loaded template itself, not to a copy of it.
        target = &*source;
    } else {
        std::vector<std::string> known;
        target = Walk(*reference.from, path, known);
        if (!target) return ReportUnknown(*reference.node, "object", path, known);
    }

    int number = 1;
    Name className;
    if (colon != std::string::npos) {
        const size_t space = text.find(' ', colon);
        className = text.substr(colon + 1, space == std::string::npos ? space : space - colon - 1);
        if (space != std::string::npos) Text::ParseInt(text.substr(space + 1), number);
    } else if (reference.accept(*target)) {
        return;
    }
    for (Component* each = target->firstComponent; each; each = each->nextOnObject) {
        // The count goes down just for components of the named class. With "Lamp 2" the first
        // leaves 1 and is skipped, the second leaves 0 and is offered; if it is refused, later
        // ones of the class are offered too.
        if (!className.IsEmpty() && (each->type->GetName() != className || --number > 0)) continue;
        if (reference.accept(*each)) return;
    }
    Report(*reference.node, "\"" + text + "\" has no fitting " + TypeName(*reference.type));
}

Object* ObjectReader::Walk(Object& from, const std::string& path, std::vector<std::string>& known) const {
    Object* object = &from;
    // True while the path stands above all top objects, where no object is. The next name is then
    // looked up among the tops instead of among children.
    bool isAboveTop = path.starts_with('/');
    for (size_t start = isAboveTop ? 1 : 0; start < path.size();) {
        // The last step has no slash after it, so its end is the end of the path, and the new
        // `start` lies beyond it and ends the loop.
        const size_t end = std::min(path.find('/', start), path.size());
        const std::string step = path.substr(start, end - start), way = path.substr(0, start);
        start = end + 1;
        if (step == ".") continue;
        if (isAboveTop) {
            const auto top = topsByName.find(step);
            if (top == topsByName.end()) {
                for (const auto& [name, each] : topsByName) known.push_back(way + name.Text());
                return nullptr;
            }
            object = top->second;
            isAboveTop = false;
        } else if (step == "..") {
            // From a top object, "../Door" goes above the top first and then finds "Door" among
            // the tops. `object` keeps its old value meanwhile.
            isAboveTop = object->parent == nullptr;
            if (!isAboveTop) object = object->parent;
        } else {
            const Ref<Object> child = object->Child(step);
            if (!child) {
                for (const Ref<Object>& each : object->Children()) known.push_back(way + each->GetName());
                return nullptr;
            }
            object = &*child;
        }
    }
    // A path such as "/" ends above the top and leads to nothing; `known` stays empty, so the
    // report has no suggestion.
    return isAboveTop ? nullptr : object;
}
