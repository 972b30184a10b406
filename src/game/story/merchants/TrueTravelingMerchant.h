#pragma once

#include "game/characters/npc/NPCLookTarget.h"

class AudioClip;
class TravelingMerchantHouseScene;

/// The travelling merchant at home in his house, without his pack.
class TrueTravelingMerchant : public NPCLookTarget {
    COMPONENT(TrueTravelingMerchant, NPCLookTarget)
public:
    Ref<AudioClip> purchaseSound;
    Ref<TravelingMerchantHouseScene> houseScene;

    void PerformCustomAction(const std::string& anAction) override;
    void SayDialog(const std::string& shortDialogKey) override;
};
