#pragma once

#include <string>

#include "engine/core/Asset.h"

/// A whole text: "dialog/english" is `data/dialog/english.txt`.
class TextFile : public Asset {
public:
    static Ref<TextFile> Load(const std::string& name);

    /// Without a byte-order mark.
    const std::string text;

private:
    TextFile(std::string name, std::string text) : Asset(std::move(name)), text(std::move(text)) {}
};
