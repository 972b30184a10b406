/*
 * Controls how the player looks: whether he and his shadow are drawn, which animation plays and
 * which palette he wears. The animation helpers do nothing without an animator, so callers needn't
 * check for one. The renderer is looked up on first use and kept, which lets the palette be set
 * before anything else has fetched it.
 */
#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/PlayerControl.h"
#include "game/world/looks/SwapSprites.h"
#include "game/world/things/PlayerAnimationInteraction.h"

Ref<SpriteRenderer> PlayerControl::GetRenderer() {
    if (!spriteRenderer) spriteRenderer = object->Child("Sprite")->Get<SpriteRenderer>();
    return spriteRenderer;
}

void PlayerControl::HidePlayer(bool enable) {
    Init();
    GetRenderer()->SetEnabled(!enable);
    HidePlayerShadow(enable);
    if (enable) HideSadMachine();
}

void PlayerControl::HidePlayerShadow(bool enable) {
    if (shadowRenderer) shadowRenderer->SetEnabled(!enable);
}

// Animations

void PlayerControl::TriggerPlayerAnimation(const std::string& trigger) {
    if (anim) anim->SetTrigger(trigger);
}

void PlayerControl::ResetAnimationTrigger(const std::string& trigger) {
    if (anim) anim->ResetTrigger(trigger);
}

void PlayerControl::SetPlayerAnimState(const std::string& state) {
    if (anim) anim->CrossFade(state);
}

void PlayerControl::SetHeartAbsorb(bool enable) {
    Face({0, -1});
    if (anim) anim->SetBool("absorb", enable);
    // The bool is set both ways, while the trigger is fired just on entering.
    if (enable) TriggerPlayerAnimation("absorbTrigger");
}

void PlayerControl::EndInterationAnimation() {
    // The interaction is told to end just if it was engaged, but it is forgotten either way.
    if (animationInteraction && animationInteractionEngaged) animationInteraction->EndAnimation();
    animationInteraction = nullptr;
    animationInteractionEngaged = false;
}

// Palette

void PlayerControl::SetSpritePallette(Ref<SwapSprites> aPalette, int index) {
    // The old swap component goes first, or two would compete for the same renderer.
    ClearSpritePallette();
    swapSprites = GetRenderer()->object->Add<SwapSprites>();
    swapSprites->LoadPallette(aPalette, index);
}

void PlayerControl::ClearSpritePallette() {
    if (swapSprites) swapSprites->Destroy();
}
