#pragma once

#include "engine/core/Component.h"

/// Knows whether the player is inside the trigger area on its object, and tells others when he comes and goes.
class PlayerAreaCheck : public Component {
    COMPONENT(PlayerAreaCheck, Component)
public:
    bool playerInArea = false;
    bool playerHereSinceLastCheck = false;
    bool playerHereEver = false;
    int playerEnterCount = 0;
    Event<> playerEnterEvent;
    Event<> playerLeaveEvent;

    void OnPlayerEnter(const Listener<>& action) { playerEnterEvent.Add(action); }
    void OnPlayerLeave(const Listener<>& action) { playerLeaveEvent.Add(action); }
    void RemoveOnPlayerEnter(const KnownListener<>& action) { playerEnterEvent.Remove(action); }
    void RemoveOnPlayerLeave(const KnownListener<>& action) { playerLeaveEvent.Remove(action); }

    bool IsPlayerInArea() const { return playerInArea; }
    /// Looks at the player's place now, without waiting for the next physics step.
    bool IsPlayerInAreaImmediate() const;
    /// Asking takes the answer back until the player enters again.
    bool IsPlayerHereSinceLastCheck();
    bool IsPlayerHereEver() const { return playerHereEver; }
    int GetPlayerEnterCount() const { return playerEnterCount; }
    Ref<Collider> GetCollider() const;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
