/*
 * Crush plans one sweep to the left, Frame carries it out, and after a pause the crusher draws
 * back and destroys its object. The flags crushing and retracting say which part is running.
 */
#include "game/bosses/machine/BunCrusher.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/bosses/machine/SadMachineBossScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

/// One sweep across the screen takes a sixth of a second.
static constexpr float SweepsPerSecond = 6;

void BunCrusher::Crush(Ref<SadMachineBossScene> aScene) {
    if (!std::exchange(crushOnce, false)) return;
    scene = aScene;
    // One unit beyond the left edge of a screen centred on the player: at 20, with a width of 30,
    // that is 4.
    endPosition = ScenePlayer::player->Position().x - SceneCamera::GetRealWorldScreenWidth() * 0.5f - 1;
    startPosition = crusherEndPoint->Position();
    // From 34 to 4 this gives 180 units a second, so the sweep takes a sixth of a second whatever
    // the width.
    crushSpeed = (startPosition.x - endPosition) * SweepsPerSecond;
    crushing = true;
}

void BunCrusher::Frame() {
    if (crushing) Sweep();
    if (retracting) Retract();
}

void BunCrusher::Sweep() {
    const Vector3 place = crusherTransform->Position();
    crusherTransform->SetPosition(Vector3(place.x - crushSpeed * Clock::FrameTime(), place.y));
    const float front = crusherEndPoint->Position().x;
    // Asks whether the front has passed the bun, since at this speed it can leap over the exact
    // spot between two frames. The flag lets the hit count once.
    if (front < bunPosition->Position().x && std::exchange(hitBunOnce, false)) {
        scene->OnBunHit();
        SceneCamera::ShakeScreen(1, 1);
        AudioManager::PlaySound(contactSound);
    }
    if (front >= endPosition) return;
    crushing = false;
    WaitToRetract();
}

Routine BunCrusher::WaitToRetract() {
    co_await Seconds(1.5f);
    retracting = true;
}

void BunCrusher::Retract() {
    crusherTransform->SetPosition(Smooth(crusherTransform->Position(), startPosition, retractRefSpeed, 4, 50, Clock::FrameTime()));
    if (crusherEndPoint->Position().x > startPosition.x - 0.25f) object->Destroy();
}

REGISTER_COMPONENT(BunCrusher, FIELDS(bunPosition, crusherTransform, crusherEndPoint, contactSound))
