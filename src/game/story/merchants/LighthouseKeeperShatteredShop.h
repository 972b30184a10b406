#pragma once

#include "game/story/town/ShatteredShopScene.h"

class NPC;

/// Gramps in the broken world, where he still sells improvements. When the librarian has gone, he has to tell the player first.
class LighthouseKeeperShatteredShop : public ShatteredShopScene {
    COMPONENT(LighthouseKeeperShatteredShop, ShatteredShopScene)
public:
    std::string librarianDisappearedKey;
    /// Missing once she has gone.
    Ref<NPC> librarian;

    bool IsShopAvailable() override { return true; }
    std::string GetOfferKey() override;
    NextPoint GetNextPoint(const std::string& point) override;

private:
    bool HasToTellOfLibrarian();
};
