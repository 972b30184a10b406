#pragma once

#include "game/characters/npc/Interactive.h"

class PartnerScene;

/// Something that the companions have an opinion on, when the player uses it.
class PartnerSceneInteractive : public Interactive {
    COMPONENT(PartnerSceneInteractive, Interactive)
public:
    std::vector<Ref<PartnerScene>> partnerScenes;

    void OnInteract() override;
};
