#pragma once

#include "game/world/conditions/DisableContainer.h"

class Librarian;
class NpcScene;
class PickupItem;

/// The map of the nightmare woods. It lies in the library on the visit after the player has asked the librarian for it.
class LibrarianNightmareMap : public DisableContainer {
    COMPONENT(LibrarianNightmareMap, DisableContainer)
public:
    Ref<Librarian> librarian;
    Ref<PickupItem> item;
    /// What the librarian says when the player has taken it.
    Ref<NpcScene> postGetScene;

    void FirstFrame() override;

private:
    bool IsLaidOut();
    void Take();
};
