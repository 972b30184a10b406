/*
 * Switches a portal's effects on and off together. Open sets the flag, flashes the screen, speeds
 * up the tile maps, shakes the camera once and plays two sounds. The lasting shake is started
 * separately by BeginScreenShake and runs as a routine while the flag is set. Close ends that
 * routine and puts back colour and tile speed.
 */
#include "game/world/scenery/MagicPortal.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/TileMap.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"

void MagicPortal::Open() {
    portalOpen = true;
    ScreenFlash();
    SetTilemapFastSpeed();
    SceneCamera::ShakeScreen(1, 0.8f);
    AudioManager::PlaySound(portalShakeSound);
    AudioManager::PlaySound(portalOpenSound);
}

void MagicPortal::Close() {
    portalOpen = false;
    shaking.Stop();
    ScreenEffects::ChangeColor(noColorCurve, 1, 0.1f);
    SetTilemapNormalSpeed();
}

void MagicPortal::Disabled() {
    // Without this, the screen colour and the fast tiles would outlast a portal that is disabled
    // while open.
    if (portalOpen) Close();
}

void MagicPortal::ScreenFlash() {
    ScreenEffects::FlashScreen();
    if (!colorCurves.empty()) ScreenEffects::ChangeColor(colorCurves[0], 1, 0.2f);
}

// An index outside the list throws, here and in PlaySound.
void MagicPortal::SetColorCurve(int aCurve) { ScreenEffects::ChangeColor(colorCurves.at(static_cast<size_t>(aCurve)), 1, 2); }
void MagicPortal::PlaySound(int soundIndex) { AudioManager::PlaySound(sounds.at(static_cast<size_t>(soundIndex))); }

void MagicPortal::BeginScreenShake() {
    if (!ShakesHandsAllTheWhile()) HapticsController::PerformCustomHaptic(0.2f, 3, 0.2f);
    // Ends an earlier routine first, so that two don't shake at once.
    shaking.Stop();
    shaking = Shake();
}

Routine MagicPortal::Shake() {
    // Called before Open, the routine would end at once.
    while (portalOpen) {
        SceneCamera::ShakeScreen(0.3f, 0.1f, ShakesHandsAllTheWhile());
        co_await Seconds(0.1f);
    }
}

void MagicPortal::SetTilemapSpeed(float speed) {
    for (const Ref<TileMap>& each : tilemapsToSpeedUp) {
        if (each) each->animationRate = speed;
    }
}

REGISTER_COMPONENT(MagicPortal, FIELDS(tilemapsToSpeedUp, tilemapFastSpeed, colorCurves, noColorCurve, portalOpenSound, portalShakeSound, sounds),
                   OPERATIONS(ScreenFlash, BeginScreenShake, SetColorCurve, PlaySound))
