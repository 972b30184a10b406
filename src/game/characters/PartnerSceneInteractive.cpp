/*
 * On interaction, hands its partnerScenes to PartnerManager, which picks the one to play.
 */
#include "game/characters/PartnerSceneInteractive.h"

#include "engine/data/Register.h"
#include "game/characters/PartnerManager.h"
#include "game/characters/PartnerScene.h"

void PartnerSceneInteractive::OnInteract() { PartnerManager::PlayBestPartnerScene(partnerScenes); }

REGISTER_COMPONENT(PartnerSceneInteractive, FIELDS(partnerScenes))
