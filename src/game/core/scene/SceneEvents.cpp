/*
 * Gives the shared events of a scene their storage, so that those who raise them and those who
 * listen meet here without knowing each other.
 */
#include "game/core/scene/SceneEvents.h"

RunValue<Event<Ref<PlayerSlash>>> SceneEvents::playerSlashEvent;
RunValue<Event<>> SceneEvents::playerHitEvent;
RunValue<Event<>> SceneEvents::playerRollEvent;
RunValue<Event<>> SceneEvents::playerKilledEvent;
RunValue<Event<>> SceneEvents::enemyHitEvent;
RunValue<Event<>> SceneEvents::enemyAttackEvent;
RunValue<Event<>> SceneEvents::enemyKilledEvent;
RunValue<Event<>> SceneEvents::enemyTouchDamageEvent;
RunValue<Event<>> SceneEvents::areaChangeEvent;
RunValue<Event<>> SceneEvents::onScreenReorient;
