#pragma once

#include <string>

/// Changes names and texts for dialog: muffled, called out, or without their tags.
class GameStringTools {
public:
    /// a, e, i, o and u; capitals don't count.
    static bool IsVowel(char letter);
    static bool HasAnyVowels(const std::string& word);
    /// Said with the mouth shut: "Yuna" becomes "Ymnf".
    static std::string GetWordMuffled(const std::string& word);
    /// Called out: "Yuna" becomes "Yuuuna"; a word without vowels gets tildes at its end.
    static std::string GetWordFirstSyllableExtended(const std::string& word, int amount);
    static std::string GetWordAllSyllablesExtended(const std::string& word, int amount);

    static std::string GetPlayerName();
    static std::string GetPlayerMuffled() { return GetWordMuffled(GetPlayerName()); }
    static std::string GetPlayerFirstSyllableExtended(int amount) { return GetWordFirstSyllableExtended(GetPlayerName(), amount); }
    static std::string GetPlayerAllSyllablesExtended(int amount) { return GetWordAllSyllablesExtended(GetPlayerName(), amount); }
    static std::string GetPlayerAllCaps();

    /// Takes out everything between "<" and the next ">".
    static std::string RemoveTags(const std::string& text);
    /// Takes out the opening and closing tags whose names begin so.
    static std::string RemoveSpecificTags(const std::string& text, const std::string& tag);
};
