#include "engine/data/Template.h"

#include <map>

#include "engine/data/ObjectReader.h"
#include "engine/platform/Files.h"

namespace {
std::map<std::string, Ref<Object>> templates;
}

Ref<Object> Template::Load(const std::string& file) {
    if (const auto known = templates.find(file); known != templates.end()) return known->second;
    // A template that uses itself finds itself missing instead of never ending.
    templates[file] = nullptr;

    std::string source, error;
    if (!Files::ReadData(file, source)) return nullptr;
    const DataNode node = DataNode::Parse(source, error);
    ObjectReader reader(file);
    if (!error.empty()) {
        reader.Report(DataNode(), error);
        return nullptr;
    }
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

void Template::Reset() {
    // They stay in memory: references from statics may outlive the engine.
    templates.clear();
}
