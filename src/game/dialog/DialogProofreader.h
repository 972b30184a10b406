#pragma once

class TextFile;

/// Looks for mistakes in the texts that could otherwise only be noticed when a character says or does nothing in the game.
class DialogProofreader {
public:
    /// Reports parts of characters' lines that mean nothing, and keys that stand there twice.
    static void Read(const TextFile& texts);
};
