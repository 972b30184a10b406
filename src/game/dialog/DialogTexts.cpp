// The texts themselves: where they come from, and what is put into them before they are read.
#include "engine/audio/AudioClip.h"
#include "engine/core/StartValues.h"
#include "engine/data/TextFile.h"
#include "engine/platform/Text.h"
#include "game/core/scene/GameController.h"
#include "game/core/tools/GameStringTools.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogExporter.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/ObjectCharacterSet.h"
#include "game/save/GameFileManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/things/SwipeBookshelf.h"

// ---- Files. ----

void DialogManager::PopulateDialogMap(bool forceRefresh) {
    // A filled map is kept unless forceRefresh is set. The flag doesn't empty the map, so
    // RefreshDialogMap does that itself.
    if (!forceRefresh && !dialogMap.IsEmpty()) return;
    const std::string language = SaveManager::GetLocale();
    if (language == "custom") {
        LoadCustomDialogFile();
    } else {
        // Goes up to four steps deep: the language itself with 3 left, then its fallbacks with 2,
        // 1 and 0 left.
        PopulateFromLocale(language, 3);
    }
    // Last, so that it fills in for what the others lack.
    if (dialogFile) PopulateFromText(dialogFile->text);
}

void DialogManager::RefreshDialogMap() {
    // PopulateDialogMap only adds, so the texts of the former language have to go first.
    dialogMap = DialogMap();
    PopulateDialogMap(true);
    // Comes after the texts, because the default name and the list of bad words are looked up in
    // them.
    RefreshPlayerName();
}

void DialogManager::LoadCustomDialogFile() {
    std::string text;
    // If the file can't be loaded, nothing is added here, and PopulateDialogMap goes on to
    // dialogFile.
    if (GameFileManager::LoadCustomTextFile(DialogExporter::CUSTOM_FILE_NAME, text)) PopulateFromText(text, true);
}

void DialogManager::PopulateFromLocale(const std::string& aLocale, int maxFallbacks) {
    if (aLocale == "en" || Text::IsBlank(aLocale)) return;
    for (const LocalizationText& each : staticLocalizations) {
        if (each.localeId != aLocale || !each.dialogFile) continue;
        PopulateFromText(each.dialogFile->text);
        // The count keeps fallbacks that name each other from calling this without end.
        if (maxFallbacks > 0) PopulateFromLocale(each.fallbackId, maxFallbacks - 1);
    }
}

void DialogManager::PopulateFromText(const std::string& aText, bool isCustom) {
    for (const std::string& line : Text::Split(aText, '\n')) {
        const auto isIn = [&line](const std::string& each) { return line.find(each) != std::string::npos; };
        // Drops a line that holds a blacklisted piece anywhere, in its key or in its text. An
        // empty entry would drop every line, since it is found in all of them.
        if (isCustom && std::any_of(customImportBlacklist.begin(), customImportBlacklist.end(), isIn)) continue;
        // Only what stands between the first and the second equals sign becomes the text. Tags
        // that need the sign are therefore written without it, such as font.NAME or red, and
        // FormatDialog puts it in.
        const std::vector<std::string> parts = Text::Split(line, '=');
        const std::string key = Text::Trim(parts[0]);
        // A line without an equals sign makes a key with an empty text. One with a blank key is
        // skipped.
        if (!key.empty()) dialogMap.Add(key, parts.size() > 1 ? Text::Trim(parts[1]) : "");
    }
}

bool DialogManager::SaveDialogFileCondensed() { return DialogExporter::SaveDialogFileCondensed(dialogMap, translationNotes); }

// ---- Looking up. ----

std::string DialogManager::GetDialogFromKey(const std::string& aKey) {
    const std::string* text = dialogMap.Find(aKey);
    // Two slashes begin a note that isn't shown. Without them find gives npos, and the whole text
    // is taken. A missing key comes back as itself.
    return text ? text->substr(0, text->find("//")) : aKey;
}

// A key whose text is the key itself counts as missing too.
bool DialogManager::DialogKeyExists(const std::string& aKey) { return dialogMap.Find(aKey) && GetDialogFromKey(aKey) != aKey; }

Ref<ObjectCharacterSet> DialogManager::GetCharacterSetByName(const std::string& aSetName) {
    for (const ObjectCharacterSetMap& each : characterSetMap) {
        if (each.name == aSetName) return each.characterSet;
    }
    return defaultCharacterSet;
}

