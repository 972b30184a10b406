/*
 * Lowers an object in steps that grow by a factor each frame, then puts what stays in the ground
 * in its place. FirstFrame must run before Frame, because it fixes the landing point while
 * fallDistance is still whole; Frame then uses fallDistance up as the way that is left.
 */
#include "game/bosses/lesser/MaskBossFallingSpear.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"

void MaskBossFallingSpear::FirstFrame() { finalPos = Position() - Vector3(0, fallDistance); }

void MaskBossFallingSpear::Frame() {
    // A step for each frame, but none while time stands still.
    if (Clock::FrameTime() <= 0) return;
    const float step = fallStartingSpeed;
    fallDistance -= step;
    // With the defaults the steps are 0.1, 0.11, 0.121 and so on, and the eighth lands.
    fallStartingSpeed = std::min(step * fallSpeed, fallMaxVelocity);
    if (fallDistance <= 0) Land();
    else SetPosition(Position() - Vector3(0, step));
}

void MaskBossFallingSpear::Land() {
    SetPosition(finalPos);
    if (landPoof) Instantiate(landPoof, finalPos + landPoofOffset);
    if (landPrefab) Instantiate(landPrefab, finalPos + landPrefabOffset);
    AudioManager::PlaySound(landSoundEffect);
    SceneCamera::ShakeScreen(1.8f, 0.5f);
    object->Destroy();
}

REGISTER_COMPONENT(MaskBossFallingSpear,
                   FIELDS(fallDistance, fallStartingSpeed, fallSpeed, fallMaxVelocity, landPrefab, landPrefabOffset, landPoof, landPoofOffset, landSoundEffect))
