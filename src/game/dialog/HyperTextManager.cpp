/*
 * Cuts a text with markup into runs, letters and tags in the order they stand in. GetHyperTexts
 * splits the text, GetModifyerFromTag takes a tag apart, and Make picks the kind of modifier and
 * fills in its value. No letter is changed here; the runs only say what is to be done.
 */
#include "game/dialog/HyperTextManager.h"

#include <unordered_map>

#include "engine/platform/Text.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/HyperTextModifyer.h"

std::vector<std::unique_ptr<HyperText>> HyperTextManager::GetHyperTexts(const std::string& text) {
    std::vector<std::unique_ptr<HyperText>> runs;
    // What follows a '<' begins a new piece. The piece "i>two" then gives the tag i and the
    // letters "two", while a piece without '>' is letters as a whole.
    for (const std::string& piece : Text::Split(text, '<')) {
        const std::vector<std::string> parts = Text::Split(piece, '>');
        if (parts.size() > 1) runs.push_back(GetModifyerFromTag(parts[0]));
        runs.push_back(std::make_unique<HyperTextText>(parts.size() > 1 ? parts[1] : piece));
    }
    return runs;
}

namespace {
/// Names mean the colours of the game's pictures: pure ones would shine out of the ink.
std::string ColorOf(const std::string& value) {
    static const std::unordered_map<std::string, std::string> inks{
        {"red", "#C24C4B"}, {"blue", "#3F7785"}, {"green", "#4B7A57"}, {"purple", "#86669B"}, {"magenta", "#C2608F"}};
    // Magenta is what GetColorTag makes of pink. Codes and other names go on to Color::Parse
    // unchanged.
    const auto ink = inks.find(value);
    return ink == inks.end() ? value : ink->second;
}

std::unique_ptr<HyperTextModifyer> Make(const std::string& id, const std::string& value) {
    if (id == "i") return std::make_unique<HyperTextItalicsModifyer>();
    if (id == "sparkle") return std::make_unique<HyperTextSparkleModifyer>();
    // Has to come before the general case, which would try to read "rainbow" as a colour.
    if (id == "color" && value == "rainbow") return std::make_unique<HyperTextRandomColorModifyer>();
    if (id == "color") {
        auto modifier = std::make_unique<HyperTextColorModifyer>();
        Color::Parse(ColorOf(value), modifier->color);
        return modifier;
    }
    if (id == "size") {
        auto modifier = std::make_unique<HyperTextSizeModifyer>();
        GameTools::TryParse(value, modifier->size);
        return modifier;
    }
    if (id == "font") {
        auto modifier = std::make_unique<HyperTextCharSetModifyer>();
        modifier->characterSet = DialogManager::GetCharacterSetByName(value);
        return modifier;
    }
    if (id == "talksound") {
        auto modifier = std::make_unique<HyperTextSoundModifyer>();
        modifier->talkSound = DialogManager::GetTalkSoundByName(value);
        return modifier;
    }
    return std::make_unique<HyperTextNullModifyer>();
}
}

std::unique_ptr<HyperTextModifyer> HyperTextManager::GetModifyerFromTag(const std::string& tag) {
    // The tag /color gives the id "color" and no value, so Make builds a plain colour modifier
    // even where a rainbow was opened. It still matches that one, as modifiers are compared by id.
    const std::vector<std::string> parts = Text::Split(Text::Replace(tag, "/", ""), '=');
    std::unique_ptr<HyperTextModifyer> modifier = Make(parts[0], parts.size() > 1 ? parts[1] : "");
    modifier->id = parts[0];
    modifier->endTag = tag.find('/') != std::string::npos;
    return modifier;
}
