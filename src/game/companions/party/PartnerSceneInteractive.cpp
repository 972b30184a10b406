/*
 * Hands its whole list to PartnerManager on each use and leaves the choice of scene there.
 */
#include "game/companions/party/PartnerSceneInteractive.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/party/PartnerScene.h"

void PartnerSceneInteractive::OnInteract() { PartnerManager::PlayBestPartnerScene(partnerScenes); }

REGISTER_COMPONENT(PartnerSceneInteractive, FIELDS(partnerScenes))
