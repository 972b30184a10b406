/*
 * Registers PartnerScene, whose PlaySceneIfAble does nothing unless a subclass overrides it.
 */
#include "game/characters/PartnerScene.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(PartnerScene)
