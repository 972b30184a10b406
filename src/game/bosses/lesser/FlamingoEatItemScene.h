#pragma once

#include "engine/core/Component.h"

class MusicChunk;
class Flamingo;

/// Begins the flamingo's fight: it eats the item before it when the player comes, and drops that again when it is beaten.
class FlamingoEatItemScene : public Component {
    COMPONENT(FlamingoEatItemScene, Component)
public:
    Ref<Flamingo> flamingo;
    /// Where the item lies.
    Ref<Object> itemContainer;
    Ref<Object> itemPrefab;
    Ref<Object> itemObject;
    // What is saved once the item has been eaten. An empty key saves nothing.
    std::string postScenePersistKey;
    int postScenePersistValue = 1;
    Ref<MusicChunk> bossMusicChunk;
    /// Seconds from the meal to the fight's music.
    float waitToPlayBossMusic = 1;
    std::vector<Ref<Object>> destroyOnStart;

    void SetItemPrefab(Ref<Object> aPrefab);
    void SpawnItem();

    void Enabled() override { SpawnItem(); }
    void Destroyed() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    void Eat();
};
