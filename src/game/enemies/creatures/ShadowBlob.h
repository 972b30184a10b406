#pragma once

#include "game/enemies/behaviour/JumpingEnemy.h"

class ParticleSystem;
class ShadowBlobTrigger;

/// A blob that lies unseen in the ground until the player walks into its area. From then on it rises whenever it notices
/// him, and sinks back once it has lost him.
///
/// Its clips tell when it is out of the ground (EnableShadow) and when it is gone (DisableShadow): between them it can be hit.
class ShadowBlob : public JumpingEnemy {
    COMPONENT(ShadowBlob, JumpingEnemy)
public:
    /// The area that makes the blob rise the first time.
    Ref<ShadowBlobTrigger> trigger;
    Ref<Collider> collider;
    Ref<Sprite> originalShadow;
    bool isAppeared = false;
    bool firstTimeAppeared = true;
    float disappearWaitTime = 1;
    bool hasInitialized = false;
    Ref<ParticleSystem> particleSystem;
    Routine disappearLaterCoroutine;

    void InitializeShadowBlob();
    void Appear();
    void Disppear();
    void EnableShadow(bool enabled);

    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    bool CanAttack() override { return Base::CanAttack() && isAppeared; }
    void FirstFrame() override;
    void Disabled() override;
};

/// An area whose blobs all rise when the player enters it, once in each visit.
class ShadowBlobTrigger : public Component {
    COMPONENT(ShadowBlobTrigger, Component)
public:
    std::vector<Ref<ShadowBlob>> blobs;

    void RegisterBlob(Ref<ShadowBlob> aBlob) { blobs.push_back(aBlob); }
    void TriggerEnter(Ref<Collider> other) override;
};

/// On the blob's animated child: lets its clips bring the blob out of the ground and back.
class ShadowBlobAnimationTrigger : public JumpingEnemyAnimationTrigger {
    COMPONENT(ShadowBlobAnimationTrigger, JumpingEnemyAnimationTrigger)
public:
    void EnableShadow();
    void DisableShadow();
};
