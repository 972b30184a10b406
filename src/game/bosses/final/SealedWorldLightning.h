#pragma once

#include <vector>

#include "engine/core/Component.h"

class Light;
class Material;

/// Lights up the sealed world's sky, and all that stands before it, in short flashes.
class SealedWorldLightning : public Component {
    COMPONENT(SealedWorldLightning, Component)
public:
    struct LightningFlashToken {
        /// 0 to 1.
        float intensity = 0.5f;
        /// Seconds lit, and dark after that.
        float duration = 1;
        float cooldown = 0.25f;
    };

    /// The one in the present scene.
    static inline Ref<SealedWorldLightning> me;

    /// The sky, whose "_Exposure" flashes.
    Ref<Material> skybox;
    float skyboxDefaultExposure = 0.77f;
    float skyboxLightningExposureMin = 0.85f;
    float skyboxLightningExposureMax = 1;
    Ref<Light> light1;
    /// Taken from the light, if there is one.
    float light1DefaultIntensity = 0.5f;
    float light1IntensityMin = 0.65f;
    float light1IntensityMax = 1;
    bool lightningSequence = false;
    bool lightningFlash = false;
    // What the sky and the light are on their way to while it flashes.
    float currentFlashSkyboxExposure = 0;
    float currentFlashLight1Intensity = 0;
    float skyboxExposureVelocity = 0;
    float light1IntensityVelocity = 0;
    float smooth = 0.25f;
    bool playRandomLightning = false;
    Routine randomLightningCoroutine;

    /// Three flashes with which the last fight begins.
    static void LightningFlashIntro();
    /// One to three flashes by chance, even while others are on.
    static void LightningFlashRandom();
    /// Flashes one after the other; nothing while others are on.
    static void LightningFlash(std::vector<LightningFlashToken> tokens);
    /// Flashes now and then, until it is stopped.
    static void StartRandomLightning();
    static void StopRandomLightning();

    void SystemLightningFlashIntro();
    void SystemLightningFlashRandom();
    void SystemLightningFlash(std::vector<LightningFlashToken> tokens);
    void SystemStartRandomLightning();
    void SystemStopRandomLightning();

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    Routine FlashInTurn(std::vector<LightningFlashToken> tokens);
    Routine FlashNowAndThen();
    void Shine(float exposure, float intensity);
};
