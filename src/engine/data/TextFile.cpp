/*
 * Loads texts by name and keeps each one, so later requests get the same object.
 */
#include "engine/data/TextFile.h"

#include <unordered_map>

#include "engine/core/StartValues.h"
#include "engine/platform/Files.h"

namespace {
std::unordered_map<std::string, Ref<TextFile>> known;
const StartValues startValues(known);
}

Ref<TextFile> TextFile::Load(const std::string& name) {
    if (const auto found = known.find(name); found != known.end()) return found->second;
    std::string text;
    // A failure isn't remembered: the next request tries the file again.
    if (!Files::ReadData(name + ".txt", text)) return nullptr;
    // The mark takes three bytes in UTF-8.
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return known[name] = new TextFile(name, std::move(text));
}
