#include "engine/data/Template.h"

#include <map>

#include "engine/core/StartValues.h"
#include "engine/data/ObjectReader.h"
#include "engine/platform/Files.h"

namespace {
/// They stay in memory when they are forgotten: references from statics may outlive the engine.
std::map<std::string, Ref<Object>> templates;
const StartValues startValues(templates);
}

Ref<Object> Template::Load(const std::string& file) {
    if (const auto known = templates.find(file); known != templates.end()) return known->second;
    // A template that uses itself finds itself missing instead of never ending.
    templates[file] = nullptr;

    ObjectReader reader(file);
    DataNode node;
    if (!reader.ReadFile(node)) return nullptr;
    Object* const object = reader.ReadOne(node);
    templates[file] = object;
    reader.Finish();
    return object;
}

std::vector<Ref<Object>> Template::LoadFolder(const std::string& folder) {
    std::vector<Ref<Object>> result;
    for (const std::string& file : Files::ListData(folder, ".template")) {
        if (const Ref<Object> object = Load(file)) result.push_back(object);
    }
    return result;
}
