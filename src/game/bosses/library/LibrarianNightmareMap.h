#pragma once

#include "game/world/conditions/DisableContainer.h"

class Librarian;
class NpcScene;
class PickupItem;

/// The map of the woods lies here on the visit after one has asked her for it.
class LibrarianNightmareMap : public DisableContainer {
    COMPONENT(LibrarianNightmareMap, DisableContainer)
public:
    Ref<Librarian> librarian;
    Ref<PickupItem> item;
    /// She has a word on it.
    Ref<NpcScene> postGetScene;

    void FirstFrame() override;

private:
    bool IsLaidOut();
    void Take();
};
