#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// A piece of a data file: a text, a list or a map, and the line it stands on.
class DataNode {
public:
    enum class Kind { None, Text, List, Map };

    Kind kind = Kind::None;
    int line = 0;
    /// Texts in quotes are never taken for numbers or references.
    bool quoted = false;
    std::string text;
    /// Items of a list, or values of a map in the order of the file.
    std::vector<DataNode> items;
    std::vector<std::string> keys;

    bool Exists() const { return kind != Kind::None; }
    bool IsText() const { return kind == Kind::Text; }
    bool IsList() const { return kind == Kind::List; }
    bool IsMap() const { return kind == Kind::Map; }

    /// The value under a key; one that doesn't exist reads as an empty node.
    const DataNode& operator[](std::string_view key) const;

    /// Parses YAML. On a mistake the result is empty and `error` says what and on which line.
    static DataNode Parse(std::string_view source, std::string& error);
};
