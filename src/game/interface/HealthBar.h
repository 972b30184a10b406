#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class MoneyCount;

/// The player's hearts, one for each point of health. The player builds it when he appears.
class HealthBar : public Component {
    COMPONENT(HealthBar, Component)
public:
    Ref<Object> heartPrefab;
    std::vector<Ref<Object>> hearts;
    std::vector<Ref<Animator>> heartAnims;
    /// From one heart to the next.
    float heartWidth = 21;
    /// How many are full.
    int currentHealth = 0;
    /// Kept beside the last heart.
    Ref<MoneyCount> moneyCount;
    /// Seen around a new heart for a moment.
    Ref<Object> heartGainParticle;
    Ref<AudioClip> gainHeartSound;

    /// The first `health` of the new ones are full, unless it is 0 or less.
    void AddHearts(int heartNumber, int health = -1);
    void AddHeartAnimated();
    void ModifyHealth(int newHealth);
    int GetMaxHearts() const { return static_cast<int>(hearts.size()); }
    void Flash();
    void ArmorBlock();
    void Shine();
    void UsePainKillers();
    void UndoPainKillers();

private:
    void SetTriggers(const char* trigger);
    void CrossFadeHearts(const char* state);
    void ShowHeartGainParticle();
    TimedState isGaining;
    TimedState particleShows;
};
