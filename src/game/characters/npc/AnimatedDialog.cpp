/*
 * Connects a character's dialog to his animator and picture. FirstFrame looks both up, and the
 * getters look again on demand and keep what they find, so they also work before the first frame.
 * Triggers and states named in a dialog key, or given by a caller, then go to that animator.
 */
#include "game/characters/npc/AnimatedDialog.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/dialog/DialogManager.h"

void AnimatedDialog::FirstFrame() {
    Base::FirstFrame();
    const Ref<Object> sprite = GetChildByTag("MainSprite");
    // Without a picture the animator isn't looked up here either; GetNpcAnimator still finds one
    // on the character himself.
    if (!sprite) return;
    spriteRenderer = sprite->Get<SpriteRenderer>();
    anim = Get<Animator>();
    if (!anim) anim = sprite->Get<Animator>();
    // Many animators know only some of what characters do.
    if (anim) anim->logsMissing = false;
}

Ref<SpriteRenderer> AnimatedDialog::GetMainSpriteRenderer() {
    if (spriteRenderer) return spriteRenderer;
    const Ref<Object> sprite = GetChildByTag("MainSprite");
    if (sprite) spriteRenderer = sprite->Get<SpriteRenderer>();
    return spriteRenderer;
}

Ref<SpriteRendererModifyer> AnimatedDialog::GetMainSpriteModifyer() {
    // The call to GetMainSpriteRenderer also fills spriteRenderer, which the second half of the
    // line uses.
    if (!spriteRendererModifyer && GetMainSpriteRenderer()) spriteRendererModifyer = spriteRenderer->Get<SpriteRendererModifyer>();
    return spriteRendererModifyer;
}

Ref<Animator> AnimatedDialog::GetNpcAnimator() {
    // The character's own animator comes before the picture's. As long as neither exists, each
    // call searches again.
    if (anim) return anim;
    anim = Get<Animator>();
    const Ref<Object> sprite = GetChildByTag("MainSprite");
    if (!anim && sprite) anim = sprite->Get<Animator>();
    return anim;
}

void AnimatedDialog::SetAnimTrigger(const std::string& aTrigger) {
    if (const Ref<Animator> animator = GetNpcAnimator()) animator->SetTrigger(aTrigger);
}

void AnimatedDialog::SetAnimState(const std::string& aState) {
    if (const Ref<Animator> animator = GetNpcAnimator()) animator->CrossFade(aState);
}

void AnimatedDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    if (GetNpcAnimator()) {
        // The trigger is left with DialogManager, while ".animstate" below changes the state
        // directly through this character's animator.
        if (HasPart(aDialogKeyIndex, ".anim")) DialogManager::AddAnimationTrigger(GetPart(aDialogKeyIndex, ".anim"), this);
        AddEffect(aDialogKeyIndex, ".animstate", [this](const std::string& text) { GetNpcAnimator()->CrossFade(text); });
    }
    // Outside the test, so the base's effects also work for a character without an animator.
    Base::ProcessDialogEffects(aDialogKeyIndex);
}

REGISTER_COMPONENT(AnimatedDialog, FIELDS(startAnimStateName), OPERATIONS(SetAnimTrigger, SetAnimState))
