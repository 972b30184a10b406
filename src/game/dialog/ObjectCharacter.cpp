/*
 * Cuts a text's letters into words and handles the letters' objects. CharactersToWords makes the
 * words, Parts cuts one further where JapanesePhrase finds breaks, and GetWordSize and GetGap give
 * the measures to lay them out with. DestroyObjects and MoveTo act on the objects of the letters
 * and of the space before them.
 */
#include "game/dialog/ObjectCharacter.h"

#include <algorithm>
#include <string_view>

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/core/Object.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextLayout.h"
#include "engine/platform/Text.h"
#include "game/dialog/JapanesePhrase.h"

void ObjectCharacter::SetSprite(const Ref<Sprite>& sprite) {
    if (const Ref<SpriteRenderer> renderer = obj->GetBelow<SpriteRenderer>(true)) renderer->sprite = sprite;
    const Ref<Image> image = obj->GetBelow<Image>(true);
    if (!image) return;
    image->sprite = sprite;
    // Without a sprite it would be a rectangle.
    image->SetEnabled(static_cast<bool>(sprite));
    // Null takes the picture away; it has no pivot or size to read, so the rect keeps its last
    // ones.
    if (!sprite) return;
    const Ref<CanvasRect> rect = image->Get<CanvasRect>();
    rect->SetPivot(sprite->pivot);
    rect->SetSize(sprite->Size());
}

void ObjectCharacter::ApplyModTag(std::string_view name) {
    if (!CheckModApplied(name)) modifications.push_back(Text::ToLower(name));
}

// Small letters on both sides make Shadow and shadow one name, so ApplyModTag doesn't store it
// twice.
bool ObjectCharacter::CheckModApplied(std::string_view name) const {
    return std::find(modifications.begin(), modifications.end(), Text::ToLower(name)) != modifications.end();
}

bool ObjectCharacter::IsWhiteSpace() const {
    const char32_t c = character;
    return (c >= 9 && c <= 13) || c == ' ' || c == 0x85 || c == 0xA0 || c == 0x1680 || (c >= 0x2000 && c <= 0x200A) || c == 0x2028 || c == 0x2029 ||
           c == 0x202F || c == 0x205F || c == 0x3000;
}

std::vector<ObjectWord> ObjectWord::CharactersToWords(std::vector<ObjectCharacter> text) {
    std::vector<ObjectWord> words(1);
    for (ObjectCharacter& glyph : text) {
        if (glyph.IsWhiteSpace()) {
            // Each white space starts a new word, so two spaces between a and b give three words,
            // the middle one without characters.
            words.emplace_back().leadingWhitespace.push_back(std::move(glyph));
        } else {
            const std::vector<ObjectCharacter>& word = words.back().characters;
            if (!word.empty() && TextLayout::BeginsPhrase(word.back().character, glyph.character)) words.emplace_back();
            // Adding a word may have moved the list's storage and left the reference above
            // dangling, so the last word is looked up again.
            words.back().characters.push_back(std::move(glyph));
        }
    }
    if (words.back().characters.empty()) words.pop_back();
    return words;
}

std::vector<ObjectWord> ObjectWord::Parts() const {
    std::u32string phrase;
    for (const ObjectCharacter& each : characters) phrase += each.character;
    const std::vector<size_t> breaks = JapanesePhrase::FindBreaks(phrase);
    std::vector<ObjectWord> parts(1);
    parts.front().leadingWhitespace = leadingWhitespace;
    for (size_t i = 0; i < characters.size(); ++i) {
        // FindBreaks returns rising places, as the search needs: five letters with a break at 3
        // become parts of three and two. Later parts have no space before them.
        if (std::ranges::binary_search(breaks, i)) parts.emplace_back();
        parts.back().characters.push_back(characters[i]);
    }
    return parts;
}

Vector2 ObjectWord::GetWordSize() const {
    // Zero means not measured yet. The result is kept, so letters added afterwards don't count.
    // Widths add up: 0.5 and 0.6 give 1.1.
    if (wordSize == Vector2()) {
        for (const ObjectCharacter& glyph : characters) wordSize = {wordSize.x + glyph.size.x, std::max(wordSize.y, glyph.size.y)};
    }
    return wordSize;
}

float ObjectWord::GetGap() const { return leadingWhitespace.empty() || leadingWhitespace.front().character == '\n' ? 0 : leadingWhitespace.front().size.x; }

namespace {
template <class Action>
void ForEachObject(const ObjectWord& word, Action action) {
    for (const auto* const glyphs : {&word.leadingWhitespace, &word.characters}) {
        for (const ObjectCharacter& glyph : *glyphs) {
            if (glyph.obj) action(*glyph.obj);
        }
    }
}
}

void ObjectWord::DestroyObjects() const {
    ForEachObject(*this, [](Object& letter) { letter.Destroy(); });
}

void ObjectWord::MoveTo(Ref<Object> parent) const {
    ForEachObject(*this, [&parent](Object& letter) { letter.SetParent(parent, false); });
}
