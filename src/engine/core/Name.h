#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// A text kept once for the whole run, so that comparing and finding it costs as much as a number. Objects, tags,
/// operations and animator parameters are found by it.
class Name {
public:
    Name();
    Name(const char* text) : Name(std::string_view(text)) {}
    Name(const std::string& text) : Name(std::string_view(text)) {}
    Name(std::string_view text);

    const std::string& Text() const { return *text; }
    bool IsEmpty() const { return text->empty(); }
    bool operator==(const Name&) const = default;

private:
    friend struct std::hash<Name>;
    const std::string* text;
};

template <>
struct std::hash<Name> {
    size_t operator()(const Name& name) const { return std::hash<const void*>()(name.text); }
};
