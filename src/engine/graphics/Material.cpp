/*
 * Reads materials from their files and keeps them by name, so that all who load one name share one
 * object and its values. A file that can't be read leaves no entry, and the next call tries again.
 */
#include "engine/graphics/Material.h"

#include "engine/data/Register.h"
#include "engine/graphics/Texture.h"

Ref<Material> Material::Load(const std::string& name) {
    static std::map<std::string, Ref<Material>> loaded;
    if (const auto known = loaded.find(name); known != loaded.end()) return known->second;

    DataReader reader(name);
    DataNode node;
    if (!reader.ReadFile(node)) return nullptr;
    // Begins as plain, which it stays if the file names no kind.
    const Ref<Material> material = Make(name, Kind::Plain);
    for (size_t i = 0; i < node.keys.size(); ++i) {
        const std::string& key = node.keys[i];
        const DataNode& value = node.items[i];
        if (key == "kind") ReadAny<Kind>(&material->kind, value, reader);
        else if (key == "texture") ReadValue(material->texture, value, reader);
        else if (key == "colors") ReadValue(material->colors, value, reader);
        else if (key == "numbers") ReadValue(material->numbers, value, reader);
        else reader.ReportUnknown(value, "field", key, {"kind", "texture", "colors", "numbers"});
    }
    return loaded[name] = material;
}

// Not entered among the loaded ones: two calls with the same name give two materials.
Ref<Material> Material::Make(std::string name, Kind kind) { return new Material(std::move(name), kind); }
