#pragma once

#include "game/enemies/behaviour/Enemy.h"

class ColorCurve;
class FollowPlayer;
class NPC;
class PlayerAbsorbParticle;
class RelicHeartShard;

/// A relic heart floats over a pedestal and doesn't fight; whoever breaks it has one heart more from then on.
///
/// The animation of its body counts the cracks, and calls what follows the last one through a RelicHeartAnimTrigger.
class RelicHeart : public Enemy {
    COMPONENT(RelicHeart, Enemy)
public:
    /// By which others can ask whether it is broken: "RelicHeartDestroyed_" and this.
    std::string heartName;
    int crackedLevel = 0;
    Ref<ColorCurve> absorbtionColorCurve;
    Ref<AudioClip> greetSound;
    Ref<AudioClip> absorbSound;

    // Found below it: Pedestal, and HeartShake/HeartFloat/Heart/HeartFaceFollow.
    Ref<Animator> pedestalAnim;
    Ref<Object> rootHeartObject;
    Ref<Animator> heartShakeAnim;
    Ref<Animator> heartFloatAnim;
    Ref<Object> heart;
    Ref<Animator> heartAnim;
    Ref<FollowPlayer> heartFaceFollow;
    bool initOnce = true;
    bool autoBlackenNextFrame = false;

    // The broken heart's strength flows into the player.
    bool absorbing = false;
    Routine absorbtionCoroutine;
    bool absorbParticles = false;
    bool absorbShake = false;
    /// Each tenth of a second the screen shakes by so much more.
    float absorbShakeIncrease = 0.02f;
    Ref<RelicHeartShard> shardPrefab;
    Ref<PlayerAbsorbParticle> absorbParticlePrefab;
    std::vector<Ref<RelicHeartShard>> shards;

    // The companions who watched it break, and talk about it afterwards.
    Ref<NPC> joxxiPartner;
    Ref<NPC> rivizPartner;

    void InitHeart();
    bool IsDestroyed() const;
    void SetDestroyed();
    static void CheckAchievement();

    // Marked moments of the breaking, in this order.
    void HeartShatter();
    void StartAbsorb();
    void StartAbsorbShake();
    void BlackenPedestal();
    void EndAbsorbParticles() { absorbParticles = false; }
    void EndAbsorbtion();

    bool TakeDamage(int damage) override;
    void OnNoticePlayer() override;
    /// Nobody has to be afraid of it. Only while the player stands before it his press is a blow, and no word to the friend beside him.
    bool ConsideredNearby() const override;
    bool PartnerTargetable() override { return false; }
    void FirstFrame() override;
    void Frame() override;
    void Enabled() override;
    void Disabled() override;

private:
    TimedState isHoldingPlayer;
    TimedState isMusicMuted;
    void ReleasePlayer();
    void PartnerBreakAnim();
    void PlayHaptics();
    void SayPartnerDialog();
    Routine AbsorbtionEnumerator(float shakeAmount);
    Routine WaitForHeartGain();
    std::string DestroyedKey() const { return GetAbsoluteName() + ".destroyed"; }
};

/// On the animated body of a relic heart: lets its clip call the heart.
class RelicHeartAnimTrigger : public Component {
    COMPONENT(RelicHeartAnimTrigger, Component)
public:
    Ref<RelicHeart> parent;

    void HeartShatter() { parent->HeartShatter(); }
    void StartAbsorb() { parent->StartAbsorb(); }
    void StartAbsorbShake() { parent->StartAbsorbShake(); }
    void BlackenPedestal() { parent->BlackenPedestal(); }
    void EndAbsorbParticles() { parent->EndAbsorbParticles(); }
    void EndAbsorbtion() { parent->EndAbsorbtion(); }
};

/// Marks what is made of a heart's strength. No code asks for it.
class RelicHeartEnergy : public Component {
    COMPONENT(RelicHeartEnergy, Component)
};