Ref<AudioClip> DialogManager::GetTalkSoundByName(const std::string& soundName) {
    for (const TalkSoundMap& each : talkSoundMap) {
        if (each.name == soundName) return each.talkSound;
    }
    return nullptr;
}

// ---- Filling in. ----

namespace {
std::string Upper(GameController::InputActionText action) { return Text::ToUpper(GameController::GetButtonStringSingle(action)); }

std::string StudentFoxI() {
    return DialogManager::GetDialogFromKey(DialogManager::GetStudentFoxCapitalize() ? "npc.StudentFox.postPlaygroundI" : "npc.StudentFox.prePlaygroundI");
}

std::string ShatteredMachineLocation() {
    const bool inSurreal = Story::idStoleSadMachine;
    return DialogManager::GetDialogFromKey(inSurreal ? "npc.StudentFox.dialogPoint.shatteredMachineInSurreal"
                                                     : "npc.StudentFox.dialogPoint.shatteredMachineInChasm");
}

std::string Mortal() { return DialogManager::GetDialogFromKey(DialogManager::IsPostGame() ? "npc.Caravaner.notMortalPhrase" : "npc.Caravaner.mortalPhrase"); }

// The text is a function, so that FormatDialog asks for a name, setting or button at the moment a
// text needs it.
struct Replacement {
    std::string_view tag;
    std::string (*text)();
};
/// Each works on what those before it have made.
const Replacement replacements[] = {
    {"\\n", [] { return std::string("\n"); }},
    {"[player]", DialogManager::GetPlayerName},
    {"[Player]", DialogManager::GetPlayerName},
    {"[PlayerExtendFirst]", [] { return GameStringTools::GetPlayerFirstSyllableExtended(4); }},
    {"[PlayerExtendAll]", [] { return GameStringTools::GetPlayerAllSyllablesExtended(4); }},
    {"[PlayerAllCaps]", GameStringTools::GetPlayerAllCaps},
    {"[ji]", StudentFoxI},
    {"[ShatteredMachineLocation]", ShatteredMachineLocation},
    {"[ActionButton]", [] { return Upper(GameController::InputActionText::Action); }},
    {"[RollButton]", [] { return Upper(GameController::InputActionText::Roll); }},
    {"[DodgeRollBookButton]", SwipeBookshelf::GetRollButtonText},
    {"[Mortal]", Mortal},
    {"[MortalLower]", [] { return Text::ToLower(Mortal()); }},
    {"<big>", [] { return std::string("<size=2>"); }},
    {"</big>", [] { return std::string("</size>"); }},
    {"<bigger>", [] { return std::string("<size=3>"); }},
    {"</bigger>", [] { return std::string("</size>"); }},
    {"<small>", DialogManager::GetSmallTextTag},
    {"<settingssmall>", [] { return std::string("<size=20>"); }},
    {"</settingssmall>", [] { return std::string("</size>"); }},
    {"</small>", DialogManager::GetSmallTextEndTag},
    {"<big2>", [] { return std::string("<size=1.25>"); }},
    {"</big2>", [] { return std::string("</size>"); }},
    {"<font.", [] { return std::string("<font="); }},
    {"<talksound.", [] { return std::string("<talksound="); }},
    {"<rainbow>", [] { return std::string("<color=rainbow>"); }},
    {"</rainbow>", [] { return std::string("</color>"); }},
};
// Short forms: the tag red becomes color=red. Both spellings of gray are listed, but GetColorTag
// knows only one, so FormatDialog changes the other before calling it.
const std::string colorTags[] = {"red", "blue", "green", "orange", "purple", "pink", "gray", "grey"};
}

// Fills in the table's tags first, then the short colour tags. The first test rests on every tag
// in the table starting with a backslash, a square bracket or an angle bracket; one that starts
// otherwise would be left standing in texts that hold none of these.
std::string DialogManager::FormatDialog(const std::string& aText) {
    // Most texts hold nothing to fill in.
    if (aText.find_first_of("\\[<") == std::string::npos) return aText;
    std::string text = aText;
    for (const Replacement& each : replacements) {
        // With gray text on, the small tag turns into a color tag with a code and a parenthesis
        // here, a form that the loop over colorTags leaves alone.
        if (text.find(each.tag) != std::string::npos) text = Text::Replace(text, each.tag, each.text());
    }
    if (text.find('<') == std::string::npos) return text;
    for (const std::string& color : colorTags) {
        text = Text::Replace(text, "<" + color + ">", GetColorTag(color == "grey" ? "gray" : color, false));
        text = Text::Replace(text, "</" + color + ">", GetColorTag(color, true));
    }
    return text;
}

