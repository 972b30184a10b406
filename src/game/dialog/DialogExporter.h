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
    /// Keys that are no text to read but tell characters what to do, apart from a few that only look like it.
    static bool IsForReaders(std::string_view key);
    static bool IsOnWhitelist(std::string_view key);
};
