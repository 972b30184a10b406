#pragma once

#include "game/world/conditions/DespawnIf.h"

class PersistentDialog;

/// Destroys its object's children at the start if the player has spoken with a character not long ago.
class DespawnIfSpokeRecently : public DespawnIf {
    COMPONENT(DespawnIfSpokeRecently, DespawnIf)
public:
    Ref<PersistentDialog> npcObject;
    /// After so many time periods the talk is long ago.
    int timeGreaterThan = 1;

    bool ShouldDespawn() override;
};
