#pragma once

#include <string>
#include <string_view>

#include "engine/core/Ref.h"

class DialogMap;
class TextFile;

/// Writes the game's texts to a file that players translate or rewrite.
class DialogExporter {
public:
    static constexpr const char* CUSTOM_FILE_NAME = "CustomDialog.txt";

    /// False when the file couldn't be written.
    static bool SaveDialogFileCondensed(const DialogMap& dialogMap, Ref<TextFile> notes);
    static std::string GetFullExportPath();

private:
    /// Whether a key holds a text to read. The others tell characters what to do.
    static bool IsForReaders(std::string_view key);
    /// Keys that are exported even though they look like orders to characters.
    static bool IsOnWhitelist(std::string_view key);
};
