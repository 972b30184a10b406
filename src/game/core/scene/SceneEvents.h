#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/core/StartValues.h"

class PlayerSlash;

/// The events of a scene that many classes listen to: blows, deaths, a turned screen. Listeners whose owner is gone are dropped, so nobody has to take his
/// back.
class SceneEvents {
public:
    static RunValue<Event<Ref<PlayerSlash>>> playerSlashEvent;
    static RunValue<Event<>> playerHitEvent;
    static RunValue<Event<>> playerRollEvent;
    static RunValue<Event<>> playerKilledEvent;
    static RunValue<Event<>> enemyHitEvent;
    static RunValue<Event<>> enemyAttackEvent;
    /// Comes a physics step after the death: the enemy is gone by then.
    static RunValue<Event<>> enemyKilledEvent;
    static RunValue<Event<>> enemyTouchDamageEvent;
    static RunValue<Event<>> areaChangeEvent;
    static RunValue<Event<>> onScreenReorient;

    static void AddScreenReorientListener(const Listener<>& anAction) { onScreenReorient.Add(anAction); }
    static void RemoveScreenReorientListener(const KnownListener<>& anAction) { onScreenReorient.Remove(anAction); }
};
