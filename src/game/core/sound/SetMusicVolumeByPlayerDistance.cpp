/*
 * Remembers a mixer parameter when enabled, overwrites it by distance, and puts the remembered
 * value back when disabled. While there is no mixer, these steps do nothing.
 */
#include "game/core/sound/SetMusicVolumeByPlayerDistance.h"

#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void SetMusicVolumeByPlayerDistance::Enabled() {
    mixer = AudioManager::GetAudioMixer();
    if (mixer) mixer->GetParameter(volumeParameter, originalValue);
}

void SetMusicVolumeByPlayerDistance::FirstFrame() {
    Base::FirstFrame();
    // The audio manager may have come after it.
    if (!mixer) Enabled();
}

void SetMusicVolumeByPlayerDistance::DoDistanceLogic(float percentDistance) {
    const float loudness = std::clamp(closerIsLouder ? percentDistance : 1 - percentDistance, 0.f, 1.f);
    // The clamp keeps the result between the two limits: from -80 to 0 dB, a loudness of 0.25
    // gives -60 dB.
    if (mixer) mixer->SetParameter(volumeParameter, minDb + loudness * (maxDb - minDb));
}

void SetMusicVolumeByPlayerDistance::Disabled() {
    if (mixer) mixer->SetParameter(volumeParameter, originalValue);
}

REGISTER_COMPONENT(SetMusicVolumeByPlayerDistance, FIELDS(maxDb, minDb, closerIsLouder, volumeParameter))
