#pragma once

#include "game/world/conditions/DespawnIf.h"

class PersistentDialog;

/// The condition is that the player has spoken with a character not long ago.
class DespawnIfSpokeRecently : public DespawnIf {
    COMPONENT(DespawnIfSpokeRecently, DespawnIf)
public:
    Ref<PersistentDialog> npcObject;
    /// So many time periods are long ago.
    int timeGreaterThan = 1;

    bool IsTrue() override;
};
