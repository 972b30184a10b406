#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/maths/Vector2.h"

class AudioClip;
class Object;
class ObjectCharacterSet;
class Sprite;

/// A letter of a text.
struct ObjectCharacter {
    /// Shows the letter.
    Ref<Object> obj;
    char32_t character = ' ';
    /// The width up to the next letter, and the height.
    Vector2 size{0.5f, 0.5f};
    /// Heard when it is typed, in place of the text's own sound.
    Ref<AudioClip> customSound;
    /// The names of what has changed the letter, in small letters: see HyperTextModifyer.
    std::vector<std::string> modifications;
    Ref<ObjectCharacterSet> characterSet;

    char32_t GetCharacter() const { return character; }
    void SetCharacter(char32_t value) { character = value; }
    Vector2 GetCharacterSize() const { return size; }
    void SetCharacterSize(Vector2 value) { size = value; }
    Ref<ObjectCharacterSet> GetCharacterSet() const { return characterSet; }
    void SetCharacterSet(Ref<ObjectCharacterSet> value) { characterSet = value; }

    /// Puts a picture on the letter's object, in the scene or in a canvas.
    void SetSprite(const Ref<Sprite>& sprite);
    void ApplyModTag(std::string_view name);
    bool CheckModApplied(std::string_view name) const;
    /// Spaces, line breaks and the like.
    bool IsWhiteSpace() const;
};

/// Letters that stay together on a line if they can.
class ObjectWord {
public:
    std::vector<ObjectCharacter> characters;
    /// The space before it; none for the first word of a text.
    std::vector<ObjectCharacter> leadingWhitespace;

    /// Spaces at the very end of a text go with nothing.
    static std::vector<ObjectWord> CharactersToWords(std::vector<ObjectCharacter> text);
    /// What a Japanese phrase falls into that is longer than a line. Other words are one part.
    std::vector<ObjectWord> Parts() const;
    /// Without the space before it.
    Vector2 GetWordSize() const;
    /// The width of that space; a line break has none.
    float GetGap() const;
    void DestroyObjects() const;
    /// Puts the letters' objects below a parent. GameController::CleanUpTempObjects destroys those that nobody has taken.
    void MoveTo(Ref<Object> parent) const;

private:
    mutable Vector2 wordSize;
};
