/*
 * Measures the straight distance from the place of the last remark and, once it exceeds the
 * current threshold, has `npc` say the next numbered line.
 */
#include "game/companions/party/PushAroundScene.h"

#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/characters/npc/SceneCapableDialog.h"

void PushAroundScene::Init(Ref<SceneCapableDialog> aNpc) {
    npc = aNpc;
    lastPushAroundPoint = Position();
}

float PushAroundScene::GetPushDistance() const {
    // Index 1 reads `distances[0]`. With two entries, index 3 takes the last. Frame rules out an
    // empty list first.
    const size_t place = static_cast<size_t>(lastPushAroundIndex - 1);
    return place < distances.size() ? distances[place] : distances.back();
}

void PushAroundScene::Frame() {
    if (!npc || distances.empty() || Distance(Position(), lastPushAroundPoint) <= GetPushDistance()) return;
    const std::string key = dialogKey + "." + std::to_string(lastPushAroundIndex);
    if (npc->CharacterDialogSequenceExists(key)) npc->SayDialogAsynch(key);
    lastPushAroundPoint = Position();
    ++lastPushAroundIndex;
}

REGISTER_COMPONENT(PushAroundScene, FIELDS(npc, dialogKey, distances))
