#pragma once

#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"
#include "engine/maths/Vector2.h"
#include "game/dialog/ObjectCharacter.h"

class HyperTextModifyer;
class Sprite;

/// Base of the sets of letters that a SpriteText is written in. A set lies in a template.
class ObjectCharacterSet : public Component {
    COMPONENT(ObjectCharacterSet, Component)
public:
    /// All letters of a text, as its markup wants them. They stay inactive, where GameController::TemporarilyHouse keeps them, until a text places them.
    std::vector<ObjectCharacter> GetObjects(const std::string& text);
    /// A letter without any markup.
    virtual ObjectCharacter GetObject(char32_t character) = 0;

protected:
    void ModifyObject(ObjectCharacter& glyph, const std::vector<const HyperTextModifyer*>& modifierList);
};

struct SpriteCharacter {
    RECORD(SpriteCharacter)
    char32_t character = ' ';
    Ref<Sprite> sprite;
    /// 0: that of the set.
    Vector2 overrideSize;

    Vector2 GetOverrideSize() const { return overrideSize; }
    void SetOverrideSize(Vector2 value) { overrideSize = value; }
};

/// Letters that are sprites. Those it lacks come from the game's fonts.
class SpriteCharacterSet : public ObjectCharacterSet {
    COMPONENT(SpriteCharacterSet, ObjectCharacterSet)
public:
    /// Copied for each letter that has a sprite, and given that: on itself or below, in a SpriteRenderer, an Image or both.
    Ref<Object> baseObject;
    /// Copied for all other letters: its TextMesh gets the letter, or its Label in a canvas.
    Ref<Object> backupObject;
    /// Of letters that don't have their own.
    Vector2 charSize{0.5f, 0.5f};
    Vector2 overrideSize{0.6f, 0.5f};
    std::vector<SpriteCharacter> characterSet;

    ObjectCharacter GetObject(char32_t character) override;

private:
    ObjectCharacter GetBackupObject(char32_t character) const;

    /// Places in `characterSet`.
    std::unordered_map<char32_t, size_t> characterDictionary;
};

struct SimpleObjectCharacter {
    RECORD(SimpleObjectCharacter)
    char32_t character = ' ';
    Ref<Object> obj;
};

/// Letters that are any objects. One it lacks is a gap.
class SimpleObjectCharacterSet : public ObjectCharacterSet {
    COMPONENT(SimpleObjectCharacterSet, ObjectCharacterSet)
public:
    std::vector<SimpleObjectCharacter> characterSet;
    Vector2 charSize{0.5f, 0.5f};

    ObjectCharacter GetObject(char32_t character) override;
};
