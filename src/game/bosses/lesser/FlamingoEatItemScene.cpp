/*
 * Shows an item in its container and, when the player enters the trigger, has the flamingo's head
 * come down on it. Eat waits for that blow to land: it rouses the flamingo, gives it the prefab to
 * drop later and, after a pause for the music, destroys this object.
 */
#include "game/bosses/lesser/FlamingoEatItemScene.h"

#include "engine/core/Instantiate.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/bosses/lesser/Flamingo.h"
#include "game/core/sound/MusicChunk.h"
#include "game/save/SaveManager.h"

void FlamingoEatItemScene::SetItemPrefab(Ref<Object> aPrefab) {
    itemPrefab = aPrefab;
    SpawnItem();
}

void FlamingoEatItemScene::SpawnItem() {
    // Both Enabled and SetItemPrefab come here, so the former copy goes first, or two would lie
    // there. Without a prefab the container stays empty.
    if (itemObject) itemObject->Destroy();
    if (!itemPrefab) return;
    itemObject = Instantiate(itemPrefab, itemContainer->Position(), {}, itemContainer);
    // The player can see the item, but not take it.
    if (const Ref<Collider> collider = itemObject->GetBelow<Collider>()) collider->isTrigger = true;
}

void FlamingoEatItemScene::TriggerEnter(Ref<Collider> other) {
    if (other->object->HasTag("Player") && flamingo) flamingo->DoHeadAttack(itemContainer->Position(), {this, &Self::Eat});
}

void FlamingoEatItemScene::Eat() {
    flamingo->aggro = true;
    flamingo->dropItemOnKill = itemPrefab;
    if (itemObject) itemObject->Destroy();
    if (!postScenePersistKey.empty()) SaveManager::SetInt(postScenePersistKey, postScenePersistValue);
    After(waitToPlayBossMusic, [this] {
        if (bossMusicChunk) bossMusicChunk->Play();
        object->Destroy();
    });
    Objects::Destroy(destroyOnStart);
}

void FlamingoEatItemScene::Destroyed() {
    // Should the scene go before the item is eaten, the flamingo still fights.
    if (flamingo) flamingo->aggro = true;
}

REGISTER_COMPONENT(FlamingoEatItemScene,
                   FIELDS(flamingo, itemContainer, itemPrefab, postScenePersistKey, postScenePersistValue, bossMusicChunk, waitToPlayBossMusic, destroyOnStart))
