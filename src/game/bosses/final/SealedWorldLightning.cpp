/*
 * Drives the sky's exposure and one light's strength through timed flashes. The static functions
 * pass their calls on to the instance in me, and do nothing before FirstFrame has set it.
 * FlashInTurn only sets lightningFlash and the two goals and waits; Frame does the visible work,
 * easing both values to the goals while the flag is set and to their defaults otherwise.
 * FlashNowAndThen starts such sequences at random intervals.
 */
#include "game/bosses/final/SealedWorldLightning.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Material.h"
#include "engine/maths/Maths.h"
#include "game/core/tools/RandomTools.h"

static constexpr const char* Exposure = "_Exposure";

void SealedWorldLightning::FirstFrame() {
    me = this;
    // Read before Frame first changes the strength, so that there is a value to go back to.
    if (light1) light1DefaultIntensity = light1->strength;
}

void SealedWorldLightning::LightningFlashIntro() {
    if (me) me->SystemLightningFlashIntro();
}
void SealedWorldLightning::LightningFlashRandom() {
    if (me) me->SystemLightningFlashRandom();
}
void SealedWorldLightning::LightningFlash(std::vector<LightningFlashToken> tokens) {
    if (me) me->SystemLightningFlash(std::move(tokens));
}
void SealedWorldLightning::StartRandomLightning() {
    if (me) me->SystemStartRandomLightning();
}
void SealedWorldLightning::StopRandomLightning() {
    if (me) me->SystemStopRandomLightning();
}

// Flashes

Routine SealedWorldLightning::FlashInTurn(std::vector<LightningFlashToken> tokens) {
    // Stays set through the pauses between flashes, so SystemLightningFlash turns others down
    // until the last cooldown is over.
    lightningSequence = true;
    // The tokens are held by value because the routine outlives the call that started it; a
    // reference could dangle after the first wait.
    for (const LightningFlashToken& each : tokens) {
        lightningFlash = true;
        // With the default limits, an intensity of 0.5 gives the sky 0.925 and the light 0.825 *
        // 0.71, about 0.586.
        currentFlashSkyboxExposure = BlendUnclamped(skyboxLightningExposureMin, skyboxLightningExposureMax, each.intensity);
        currentFlashLight1Intensity = BlendUnclamped(light1IntensityMin, light1IntensityMax, each.intensity) * 0.71f;
        co_await Seconds(each.duration);
        lightningFlash = false;
        co_await Seconds(each.cooldown);
    }
    lightningSequence = false;
}

// Each entry is intensity, duration and cooldown; the three together take about a second.
void SealedWorldLightning::SystemLightningFlashIntro() { FlashInTurn({{0.5f, 0.1f, 0.075f}, {0.85f, 0.4f, 0.2f}, {0.1f, 0.25f, 0}}); }

void SealedWorldLightning::SystemLightningFlash(std::vector<LightningFlashToken> tokens) {
    if (!lightningSequence) FlashInTurn(std::move(tokens));
}

void SealedWorldLightning::SystemLightningFlashRandom() {
    std::vector<LightningFlashToken> tokens(static_cast<size_t>(RandomTools::RandomIntInclusive(1, 3)));
    for (LightningFlashToken& each : tokens) {
        each.intensity = RandomTools::RandomFloat(0.25f, 1);
        each.duration = RandomTools::RandomFloat(0.1f, 0.75f);
        each.cooldown = RandomTools::RandomFloat(0.1f, 0.75f);
    }
    // Sequences that overlap share one flag and one pair of goals, so whichever wrote last counts.
    FlashInTurn(std::move(tokens));
}

void SealedWorldLightning::SystemStartRandomLightning() {
    playRandomLightning = true;
    randomLightningCoroutine = FlashNowAndThen();
}

Routine SealedWorldLightning::FlashNowAndThen() {
    while (playRandomLightning) {
        // The wait comes first, so nothing flashes at the start. It doesn't include the flashes
        // themselves: three of them can take up to 4.5 seconds, longer than the shortest wait of
        // 2.
        co_await Seconds(RandomTools::RandomFloat(2, 15));
        SystemLightningFlashRandom();
    }
}

void SealedWorldLightning::SystemStopRandomLightning() {
    playRandomLightning = false;
    // The flag is tested only before each wait, so by itself it would let one more sequence begin.
    randomLightningCoroutine.Stop();
}

// How bright it is

void SealedWorldLightning::Frame() {
    const float step = Clock::FrameTime();
    constexpr float TopSpeed = 100;
    if (skybox) {
        float& exposure = skybox->numbers[Exposure];
        const float wanted = lightningFlash ? currentFlashSkyboxExposure : skyboxDefaultExposure;
        // The velocity is kept from frame to frame, so a flash that ends halfway turns back
        // smoothly.
        exposure = Smooth(exposure, wanted, skyboxExposureVelocity, smooth, TopSpeed, step);
    }
    if (light1) {
        const float wanted = lightningFlash ? currentFlashLight1Intensity : light1DefaultIntensity;
        light1->strength = Smooth(light1->strength, wanted, light1IntensityVelocity, smooth, TopSpeed, step);
    }
}

void SealedWorldLightning::Disabled() {
    // Frame no longer eases anything back once this is disabled, so the defaults are set at once;
    // the sky would otherwise stay as bright as the flash left it.
    lightningSequence = lightningFlash = false;
    if (skybox) skybox->numbers[Exposure] = skyboxDefaultExposure;
    if (light1) light1->strength = light1DefaultIntensity;
}

REGISTER_COMPONENT(SealedWorldLightning,
                   FIELDS(skybox, skyboxDefaultExposure, skyboxLightningExposureMin, skyboxLightningExposureMax, light1, light1DefaultIntensity,
                          light1IntensityMin, light1IntensityMax, smooth),
                   OPERATIONS(SystemLightningFlashIntro, SystemLightningFlashRandom, SystemStartRandomLightning, SystemStopRandomLightning))
