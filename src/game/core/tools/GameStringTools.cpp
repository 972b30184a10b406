/*
 * Builds changed copies of words and texts and leaves what it is given untouched. Both ways of
 * calling out share Extended and differ only in how many vowels they allow it, while the tag
 * functions share one scan. Bytes are handled one by one, and only small vowels count as such.
 */
#include "game/core/tools/GameStringTools.h"

#include "engine/platform/Text.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"

namespace {

constexpr std::string_view Vowels = "aeiou";
constexpr char muffledChars[] = {'m', 'n', 'f', 'w'};

// The amount is how often a vowel stands in the result, not how often it is added, and it must not
// be negative. "Hm" with 3 becomes "Hm~~~".
std::string Extended(const std::string& word, int amount, size_t mostVowels) {
    if (!GameStringTools::HasAnyVowels(word)) return word + std::string(static_cast<size_t>(amount), '~');
    std::string result;
    for (const char letter : word) {
        // The limit is unsigned, so it is checked before it is counted down: below 0 it would
        // wrap.
        const bool isExtended = mostVowels > 0 && GameStringTools::IsVowel(letter);
        if (isExtended) --mostVowels;
        result.append(isExtended ? static_cast<size_t>(amount) : 1, letter);
    }
    return result;
}
}

bool GameStringTools::IsVowel(char letter) { return Vowels.find(letter) != std::string_view::npos; }
bool GameStringTools::HasAnyVowels(const std::string& word) { return word.find_first_of(Vowels) != std::string::npos; }

std::string GameStringTools::GetWordMuffled(const std::string& word) {
    std::string result = word;
    for (char& letter : result) {
        if (IsVowel(letter)) letter = RandomTools::RandomEntry(muffledChars);
    }
    return result;
}

std::string GameStringTools::GetWordFirstSyllableExtended(const std::string& word, int amount) { return Extended(word, amount, 1); }
// No word has more vowels than letters, so its size leaves none out: "Yuna" with 3 becomes
// "Yuuunaaa".
std::string GameStringTools::GetWordAllSyllablesExtended(const std::string& word, int amount) { return Extended(word, amount, word.size()); }

std::string GameStringTools::GetPlayerName() { return DialogManager::GetPlayerName(); }
std::string GameStringTools::GetPlayerAllCaps() { return Text::ToUpper(GetPlayerName()); }

std::string GameStringTools::RemoveTags(const std::string& text) { return RemoveSpecificTags(text, ""); }

std::string GameStringTools::RemoveSpecificTags(const std::string& text, const std::string& tag) {
    std::string result;
    for (size_t i = 0; i < text.size();) {
        // Skipping the slashes lets one comparison find "<b>" and "</b>" alike.
        const size_t name = text[i] == '<' ? text.find_first_not_of('/', i + 1) : std::string::npos;
        const size_t end =
            name == std::string::npos || text.compare(name, tag.size(), tag) != 0 ? std::string::npos : text.find_first_of(">\n", name + tag.size());
        // A "<" without its ">" on the same line is ordinary text: it is kept, and the scan goes
        // on right behind it.
        if (end == std::string::npos || text[end] == '\n') {
            result += text[i++];
        } else {
            i = end + 1;
        }
    }
    return result;
}
