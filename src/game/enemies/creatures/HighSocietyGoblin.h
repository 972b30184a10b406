#pragma once

#include "game/core/entities/StaticEntity.h"

class AudioClip;
class NPCExpressionController;

/// A goblin of good manners, which doesn't fight: it turns its head to the player when he comes near, and lifts its hat.
class HighSocietyGoblin : public StaticEntity {
    COMPONENT(HighSocietyGoblin, StaticEntity)
public:
    Ref<NPCExpressionController> expressionController;
    Ref<SpriteRenderer> headRenderer;
    /// The head's picture, shown again when the player leaves.
    Ref<Sprite> originalHeadSprite;
    float noticeRange = 4;
    float forgetRange = 7;
    Ref<Object> player;
    bool noticed = false;
    bool wasHeadFlipped = false;
    Vector3 hatPopOffset{0, 0.1f};
    Vector3 originalHatPosition;
    /// The hat; some goblins have none.
    Ref<Object> hatTransform;
    bool useNoticeEffect = true;
    Vector2 noticeEffectOffset{-0.3f, 0.5f};
    /// Unset: the game's usual one.
    Ref<AudioClip> noticeSoundEffect;

    void FirstFrame() override;
    void Frame() override;

private:
    void NoticePlayer();
    void ForgetPlayer();
    void PopHat();
    void SpawnNoticeEffect();
    TimedState isHatUp;
};
