/*
 * Turns marked-up text into letters with objects of their own. GetObjects walks through the runs,
 * keeps a list of the open modifiers, gets each letter from the set's GetObject and passes it to
 * ModifyObject. The sets differ in where GetObject finds the object: by sprite, with a font as
 * fallback, or among objects listed per letter.
 */
#include "game/dialog/ObjectCharacterSet.h"

#include "engine/canvas/Label.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/TextMesh.h"
#include "engine/platform/Text.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/HyperTextManager.h"
#include "game/dialog/HyperTextModifyer.h"

std::vector<ObjectCharacter> ObjectCharacterSet::GetObjects(const std::string& text) {
    std::vector<ObjectCharacter> glyphs;
    std::vector<const HyperTextModifyer*> open;
    // The list of open modifiers points into these runs, so they have to live until the last
    // letter is done.
    const std::vector<std::unique_ptr<HyperText>> runs = HyperTextManager::GetHyperTexts(text);
    for (const std::unique_ptr<HyperText>& run : runs) {
        if (const auto* const letters = dynamic_cast<const HyperTextText*>(run.get())) {
            for (const char32_t character : Text::Characters(letters->GetText())) {
                glyphs.push_back(GetObject(character));
                ModifyObject(glyphs.back(), open);
            }
            continue;
        }
        const auto* const tag = dynamic_cast<const HyperTextModifyer*>(run.get());
        if (tag->IsEndTag()) {
            // All open modifiers equal to the end tag go at once, so a single end tag closes two
            // equal ones.
            std::erase_if(open, [tag](const HyperTextModifyer* each) { return *each == *tag; });
        } else if (dynamic_cast<const HyperTextCharSetModifyer*>(tag)) {
            // The others work on the letters of the new set.
            open.insert(open.begin(), tag);
        } else {
            open.push_back(tag);
        }
    }
    return glyphs;
}

void ObjectCharacterSet::ModifyObject(ObjectCharacter& glyph, const std::vector<const HyperTextModifyer*>& modifierList) {
    // A modifier may exchange the letter's object, so the one to be housed is known only after the
    // last of them.
    for (const HyperTextModifyer* const modifier : modifierList) modifier->Modify(glyph);
    GameController::TemporarilyHouse(glyph.obj);
    glyph.SetCharacterSet(this);
}

ObjectCharacter SpriteCharacterSet::GetObject(char32_t character) {
    if (characterDictionary.empty()) {
        // If a letter is listed twice, emplace keeps the first entry. Once filled, the index isn't
        // built again, so later changes to the list go unnoticed.
        for (size_t i = 0; i < characterSet.size(); ++i) characterDictionary.emplace(characterSet[i].character, i);
    }
    const auto known = characterDictionary.find(character);
    if (known == characterDictionary.end()) return GetBackupObject(character);
    const SpriteCharacter& letter = characterSet[known->second];

    ObjectCharacter glyph;
    glyph.obj = Instantiate(baseObject);
    glyph.SetSprite(letter.sprite);
    glyph.character = character;
    glyph.size = letter.overrideSize == Vector2() ? charSize : letter.overrideSize;
    return glyph;
}

ObjectCharacter SpriteCharacterSet::GetBackupObject(char32_t character) const {
    ObjectCharacter glyph;
    glyph.obj = Instantiate(backupObject);
    const std::string text = Text::FromCharacters({&character, 1});
    // The copy may hold a Label, a TextMesh or both; each one found gets the letter.
    if (const Ref<Label> label = glyph.obj->GetBelow<Label>(true)) label->text = text;
    if (const Ref<TextMesh> mesh = glyph.obj->GetBelow<TextMesh>(true)) {
        mesh->text = text;
        mesh->sortingLayer = "TextBoxes";
        mesh->order = 100;
    }
    glyph.character = character;
    glyph.size = charSize;
    return glyph;
}

ObjectCharacter SimpleObjectCharacterSet::GetObject(char32_t character) {
    ObjectCharacter glyph;
    for (const SimpleObjectCharacter& each : characterSet) {
        if (each.character != character) continue;
        glyph.obj = Instantiate(each.obj);
        glyph.character = character;
        return glyph;
    }
    // The character stays the default space, so IsWhiteSpace holds for this letter and a new word
    // starts here.
    glyph.obj = Object::Make("Letter");
    return glyph;
}

REGISTER_RECORD(SpriteCharacter, FIELDS(character, sprite, overrideSize))
REGISTER_RECORD(SimpleObjectCharacter, FIELDS(character, obj))
REGISTER_COMPONENT(ObjectCharacterSet)
REGISTER_COMPONENT(SpriteCharacterSet, FIELDS(baseObject, backupObject, charSize, overrideSize, characterSet))
REGISTER_COMPONENT(SimpleObjectCharacterSet, FIELDS(characterSet, charSize))
