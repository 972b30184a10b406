#pragma once

#include "engine/core/Component.h"

class FlamingoEatItemScene;
class PickupItem;
class PlayerAreaCheck;

/// Two charms in the cubic garden, of which the player may take one. The flamingo eats the other, and drops it when it is beaten.
class CubicGardenCharmChoice : public Component {
    COMPONENT(CubicGardenCharmChoice, Component)
public:
    /// Saves which charm the player took: 1 or 2.
    static constexpr const char* PERSIST_KEY = "CubicGardenCharmChoice";

    Ref<PickupItem> item1;
    Ref<PickupItem> item2;
    Ref<Object> item1Prefab;
    Ref<Object> item2Prefab;
    Ref<FlamingoEatItemScene> flamingoEatItemScene;
    /// Whoever enters this area without a charm gets neither on this visit.
    Ref<PlayerAreaCheck> disableChoiceArea;

    void FirstFrame() override;

private:
    void Choose(int number);
    /// To the flamingo, unless the player has that charm, too.
    void ServeOther(int chosen);
    void DestroyBoth();
};
