#pragma once

#include "game/story/town/ShatteredShopScene.h"

class NPC;

/// Gramps improves things without an island to improve them for. When the librarian goes he has to tell somebody.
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
