#pragma once

#include "game/characters/scenes/NpcOptionPool.h"

class Item;

/// What one may ask her when nothing is left to fight about: at most five things, the newest first.
class LibrarianQuestionPool : public NpcOptionPool {
    COMPONENT(LibrarianQuestionPool, NpcOptionPool)
public:
    /// Who owns it may ask what it shows.
    Ref<Item> sadMachineMap;

    std::string GetOptionPoolDialog() override { return "generalQuestionPool.1"; }
    std::vector<OptionPoolChoice> DetermineOptionPool(Ref<OptionPoolDialog> character) override;
};
