#pragma once

#include <string>
#include <vector>

#include "engine/core/Object.h"

/// Objects to make copies of, from `data/**/*.template`. A template is read once and never takes part in the game
/// itself; its name, fields and components can be read.
class Template {
public:
    /// The same object for the same file; unset when there is none.
    static Ref<Object> Load(const std::string& file);
    /// All templates of a folder, by the order of their names.
    static std::vector<Ref<Object>> LoadFolder(const std::string& folder);
};
