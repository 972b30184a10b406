/*
 * Ends the nightmare when HandsConnect is called: colours, scenery and music stop, and the player
 * wakes after a delay. Only the first call has an effect. The waking sits on a timer, so the last
 * picture stands frozen for wakeDelay seconds.
 */
#include "game/story/nightmares/NightmareFlashback1Hands.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/TileMap.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/ColorCurveSequenceOverTime.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/world/scenery/LoopingPan.h"

void NightmareFlashback1Hands::HandsConnect() {
    if (!std::exchange(once, false)) return;
    // The sequence is stopped first, so that it doesn't go on changing colours over the end curve.
    if (colorCurveSequence) colorCurveSequence->StopColorSequence();
    if (bodyAnimator) bodyAnimator->CrossFade("End");
    if (endColorCurve) ScreenEffects::ChangeColorImmediate(endColorCurve, 1);
    AudioManager::PlayRiff(clickSound, 1);
    After(wakeDelay, [] { NightmareController::WakeFromNightmare(); });
    FreezeScene();
    AudioManager::StopMusic();
    AudioManager::PlayAmbience(nullptr);
    HapticsController::PerformHaptic(1.5f);
}

// Panning parts are destroyed and can't start again, while tile maps and animators stay and hold
// their picture at a rate of 0. Empty entries are skipped.
void NightmareFlashback1Hands::FreezeScene() {
    for (const Ref<LoopingPan>& each : destroyBehaviors) {
        if (each) each->Destroy();
    }
    for (const Ref<TileMap>& each : tilesets) {
        if (each) each->animationRate = 0;
    }
    for (const Ref<Animator>& each : animators) {
        if (each) each->speed = 0;
    }
}

REGISTER_COMPONENT(NightmareFlashback1Hands,
                   FIELDS(colorCurveSequence, bodyAnimator, destroyBehaviors, endColorCurve, wakeDelay, clickSound, tilesets, animators),
                   OPERATIONS(HandsConnect))
