#pragma once

#include "game/core/entities/Hittable.h"

class Armor;
class HealthBar;
class LanternObject;
class PlayerControl;

/// The player's character as a body: health that lasts from scene to scene, what protects it, and the light it carries. PlayerControl moves it.
class Player : public Hittable {
    COMPONENT(Player, Hittable)
public:
    Ref<HealthBar> healthBar;
    int maxHealth = 5;
    /// Health is written to the save only after it has been read from there.
    bool hasInitializedHealth = false;
    Ref<PlayerControl> playerControl;
    /// The name of what hurt the player last.
    std::string lastHitBy;

    /// Unset: none.
    Ref<Armor> armor;
    /// Seconds in which nothing hurts after the armour has stopped a blow.
    float ARMOR_COOL_TIME = 1;
    /// With this charm every hit starts a blink, even from those who prevent it.
    bool isNoBlinkCharmEquipped = false;
    bool preventNextFlash = false;
    /// A setting: hits are felt and cost nothing.
    bool invincibilityMode = false;

    bool lanternEnabled = false;
    Ref<LanternObject> lanternObject;
    /// Coins nearer than this come by themselves.
    float moneyMagnetRange = 5;

    // These effects go along with the player.
    Ref<Object> healthUpEffect;
    Ref<Object> statsUpEffect;
    Ref<Object> armorBlockEffect;
    Ref<AudioClip> playerGainHealthSoundEffect;
    Ref<AudioClip> playerStatsUpSoundEffect;
    Ref<AudioClip> playerDeadSoundEffect;
    Ref<AudioClip> protectedByArmorSoundEffect;

    // Health.
    void GainHealth(int aHealth);
    void GainHealthQuiet(int aHealth) { SetHealthQuiet(health + aHealth); }
    void SetHealthQuiet(int aHealth);
    void SaveHealth();
    /// Gives the player one more heart for good, and fills all of them.
    void GainNewHeart();
    /// Makes the hearts look different until the player gets a new one.
    void UsePainkillers();
    void DoStatsUpEffect();

    // Hits.
    bool TakeDamage(int damage) override;
    void Kill() override;
    void SetHitBy(const std::string& aHazardName) { lastHitBy = aHazardName; }
    void EquipArmor(Ref<Armor> aArmor) { armor = aArmor; }
    /// Whether the armour stops a blow. Its luck is tried anew with each call.
    bool ProtectedByArmor(int damage) const;
    void PreventNextBlink() override;
    /// Prevents the next blink even if the player has the NoBlinkCharm.
    void ForcePreventNextBlink();
    void PreventNextFlash() { preventNextFlash = true; }
    bool ShouldFlash() override;
    void EquipNoBlinkCharm(bool equip) { isNoBlinkCharmEquipped = equip; }
    void RefreshInvincibilityMode();

    // Lantern.
    /// Gives the player the lantern of his level, unlit.
    void RefreshLanternLevel();
    void EnableLantern(bool enable, bool quiet);
    void EnableLantern(bool) {}
    bool IsLanternEnabled() const { return lanternEnabled; }
    /// -1 without a lantern.
    float GetLanternRadius() const;
    /// Makes a light like the lantern's at another place.
    Ref<Object> GetLanternMimic(const Vector3& position) const;

    void RefreshMoneyMagnetRange();
    float GetMoneyMagnetRange() const { return moneyMagnetRange; }
    void ForceSetMoneyMagnetRange(float aRange) { moneyMagnetRange = aRange; }

    void ChangeLayer(int aLayer) override;
    /// Where masks show the player and his shadow: see Renderer.
    void SetMaskInteraction(int anInteraction);

    void FirstFrame() override;

private:
    /// A death scene has begun and keeps him: he can't die again before he has some health.
    bool isDying = false;
    void FindHealthBar();
    void AttachEffect(const Ref<Object>& effect);
    void ShowHealth();
    void BlockHit();
    TimedState isArmorCooling;
};
