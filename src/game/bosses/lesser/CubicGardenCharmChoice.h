#pragma once

#include "engine/core/Component.h"

class FlamingoEatItemScene;
class PickupItem;
class PlayerAreaCheck;

/// Two charms, of which the player may take one. The flamingo gets the other.
class CubicGardenCharmChoice : public Component {
    COMPONENT(CubicGardenCharmChoice, Component)
public:
    /// 1 or 2, once one is taken.
    static constexpr const char* PERSIST_KEY = "CubicGardenCharmChoice";

    Ref<PickupItem> item1;
    Ref<PickupItem> item2;
    Ref<Object> item1Prefab;
    Ref<Object> item2Prefab;
    Ref<FlamingoEatItemScene> flamingoEatItemScene;
    /// Who goes on without one gets neither, this time.
    Ref<PlayerAreaCheck> disableChoiceArea;

    void FirstFrame() override;

private:
    void Choose(int number);
    void DestroyBoth();
};
