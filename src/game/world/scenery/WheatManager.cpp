/*
 * Keeps the stalks of a field and passes wind and cuts on to them. Created gathers the stalks, and
 * FirstFrame sets the static me, through which rustle triggers and WheatCutter reach the field.
 * Each frame hands wind levels to a limited number of stalks, while the player's slashes and both
 * helper components end in SlashWheat. Only the player's slashes set the mowing time and count for
 * the sign.
 */
#include "game/world/scenery/WheatManager.h"

#include "engine/core/Clock.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/story/country/WheatFieldSignManager.h"
#include "game/world/scenery/SlashableWheat.h"
#include "game/world/scenery/WindTriggerRustle.h"

void WheatManager::Created() {
    if (wheat.empty()) wheat = object->GetAllBelow<SlashableWheat>(true);
}

void WheatManager::FirstFrame() {
    me = this;
    SceneEvents::playerSlashEvent.Add(this, &WheatManager::OnPlayerSlash);
}

void WheatManager::RegisterWindTrigger(Ref<WindTriggerRustle> aTrigger) {
    // A trigger that comes before FirstFrame has set me is dropped, so callers have to wait for
    // that.
    if (me) me->rustleTriggers.push_back(aTrigger);
}

void WheatManager::UpdateWheat() {
    if (wheat.empty()) return;
    for (int i = 0; i < wheatUpdateRate; ++i) {
        // Goes round the field and carries on where the last frame stopped: with 100 stalks and a
        // rate of 20, each has its turn every fifth frame. A field smaller than the rate is gone
        // through more than once a frame.
        currentWheatUpdateIndex = (currentWheatUpdateIndex + 1) % static_cast<int>(wheat.size());
        const Ref<SlashableWheat>& stalk = wheat[static_cast<size_t>(currentWheatUpdateIndex)];
        if (!stalk) continue;
        for (const Ref<WindTriggerRustle>& each : rustleTriggers) {
            // Each call replaces the level, so with several triggers in range the last in the list
            // decides.
            if (each && Distance(stalk->Position(), each->Position()) < each->radius) stalk->SetWindLevel(each->GetWindLevel());
        }
    }
}

// A point inside a collider is its own closest point, while one outside is moved to the edge and
// differs.
bool WheatManager::IsInside(Ref<Collider> collider, const Vector3& point) { return Vector3(collider->ClosestPoint(point)) == point; }

void WheatManager::OnPlayerSlash(Ref<PlayerSlash> aSlash) {
    const Vector3 player = ScenePlayer::player->Position();
    const Ref<Collider> blade = aSlash->Get<Collider>();
    bool hasCut = false;
    for (const Ref<SlashableWheat>& stalk : wheat) {
        // The distance test comes first and spares far stalks the collider query. A stalk exactly
        // 3 units away is already out of reach.
        if (!stalk || Distance(stalk->Position(), player) >= 3 || !IsInside(blade, stalk->Position())) continue;
        stalk->SlashWheat();
        hasCut = true;
    }
    if (!hasCut) return;
    Surroundings::lastMown = Clock::RealTime();
    // Counts slashes and not stalks: a stroke through five stalks adds one.
    if (signManager) signManager->IncrementWheatSlashCount();
}

void WheatManager::PreCutWheat(Ref<Collider> collider) {
    for (const Ref<SlashableWheat>& stalk : wheat) {
        if (stalk && IsInside(collider, stalk->Position())) stalk->SlashWheat();
    }
}

void WheatPreCut::FirstFrame() {
    if (wheatManager) wheatManager->PreCutWheat(Get<Collider>());
    // The area has done its work after one cut, so the whole object goes.
    object->Destroy();
}

void WheatCutter::Cut() {
    if (WheatManager::me) WheatManager::me->PreCutWheat(Get<Collider>());
}

REGISTER_COMPONENT(WheatManager, FIELDS(signManager, wheat, wheatUpdateRate))
REGISTER_COMPONENT(WheatPreCut, FIELDS(wheatManager))
REGISTER_COMPONENT(WheatCutter, OPERATIONS(Cut))
