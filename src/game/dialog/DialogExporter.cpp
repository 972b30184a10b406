/*
 * Builds one text of the dialog lines that are worth reading and hands it to GameFileManager to
 * save. Two lists sift the keys of the map: the whitelist lets a key through at once, and the
 * blacklist holds back a key that contains one of its pieces. The notes go on top as comment
 * lines.
 */
#include "game/dialog/DialogExporter.h"

#include <algorithm>

#include "engine/data/TextFile.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogMap.h"
#include "game/save/GameFileManager.h"

namespace {
// Whole keys, compared exactly. Each of them contains a piece of the blacklist and would be lost
// without this list: "settings.disabled" contains ".disable", and
// "npc.BridgeTroll.dialogPoint.laughter.1" contains ".laugh".
constexpr std::string_view whitelist[] = {
    "ui.title.touch.continue",
    "ui.title.console.continue",
    "settings.disabled",
    "settings.disableColorAlteration",
    "settings.disableScreenFlash",
    "settings.enabled",
    "settings.screenResolution",
    "ui.control.pause",
    "ui.control.reset",
    "ui.paused",
    "ui.control.waitingForInput",
    "settings.screenOrientation",
    "settings.screenOrientation.portrait",
    "settings.screenOrientation.upsideDown",
    "settings.screenOrientation.landscapeLeft",
    "settings.screenOrientation.landscapeRight",
    "settings.screenResolution.custom",
    "description.facelessLadyPainting.1",
    "description.facelessLadyPainting.2",
    "description.facelessLadyWindow.1",
    "npc.BridgeTroll.dialogPoint.laughter.1",
    "npc.BridgeTroll.dialogPoint.laughter.2",
};

// Found anywhere in a key, not just at its end, so a short piece holds back longer words too:
// ".face" also stops "description.facelessLadyPainting.1". A new piece may need new entries in the
// whitelist.
constexpr std::string_view blacklist[] = {
    ".customAction",
    ".anim",
    ".face",
    ".lookat",
    ".continue",
    ".allowtext",
    ".disable",
    ".enable",
    ".shake",
    ".everyone",
    ".start",
    ".stop",
    ".screen",
    ".mute",
    ".fade",
    ".slowfade",
    ".unmute",
    ".caninteract",
    ".alwaysshow",
    ".reset",
    ".path",
    ".pause",
    ".wait",
    ".disableMovement",
    ".enableMovement",
    ".repeatIfInterrupted",
    ".animstate",
    ".speed",
    ".price",
    ".aliceSongName",
    ".sadMachineFace",
    ".laugh",
    ".fadeMusic",
    ".unmuteMusic",
    ".screenDarken",
    ".screenUndarken",
    ".putAwaySadMachine",
    ".screenText",
    "item.noArticle",
    "item.BunThermos.article",
    "item.LighthouseKeeperNote.article",
    "nameSelectScreen.badWords",
};
}

bool DialogExporter::IsOnWhitelist(std::string_view key) { return std::find(std::begin(whitelist), std::end(whitelist), key) != std::end(whitelist); }

bool DialogExporter::IsForReaders(std::string_view key) {
    return std::none_of(std::begin(blacklist), std::end(blacklist), [key](std::string_view each) { return key.find(each) != std::string_view::npos; });
}

bool DialogExporter::SaveDialogFileCondensed(const DialogMap& dialogMap, Ref<TextFile> notes) {
    std::string file;
    for (const std::string& line : Text::Split(notes ? notes->text : "", '\n')) file += "// " + line + "\n";
    file += "\n\n\n";
    for (const auto& [key, text] : dialogMap) {
        // A whitelisted key is written even if its text is blank.
        if (IsOnWhitelist(key) || (IsForReaders(key) && !Text::IsBlank(text))) file += key + " = " + text + "\n";
    }
    return GameFileManager::SaveCustomTextFile(CUSTOM_FILE_NAME, file);
}

std::string DialogExporter::GetFullExportPath() { return GameFileManager::GetFullFilePath(CUSTOM_FILE_NAME); }
