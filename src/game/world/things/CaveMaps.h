#pragma once

#include "game/world/things/Bookshelf.h"

class AudioClip;
class Item;

/// A box of scrolls in the machine cave. One of them is a map, which the player may take.
class CaveMaps : public Bookshelf {
    COMPONENT(CaveMaps, Bookshelf)
public:
    std::string takeVerb = "item.take.verb";
    std::string TAKE_MAP_SAVE_KEY = "TakenSadMachineMap";
    /// What the player reads once Riviz has talked about maps.
    std::string postNightmareWoodsPlanKey = "description.mapScrollBoxPostPlan";
    std::string foundMapKey = "description.mapScrollBoxFound";
    std::string noMoreMapKey = "description.mapScrollBoxNotFound";
    std::string takeMapTextKey = "description.mapScrollBox.take";
    Ref<Item> mapItem;
    Ref<AudioClip> pickupSound;

    /// Called with the player's answer: 0 takes the map.
    void TakeMap(int aResult);

    void OnInteract() override;
    /// Unlike a shelf the box stands free: one looks into it from any side.
    bool IsPlayerFacingThis() override { return Interactive::IsPlayerFacingThis(); }
};
