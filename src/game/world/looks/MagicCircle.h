#pragma once

#include "engine/maths/Color.h"
#include "game/core/entities/DynamicEntity.h"

class Animator;

/// The glowing circle below a spell. Its animation "end" removes it.
class MagicCircle : public DynamicEntity {
    COMPONENT(MagicCircle, DynamicEntity)
public:
    /// 0: until it is ended.
    float duration = 0;
    Ref<Animator> anim;
    Routine durationCoroutine;
    Ref<SpriteRenderer> spriteRenderer;

    void SetDuration(float aDuration);
    void SetColor(const Color& aColor);
    void TriggerEnd();
    void DestroySelf() { object->Destroy(); }
    Ref<SpriteRenderer> GetSpriteRenderer();

    void FirstFrame() override;

private:
    Ref<Animator> GetAnimator();
};
