#pragma once

#include "game/core/entities/ObjectDistanceLogic.h"

class Mixer;

/// Lets the music fade as the player walks away from its object, or towards it.
class SetMusicVolumeByPlayerDistance : public ObjectDistanceLogic {
    COMPONENT(SetMusicVolumeByPlayerDistance, ObjectDistanceLogic)
public:
    float maxDb = 0;
    float minDb = -80;
    bool closerIsLouder = true;
    std::string volumeParameter = "MusicVol";
    /// The volume to which the music returns when this is disabled.
    float originalValue = 0;
    Ref<Mixer> mixer;

    void Enabled() override;
    void FirstFrame() override;
    void Disabled() override;

protected:
    void DoDistanceLogic(float percentDistance) override;
};
