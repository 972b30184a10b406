#pragma once

class TextFile;

/// Looks for mistakes in the texts that would otherwise only be missed when somebody says nothing, or does nothing.
class DialogProofreader {
public:
    /// Reports parts of characters' lines that mean nothing, and keys that stand there twice.
    static void Read(const TextFile& texts);
};
