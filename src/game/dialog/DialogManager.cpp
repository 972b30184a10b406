#include "game/dialog/DialogManager.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/data/TextFile.h"
#include "engine/platform/Text.h"
#include "game/core/GameController.h"
#include "game/dialog/ActionTriggerItem.h"
#include "game/dialog/DialogObject.h"
#include "game/dialog/ObjectCharacterSet.h"
#include "game/dialog/TextBubbleItem.h"
#include "game/save/GameTools.h"
#include "game/save/SaveManager.h"

static const StartValues startValues(DialogManager::dialogQueue, DialogManager::currentItem, DialogManager::pauseAllDialog,
                                     DialogManager::nextCalledDuringPause, DialogManager::dialogOverEvent, DialogManager::allowTextSkip,
                                     DialogManager::dialogMap, DialogManager::playerName);

void DialogManager::Created() {
    dialogManager = this;
    dialogFile = systemDialogFile;
    textDescriptionPrefab = systemTextDescriptionPrefab;
    textDescriptionSound = systemTextDescriptionSound;
    sparkleTextObject = systemSparkleTextObject;
    characterSetMap = systemCharacterSetMap;
    defaultCharacterSet = systemDefaultCharacterSet;
    talkSoundMap = systemTalkSoundMap;
    PopulateDialogMap();
    // What waits in the queue is still to be said; what was being said has gone with its scene.
    currentItem = nullptr;
    currentTextBubble = nullptr;
}

void DialogManager::Frame() {
    if (pauseAllDialog) return;
    if (currentItem && currentItem->IsFinished()) currentItem = nullptr;
    if (!currentItem && !dialogQueue.empty()) RunNextItem();
}

void DialogManager::RunNextItem() {
    // Held here as well: while it runs, it may cancel everything.
    const std::shared_ptr<IDialogItem> item = dialogQueue.front();
    dialogQueue.pop_front();
    currentItem = item;
    item->Run();
}

std::shared_ptr<TextDesciptionItem> DialogManager::AddTextDescription(const std::string& aText) {
    const auto item = std::make_shared<TextDesciptionItem>(FormatDialog(GetDialogFromKey(aText)), GetDescriptionTextAnchorObject(), textDescriptionSound);
    AddDialogItem(item);
    return item;
}

void DialogManager::AddActionTrigger(const Listener<>& aAction) { AddDialogItem(std::make_shared<ActionTriggerItem>(aAction)); }

void DialogManager::AddDialogItem(std::shared_ptr<IDialogItem> anItem) { dialogQueue.push_back(std::move(anItem)); }

void DialogManager::Next() {
    if (pauseAllDialog) {
        nextCalledDuringPause = true;
        return;
    }
    if (dialogQueue.empty()) {
        CloseCurrentBubble();
        dialogOverEvent.RaiseOnce();
    } else {
        RunNextItem();
    }
    GameController::CleanUpTempObjects();
}

void DialogManager::PauseAllDialog(bool pause) {
    pauseAllDialog = pause;
    if (std::exchange(nextCalledDuringPause, false) && !pause) Next();
}

void DialogManager::CancelAllDialog() {
    CloseCurrentBubble();
    dialogQueue.clear();
    Next();
    GameController::CleanUpTempObjects();
}

void DialogManager::CloseCurrentBubble() {
    if (currentItem) currentItem->Close();
    GameController::CleanUpTempObjects();
}

void DialogManager::CloseCurrentTextBubble() {
    if (currentTextBubble) currentTextBubble->Close();
    currentTextBubble = nullptr;
}

bool DialogManager::IsDialogRunning() { return currentItem || currentTextBubble; }

Ref<Object> DialogManager::GetDescriptionTextAnchorObject() {
    const Ref<Object> anchor = GameController::mainCameraDialogAnchor;
    if (anchor) anchor->SetLocalPosition({});
    return anchor;
}

// ---- Texts. ----

void DialogManager::PopulateDialogMap() {
    if (!dialogMap.empty() || !dialogFile) return;
    for (const std::string& line : Text::Split(dialogFile->text, '\n')) {
        const std::vector<std::string> parts = Text::Split(line, '=');
        const std::string key = Text::Trim(parts[0]);
        if (!key.empty()) dialogMap.emplace(key, parts.size() > 1 ? Text::Trim(parts[1]) : "");
    }
}

std::string DialogManager::GetDialogFromKey(const std::string& aKey) {
    const auto found = dialogMap.find(aKey);
    return found == dialogMap.end() ? aKey : found->second.substr(0, found->second.find("//"));
}

std::string DialogManager::FormatDialog(const std::string& aText) {
    std::string text = Text::Replace(aText, "\\n", "\n");
    text = Text::Replace(text, "[player]", GetPlayerName());
    return Text::Replace(text, "[Player]", GetPlayerName());
}

std::string DialogManager::GetPlayerName() {
    if (playerName.empty()) RefreshPlayerName();
    return playerName;
}

void DialogManager::RefreshPlayerName() {
    playerName = SaveManager::GetPlayerName();
    if (SaveManager::PlayerUsedOldName() || IsStringABadWord(playerName)) playerName = GetDialogFromKey("game.defaultPlayerName");
}

bool DialogManager::IsStringABadWord(const std::string& aString) {
    const std::string name = Text::ToLower(Text::Trim(aString));
    const std::vector<std::string> words = Text::Split(GetDialogFromKey("nameSelectScreen.badWords"), ',');
    return std::any_of(words.begin(), words.end(), [&name](const std::string& word) { return name.find(Text::ToLower(Text::Trim(word))) != std::string::npos; });
}

float DialogManager::GetPlayerScaleFactor() {
    return GameTools::IsLandscape() ? SaveManager::GetPlayerTextScalingLandscape() : SaveManager::GetPlayerTextScaling();
}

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

REGISTER_RECORD(ObjectCharacterSetMap, FIELDS(name, characterSet))
REGISTER_RECORD(TalkSoundMap, FIELDS(name, talkSound))
REGISTER_COMPONENT(DialogManager, FIELDS(systemDialogFile, systemTextDescriptionPrefab, systemTextDescriptionSound, systemSparkleTextObject, systemCharacterSetMap,
                                         systemDefaultCharacterSet, systemTalkSoundMap))
