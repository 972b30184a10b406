#include "game/companions/party/PartnerSceneInteractive.h"

#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"
#include "game/companions/party/PartnerScene.h"

void PartnerSceneInteractive::OnInteract() { PartnerManager::PlayBestPartnerScene(partnerScenes); }

REGISTER_COMPONENT(PartnerSceneInteractive, FIELDS(partnerScenes))
