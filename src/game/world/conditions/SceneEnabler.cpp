/*
 * On each entry of the player, checks whether to show the set piece and then counts the visit.
 * Showing it switches its children on and the rival containers off, and destroys the listed
 * objects; leaving reverses the switching, but not the destruction. The count and the completed
 * mark lie in the save, under keys made from the object's absolute name.
 */
#include "game/world/conditions/SceneEnabler.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/tools/GameTools.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/Warp.h"

void SceneEnabler::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    // The check comes before the count, so it sees earlier visits only. With `numberOfTimesInArea`
    // 0, the first entry tests 0 > 0, fails and stores 1; the second tests 1 > 0 and passes.
    CheckToEnableScene();
    IncrementTimesInArea();
}

void SceneEnabler::TriggerLeave(Ref<Collider> other) {
    if (isSceneEnabled && other->Get<Player>()) DisableScene();
}

void SceneEnabler::CheckToEnableScene() {
    // The save names the warp by which the player left: the one on the other side.
    const bool cameFromThere = !warpedFrom || (warpedFrom->warpTo && SaveManager::GetWarpFromName() == warpedFrom->warpTo->object->GetName());
    if (GetTimesInArea() > numberOfTimesInArea && cameFromThere && IsOnlyOnce()) EnableScene();
}

void SceneEnabler::EnableScene() {
    isSceneEnabled = true;
    EnableChildren();
    // Marked as soon as it is shown, so the next entry already fails IsOnlyOnce. Without this it
    // comes back on every fitting visit until SetCompleted is called.
    if (setCompletedOnEnable) SetCompleted();
    for (const Ref<DisableContainer>& each : disableIfScene) {
        if (each) each->DisableChildren();
    }
    Objects::Destroy(destroyIfScene);
}

void SceneEnabler::DisableScene() {
    isSceneEnabled = false;
    DisableChildren();
    for (const Ref<DisableContainer>& each : disableIfScene) {
        if (each) each->EnableChildren();
    }
}

// If the object's absolute name changes, both keys change with it, and saved counts and marks are
// no longer found.
std::string SceneEnabler::Key(const char* name) const { return GameTools::GetAbsoluteName(object) + name; }
int SceneEnabler::GetTimesInArea() const { return SaveManager::GetInt(Key("TimesInArea")); }
void SceneEnabler::IncrementTimesInArea() { SaveManager::SetInt(Key("TimesInArea"), GetTimesInArea() + 1); }
bool SceneEnabler::IsOnlyOnce() const { return SaveManager::GetInt(Key("OnlyOnce")) == 0; }
void SceneEnabler::SetCompleted() { SaveManager::SetInt(Key("OnlyOnce"), 1); }

REGISTER_COMPONENT(SceneEnabler, FIELDS(numberOfTimesInArea, warpedFrom, disableIfScene, destroyIfScene, setCompletedOnEnable), OPERATIONS(SetCompleted))