std::string DialogManager::GetColorTag(const std::string& aColor, bool endTag) {
    if (endTag) return "</color>";
    // Turns names into what HyperTextManager can colour: pink becomes magenta, which has an ink
    // there, while gray and orange become codes. Other names, such as red, pass unchanged.
    std::string color = Text::Replace(aColor, "pink", "magenta");
    color = Text::Replace(color, "gray", "#6e6e6eff");
    return "<color=" + Text::Replace(color, "orange", "#e69500ff") + ">";
}

// With gray text on, a small "hm" becomes a gray "(hm)"; otherwise it gets three quarters of the
// size.
std::string DialogManager::GetSmallTextTag() { return GrayTextEnabled() ? GetColorTag("gray", false) + GetLeftParenthesis() : "<size=0.75>"; }
std::string DialogManager::GetSmallTextEndTag() { return GrayTextEnabled() ? GetRightParenthesis() + GetColorTag("gray", true) : "</size>"; }

std::string DialogManager::GetLeftParenthesis() {
    // Asked first, because GetDialogFromKey would give the key itself as the parenthesis where the
    // texts have none.
    return DialogKeyExists("system.customLeftParenthesis") ? GetDialogFromKey("system.customLeftParenthesis") : "(";
}
std::string DialogManager::GetRightParenthesis() {
    return DialogKeyExists("system.customRightParenthesis") ? GetDialogFromKey("system.customRightParenthesis") : ")";
}

// ---- The player's name. ----

std::string DialogManager::GetPlayerName() {
    if (playerName.empty()) RefreshPlayerName();
    return playerName;
}

void DialogManager::RefreshPlayerName() {
    playerName = SaveManager::GetPlayerName();
    // Texts would take what stands between these for a tag.
    std::erase_if(playerName, [](char letter) { return std::string_view("<>[]").find(letter) != std::string_view::npos; });
    // Comes after the brackets are taken out, so the name that is compared is the one that texts
    // would show.
    if (SaveManager::PlayerUsedOldName() || IsStringABadWord(playerName)) playerName = GetDialogFromKey("game.defaultPlayerName");
}

bool DialogManager::IsStringABadWord(const std::string& aString) {
    // If the list is missing, GetDialogFromKey gives its key, which then is the one word looked
    // for.
    return HoldsAnyOf(aString, Text::Split(GetDialogFromKey("nameSelectScreen.badWords"), ','));
}

bool DialogManager::HoldsAnyOf(const std::string& aString, const std::vector<std::string>& words) {
    const std::string lower = Text::ToLower(Text::Trim(aString));
    return std::any_of(words.begin(), words.end(), [&lower](const std::string& each) {
        const std::string word = Text::ToLower(Text::Trim(each));
        // Finds words inside others too: "cat" is found in "Cathy". An empty word, as after a
        // comma at the end of the list, would be found in every name and is left out.
        return !word.empty() && lower.find(word) != std::string::npos;
    });
}

// ---- Settings that texts depend on. ----

bool DialogManager::GrayTextEnabled() {
    // Reads the setting and lowers the flag in one step. Later calls give the kept value until
    // checkUseGrayText is set again, so a change of the setting has to set it.
    if (std::exchange(checkUseGrayText, false)) useGrayText = SaveManager::GetGrayTextEnabled();
    return useGrayText;
}

bool DialogManager::IsPostGame() {
    // Kept in the same way: a change of Story::postGame shows after checkPostGame is set.
    if (std::exchange(checkPostGame, false)) isPostGame = Story::postGame;
    return isPostGame;
}

bool DialogManager::GetStudentFoxCapitalize() {
    if (std::exchange(checkStudentFoxCapitalize, false)) studentFoxCapitalize = SaveManager::StudentFoxCapitalizeI();
    return studentFoxCapitalize;
}

float DialogManager::GetPlayerScaleFactor() {
    if (std::exchange(checkPlayerScaleFactor, false)) {
        // The way the screen is held counts at the moment of reading, so turning it takes effect
        // once checkPlayerScaleFactor is set again.
        playerScaleFactor = GameTools::IsLandscape() ? SaveManager::GetPlayerTextScalingLandscape() : SaveManager::GetPlayerTextScaling();
    }
    return playerScaleFactor;
}
