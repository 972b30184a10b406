#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class MoneyCount;
class Sprite;

/// Shows the player's hearts, one for each point of health. The Player fills it when he appears.
class HealthBar : public Component {
    COMPONENT(HealthBar, Component)
public:
    Ref<Object> heartPrefab;
    std::vector<Ref<Object>> hearts;
    std::vector<Ref<Animator>> heartAnims;
    /// Canvas units from one heart to the next.
    float heartWidth = 21;
    /// How many are full.
    int currentHealth = 0;
    /// Kept beside the last heart.
    Ref<MoneyCount> moneyCount;
    /// Flies off the bar for a moment when it gets a new heart.
    Ref<Object> heartGainParticle;
    Ref<Object> heartGainParticleInstance;
    Ref<AudioClip> gainHeartSound;
    /// What the hearts look like after painkillers, by their place in the bar.
    std::vector<Ref<Sprite>> painkillerSprites;

    /// Adds empty hearts, of which the first `health` are full.
    void AddHearts(int heartNumber, int health = -1);
    void AddHeartAnimated();
    /// A whole bar, after HideHearts.
    void AddHeartsAnimated(int numOfHearts);
    void AddHeartsAnimatedDelayed(int numOfHearts, float delay);
    void HideHearts();
    void ModifyHealth(int newHealth);
    void UpdateHearts();
    int GetMaxHearts() const { return static_cast<int>(hearts.size()); }
    void Flash();
    void ArmorBlock();
    void Shine();
    void UsePainKillers();
    void UndoPainKillers();
    void EnableHeartGainParticle(bool enable);

private:
    void SetTriggers(const char* trigger);
    void CrossFadeHearts(const char* state);
    void FinishGaining();
    TimedState isGaining;
    TimedState particleShows;
};
