#pragma once

#include "engine/maths/Color.h"
#include "game/core/entities/DynamicEntity.h"

class Animator;

/// The glowing circle below somebody who casts a spell. TriggerEnd plays its animation "end", which removes it.
class MagicCircle : public DynamicEntity {
    COMPONENT(MagicCircle, DynamicEntity)
public:
    /// Seconds until it ends by itself. 0: it waits for TriggerEnd.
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
