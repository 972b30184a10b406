/*
 * Short helpers for tests with characters: they join what is heard into one text, fetch components
 * by object name, move the player and list the answers that can be chosen.
 */
#pragma once

#include "GameScene.h"
#include "Talk.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"

/// The same as Read in one text, with "/" between the lines.
inline std::string Heard(Game& game) {
    std::string heard;
    for (const std::string& line : Read(game)) heard += (heard.empty() ? "" : "/") + line;
    return heard;
}

template <class T = NPC>
T& Find(const char* name) {
    // Object and component both have to exist, since the result is dereferenced at once.
    return *Object::Find(name)->Get<T>();
}

inline void MovePlayer(Vector2 position) { ScenePlayer::player->SetPosition(position); }

/// The ids of the open question's answers.
inline std::vector<int> Answers() {
    std::vector<int> ids;
    const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
    // Without an open question the list is empty.
    if (!question) return ids;
    for (const TextOptionChoice& each : question->options) ids.push_back(each.choiceID);
    return ids;
}
