/*
 * Adds sounds, screen shakes and a kill count in the save to the attacks of its base class. The
 * shakes depend on one switch, while the step sound plays regardless of it. A kill passes through
 * CountKill the first time only, but goes on to the base each time.
 */
#include "game/enemies/creatures/SwordGolem.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/SaveManager.h"

void SwordGolem::OnNoticePlayer() {
    Base::OnNoticePlayer();
    AudioManager::PlaySound(activateSoundEffect);
}

void SwordGolem::TakeStep() {
    if (doShakeScreenEffects) SceneCamera::ShakeScreen(0.1f, 0.01f);
    AudioManager::PlaySound(stepSoundEffect, 0.5f);
}

bool SwordGolem::AttackHit() {
    // A blow that the base reports as missed shakes nothing.
    if (!Base::AttackHit()) return false;
    if (doShakeScreenEffects) SceneCamera::ShakeScreen(1, 1);
    return true;
}

void SwordGolem::Kill() {
    // It can be struck again while it falls.
    if (killOnce) CountKill();
    killOnce = false;
    Base::Kill();
}

void SwordGolem::CountKill() {
    const std::string own = Text::Trim(overrideKilledKey);
    // An override of two blanks is trimmed to nothing and so counts under the shared key.
    const std::string& key = own.empty() ? SWORD_GOLEMS_KILLED_KEY : own;
    // A negative number in the save counts as 0: a stored -1 becomes 1, a stored 4 becomes 5.
    SaveManager::SetInt(key, std::max(SaveManager::GetInt(key), 0) + 1);
}

REGISTER_COMPONENT(SwordGolem, FIELDS(activateSoundEffect, stepSoundEffect, overrideKilledKey, doShakeScreenEffects), OPERATIONS(TakeStep))
REGISTER_COMPONENT(SwordGolemAnimationTrigger)
