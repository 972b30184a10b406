#pragma once

#include "game/characters/npc/IInitialAnimStateController.h"
#include "game/characters/npc/PersistentDialog.h"

class Animator;
class SpriteRenderer;
class SpriteRendererModifyer;

/// A character who moves while he talks. His picture is the child with the tag "MainSprite".
class AnimatedDialog : public PersistentDialog, public IInitialAnimStateController {
    COMPONENT(AnimatedDialog, PersistentDialog)
public:
    Ref<Animator> anim;
    Ref<SpriteRenderer> spriteRenderer;
    Ref<SpriteRendererModifyer> spriteRendererModifyer;
    std::string startAnimStateName;

    virtual Ref<SpriteRenderer> GetMainSpriteRenderer();
    virtual Ref<SpriteRendererModifyer> GetMainSpriteModifyer();
    /// The animator on the character himself or on his picture.
    virtual Ref<Animator> GetNpcAnimator();
    virtual void SetAnimTrigger(const std::string& aTrigger);
    /// Puts the animator into a state at once.
    virtual void SetAnimState(const std::string& aState);
    std::string GetInitialAnimState() override { return startAnimStateName; }

    void FirstFrame() override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
};
