/*
 * Drops the player from a ledge to a landing point below. JumpDown saves his drag and sprite
 * layer, makes his collider a trigger and gives him gravity with a small push upwards.
 * UpdateJumpDown then adjusts sound, shadow and sprite order from his distances until he reaches
 * the landing height, and Land puts back what was changed. A quick jump leaves out the exact
 * camera follow, the falling sound, the screen shake and the landing sound.
 */
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Instantiate.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"

/// Above everything that he falls past.
static constexpr const char* JumpLayer = "UpperLevel";

void PlayerControl::SetJumpDownParallax(Ref<Object> aObject) {
    jumpDownParallax = aObject;
    // The parent is remembered now because JumpDown hangs the object on the player, and Land has
    // to return it.
    jumpDownParallaxParent = aObject ? aObject->Parent() : nullptr;
}

void PlayerControl::JumpDown(Ref<Object> endPosition, bool quick) {
    if (jumpingDown) return;
    quickJumpDown = quick;
    jumpDownStopPosition = endPosition;
    jumpDownStartPosition = Position();
    jumpDownTotalDistance = Distance(jumpDownStartPosition, endPosition->Position());
    if (!quick) FollowExactly(true);

    StopDodgeRoll();
    // As a trigger he passes through the colliders between the ledge and the ground.
    Get<Collider>()->isTrigger = true;
    WearJumpLayer();

    myBody->gravityScale = 3;
    prejumpDrag = myBody->drag;
    myBody->drag = 0.5f;
    // Earlier movement is wiped out so that it doesn't add to the push that follows.
    myBody->velocity = {};
    myBody->AddForce({0, quick ? 30.0f : 50.0f});

    AudioManager::PlaySound(jumpDownSound);
    if (!quick && jumpDownFallingSound) {
        fallAudioSource = endPosition->Add<AudioSource>();
        fallAudioSource->clip = jumpDownFallingSound;
        fallAudioSource->loop = true;
        fallAudioSource->volume = 0;
        fallAudioSource->Play();
    }
    jumpingDown = true;
    if (playerScript) playerScript->disableKnockBack = true;
    if (anim) anim->SetBool("jumpDown", true);
    if (jumpDownParallax) {
        jumpDownParallax->SetParent(object);
        jumpDownParallax->SetLocalPosition({});
    }
    PartnerManager::HandlePlayerJumpDown(Position(), quick);
    jumpDownStartEvent.Raise();
}

void PlayerControl::WearJumpLayer() {
    const std::string layer = spriteRenderer->sortingLayer.GetName();
    // If he already wears the jump layer, saving it would make Land leave him on it.
    if (layer == JumpLayer) return;
    currentSpriteLayer = layer;
    spriteRenderer->sortingLayer = JumpLayer;
}

void PlayerControl::UpdateJumpDown() {
    if (!jumpingDown) return;
    // The landing point may be gone with its part of the scene.
    if (!jumpDownStopPosition || Position().y <= jumpDownStopPosition->Position().y) return Land();

    if (anim) anim->SetFloat("y", myBody->velocity.y);
    if (fallAudioSource) {
        const float fallen = Distance(Position(), jumpDownStartPosition);
        // Silent for the first fallSoundDistance, then louder. With 2 for that, a total of 10 and
        // 7 fallen, the volume is (7 - 2) / 10 = 0.5.
        fallAudioSource->volume = Clamp01((fallen - fallSoundDistance) / jumpDownTotalDistance);
    }
    SetJumpHeight(Distance(Position(), jumpDownStopPosition->Position()));
}

void PlayerControl::SetJumpHeight(float height) {
    // The shadow is lowered by the height that remains, so it stays near the landing point while
    // he comes down to it. At height 0 it is back at its usual offset.
    if (shadowObject) shadowObject->SetLocalPosition({0, originalShadwOffset - height, 0});
    if (spriteModifyer) spriteModifyer->orderModifyer = originalSpriteModifyerValue - height;
}

void PlayerControl::Land() {
    FollowExactly(false);
    SetJumpHeight(0);
    // A frame's step may carry him below the mark, so his height is set exactly. If the landing
    // point is gone, he stays at the height he has reached.
    if (jumpDownStopPosition) SetPosition(Vector3(Position().x, jumpDownStopPosition->Position().y, Position().z));
    Get<Collider>()->isTrigger = false;
    spriteRenderer->sortingLayer = currentSpriteLayer;
    myBody->velocity = {};
    myBody->gravityScale = 0;
    myBody->drag = prejumpDrag;

    if (!quickJumpDown) {
        SceneCamera::ShakeScreen(2.5f, 0.8f);
        AudioManager::PlaySound(jumpDownLandSound);
    }
    if (fallAudioSource) fallAudioSource->Destroy();
    if (jumpDownLandingEffect) Instantiate(jumpDownLandingEffect, Position());

    // Lowered before jumpDownEndEvent is raised, so a listener may call JumpDown again at once.
    jumpingDown = false;
    if (playerScript) playerScript->disableKnockBack = false;
    if (anim) anim->SetBool("jumpDown", false);
    if (quickJumpDown) SetPlayerAnimState("LandQuick");
    // This must precede the next call, which clears the remembered parent.
    if (jumpDownParallax) jumpDownParallax->SetParent(jumpDownParallaxParent);
    SetJumpDownParallax(nullptr);
    PartnerManager::HandlePlayerLand(Position());
    jumpDownEndEvent.Raise();
}

void PlayerControl::FollowExactly(bool enable) {
    if (SceneCamera::mainCameraFollowPlayer) SceneCamera::mainCameraFollowPlayer->absoluteFollow = enable;
}
