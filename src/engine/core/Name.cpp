/*
 * Keeps one copy of each distinct text, so that Names of equal text hold the same pointer and can
 * be compared and hashed by it.
 */
#include "engine/core/Name.h"

#include <unordered_set>

namespace {

struct TextHash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

const std::string* Keep(std::string_view text) {
    // Never destroyed: static names are used until the very end.
    static auto& texts = *new std::unordered_set<std::string, TextHash, std::equal_to<>>;
    const auto known = texts.find(text);
    // Elements of an unordered_set keep their address when it grows, so pointers handed out stay
    // valid.
    return known != texts.end() ? &*known : &*texts.emplace(text).first;
}

const std::string* Empty() {
    static const std::string* const empty = Keep("");
    return empty;
}
}

Name::Name() : text(Empty()) {}
Name::Name(std::string_view aText) : text(Keep(aText)) {}
