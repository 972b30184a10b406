#pragma once

#include "engine/core/Component.h"

class MusicChunk;
class Flamingo;

/// Something lies before the flamingo, who eats it as soon as the player comes. It drops it again when it's beaten.
class FlamingoEatItemScene : public Component {
    COMPONENT(FlamingoEatItemScene, Component)
public:
    Ref<Flamingo> flamingo;
    /// Where it lies.
    Ref<Object> itemContainer;
    Ref<Object> itemPrefab;
    Ref<Object> itemObject;
    // Saved when it has been eaten; empty is nothing.
    std::string postScenePersistKey;
    int postScenePersistValue = 1;
    Ref<MusicChunk> bossMusicChunk;
    /// Seconds.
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
