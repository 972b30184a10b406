/*
 * Pushes a wall leftwards with a force in each physics step, harder once it is awake, and shakes
 * the screen as long as it has a target. When its position enters the end area, falling takes the
 * place of the drift for good, until the wall is out of the camera's view and is destroyed.
 */
#include "game/enemies/creatures/SurrealCryptKeepr.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"

void SurrealCryptKeepr::FirstFrame() {
    Base::FirstFrame();
    particles = object->GetBelow<ParticleSystem>();
    // The crypt keeper is on the screen when it notices the player, whatever the screen's shape.
    noticeRange = SceneCamera::GetRealWorldScreenWidth() / 2.2f - 3;
    // Builds on the range just set: a screen 22 units wide gives 22 / 2.2 - 3 = 7 for noticing and
    // 7 + 15 = 22 for forgetting.
    forgetRange = noticeRange + 15;
}

void SurrealCryptKeepr::Wake() {
    // With a target already set, a further call changes nothing.
    if (!target) NoticeSuccessful();
}

void SurrealCryptKeepr::OnNoticePlayer() {
    isAwake = true;
    if (anim) anim->SetTrigger("notice");
    AudioManager::PlaySound(noticeSound);
}

void SurrealCryptKeepr::OnDealDamage() {
    // It runs over whom it has hit. Otherwise it would crush him at the end of its street.
    Get<Collider>()->isTrigger = true;
}

void SurrealCryptKeepr::PhysicsStep() {
    if (target) SceneCamera::VibrateScreen(shakeAmount);
    // Nothing here clears the flag again, so leaving the area doesn't stop the fall.
    if (endTriggerArea && endTriggerArea->Contains(Position())) isFalling = true;
    // With a frame time of 0.02 the default push is 0.2 * 0.02 * 100 = 0.4, and 4 * 0.02 * 100 = 8
    // once awake.
    if (isFalling) Fall();
    else if (myBody) myBody->AddForce({-(isAwake ? aggroSpeed : normalSpeed) * Clock::FrameTime() * 100, 0});
}

void SurrealCryptKeepr::Fall() {
    if (myBody) myBody->AddForce({0, -40});
    const auto isSeen = [this](float height) { return SceneCamera::IsPointInCamera(Position() + Vector3(1.5f, height)); };
    // Both points, 1.5 to the right and at heights 0 and 3.5, must be out of view, or the wall
    // would disappear while a part of it still shows.
    if (!isSeen(0) && !isSeen(3.5f)) Vanish();
}

void SurrealCryptKeepr::Vanish() {
    if (particles) {
        // Must come before the object is destroyed, as the particles would go with it if they were
        // still its children.
        particles->object->SetParent(object->Parent());
        particles->Stop();
    }
    object->Destroy();
}

REGISTER_COMPONENT(SurrealCryptKeepr, FIELDS(normalSpeed, aggroSpeed, shakeAmount, noticeSound, endTriggerArea), OPERATIONS(Wake))
