#pragma once

class TextFile;

/// Looks for mistakes in the texts that could otherwise only be noticed when a character says or does nothing in the game.
class DialogProofreader {
public:
    /// Reports parts of characters' lines that mean nothing, directions that are none, tags without an end, and keys that
    /// stand there twice.
    static void Read(const TextFile& texts);
    /// Reports what a translation lacks, what it has for no text of the original, and texts whose codes and tags differ.
    static void Compare(const TextFile& translation, const TextFile& original);
};
