#pragma once

#include "game/characters/npc/Interactive.h"

class AudioClip;

/// Tells others when the player has used its object.
class PlayerInteractCheck : public Interactive {
    COMPONENT(PlayerInteractCheck, Interactive)
public:
    Ref<AudioClip> interactSound;
    Event<> playerInteractEvent;

    void OnPlayerInteract(const Listener<>& action) { playerInteractEvent.Add(action); }

    void OnInteract() override;
    void AuthoringDefaults() override;
};
