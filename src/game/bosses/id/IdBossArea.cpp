/*
 * Chooses at the first frame which children stay: once the game is over or the saved key says that
 * the fight has begun, only postFightObject; before that, all the others.
 */
#include "game/bosses/id/IdBossArea.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void IdBossArea::FirstFrame() {
    Base::FirstFrame();
    if (Story::postGame || HasFightRun()) {
        DespawnChildren();
        Destroy();
    } else if (postFightObject) {
        postFightObject->Destroy();
    }
}

bool IdBossArea::HasFightRun() { return SaveManager::GetInt(GetRunKey()) == 1; }
void IdBossArea::SetFightRun() { SaveManager::SetInt(GetRunKey(), 1); }

void IdBossArea::DespawnChildren() {
    for (const Ref<Object>& each : object->Children()) {
        // If postFightObject is unset, every child goes.
        if (each != postFightObject) each->Destroy();
    }
}

REGISTER_COMPONENT(IdBossArea, FIELDS(postFightObject))
