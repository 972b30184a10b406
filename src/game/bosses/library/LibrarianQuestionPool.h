#pragma once

#include "game/characters/scenes/NpcOptionPool.h"

class Item;

/// What the player may ask the librarian once her fight is over: at most five things, the newest first.
class LibrarianQuestionPool : public NpcOptionPool {
    COMPONENT(LibrarianQuestionPool, NpcOptionPool)
public:
    /// Whoever owns this map may ask what it shows.
    Ref<Item> sadMachineMap;

    std::string GetOptionPoolDialog() override { return "generalQuestionPool.1"; }
    std::vector<OptionPoolChoice> DetermineOptionPool(Ref<OptionPoolDialog> character) override;
};
