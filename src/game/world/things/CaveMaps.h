#pragma once

#include "game/world/things/Bookshelf.h"

class AudioClip;
class Item;

/// A box of scrolls. One of them is a map, which the player may take.
class CaveMaps : public Bookshelf {
    COMPONENT(CaveMaps, Bookshelf)
public:
    std::string takeVerb = "item.take.verb";
    std::string TAKE_MAP_SAVE_KEY = "TakenSadMachineMap";
    /// Once Riviz has talked about maps.
    std::string postNightmareWoodsPlanKey = "description.mapScrollBoxPostPlan";
    std::string foundMapKey = "description.mapScrollBoxFound";
    std::string noMoreMapKey = "description.mapScrollBoxNotFound";
    std::string takeMapTextKey = "description.mapScrollBox.take";
    Ref<Item> mapItem;
    Ref<AudioClip> pickupSound;

    /// 0 takes it.
    void TakeMap(int aResult);

    void OnInteract() override;
};
