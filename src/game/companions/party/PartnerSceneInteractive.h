#pragma once

#include "game/characters/npc/Interactive.h"

class PartnerScene;

/// When the player uses it, his companions comment on it: `partnerScenes`.
class PartnerSceneInteractive : public Interactive {
    COMPONENT(PartnerSceneInteractive, Interactive)
public:
    std::vector<Ref<PartnerScene>> partnerScenes;

    void OnInteract() override;
};
