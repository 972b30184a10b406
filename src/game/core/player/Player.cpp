/*
 * Keeps the player's health, armor and lantern, fills them from the save in FirstFrame and shows
 * health on the bar, if there is one. A hit goes through TakeDamage: it may be refused, then
 * blocked by armor, and only then reaches the base class, with screen shake and rumble after it.
 * Kill runs the death and lets the GameController decide whether the object is destroyed.
 */
#include "game/core/player/Player.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/HeldByWords.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/HealthBar.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/LanternObject.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

void Player::FirstFrame() {
    playerControl = ScenePlayer::playerControl;
    Base::FirstFrame();
    maxHealth = SaveManager::GetMaxHealth();
    // Saved health above the maximum is cut: 7 of 5 becomes 5.
    health = std::clamp(SaveManager::GetCurrentHealth(), 0, maxHealth);
    // From here on SaveHealth writes. Before this, it would overwrite the saved health with a
    // value that was never loaded.
    hasInitializedHealth = true;
    canBlink = true;
    FindHealthBar();
    RefreshLanternLevel();
    armor = SaveManager::GetEquippedArmor();
    isNoBlinkCharmEquipped = InventoryManager::IsItemEquipped(InventoryManager::Item_NoBlinkCharm);
    RefreshMoneyMagnetRange();
    // Has to follow FindHealthBar, or the bar wouldn't show them.
    if (SaveManager::PainkillersActive()) UsePainkillers();
    RefreshInvincibilityMode();
}

void Player::FindHealthBar() {
    // A scene without a bar is played all the same: the failure is logged, and later uses ask for
    // healthBar first.
    try {
        healthBar = Object::FindByTag("HealthBar")->Get<HealthBar>();
        healthBar->AddHearts(maxHealth, health);
        healthBar->ModifyHealth(health);
    } catch (const std::exception& error) {
        Log::Message("Could not find healthbar: " + std::string(error.what()));
    }
}

// Health

void Player::SetHealthQuiet(int aHealth) {
    health = std::clamp(aHealth, 0, maxHealth);
    // Ends a death that didn't destroy the player, once he has health again.
    if (health > 0) isDying = false;
    SaveHealth();
    ShowHealth();
}

void Player::GainHealth(int aHealth) {
    GainHealthQuiet(aHealth);
    AudioManager::PlaySound(playerGainHealthSoundEffect);
    AttachEffect(healthUpEffect);
}

void Player::GainNewHeart() {
    // Fills all hearts along with the new one: 3 of 5 becomes 6 of 6.
    health = ++maxHealth;
    SaveManager::SetPainkillersActive(false);
    if (healthBar) {
        // The painkillers' look is taken back before the bar gets its new heart.
        healthBar->UndoPainKillers();
        healthBar->AddHeartAnimated();
    }
    ShowHealth();
    SaveManager::SetMaxHealth(maxHealth);
    SaveHealth();
}

void Player::SaveHealth() {
    if (hasInitializedHealth) SaveManager::SetCurrentHealth(health);
}

void Player::ShowHealth() {
    if (healthBar) healthBar->ModifyHealth(health);
}

void Player::UsePainkillers() {
    SaveManager::SetPainkillersActive(true);
    if (healthBar) healthBar->UsePainKillers();
}

void Player::DoStatsUpEffect() {
    AudioManager::PlaySound(playerStatsUpSoundEffect);
    AttachEffect(statsUpEffect);
}

void Player::AttachEffect(const Ref<Object>& effect) {
    // The effect is made a child of the player, so it moves with him.
    if (effect) Instantiate(effect, Position(), {}, object);
}

// Hits

bool IsHeldByWords() { return DialogManager::IsDialogQueued() && !ScenePlayer::PlayerControlEnabled(); }
bool IsInTheAir() { return ScenePlayer::playerControl && ScenePlayer::playerControl->IsJumpingDown(); }

bool Player::TakeDamage(int damage) {
    // The last condition keeps a second hit from starting another death while the first is under
    // way.
    if (GameController::IsLeaving() || !CanBeHit() || IsHeldByWords() || IsInTheAir() || (isDying && health <= 0)) return false;
    if (ProtectedByArmor(damage)) {
        BlockHit();
        return false;
    }
    const bool showsLastHit = GameController::ShouldFlashOnLastHit();
    // Compares with the health before the hit: 3 damage with 2 left is deadly. It must stand
    // before the base call, which takes the health and asks ShouldFlash.
    if (damage >= health && !showsLastHit) {
        ForcePreventNextBlink();
        PreventNextFlash();
    }
    // An invincible player still takes the hit, but with 0 damage, so what follows a landed hit
    // happens for him too.
    const bool landed = Base::TakeDamage(invincibilityMode ? 0 : damage);
    ShowHealth();
    if (!landed) return false;

    if (health > 0 || showsLastHit) {
        ScreenEffects::FlashScreenSoftly();
        SceneCamera::ShakeScreen(3, 1.5f, false);
        HapticsController::PerformCustomGamepadRumble(2, 0.4f, 0.75f);
    }
    SceneEvents::playerHitEvent.Raise();
    return true;
}

bool Player::ProtectedByArmor(int damage) const {
    // Damage above the armor's limit goes through without a roll: 2 against a limit of 1 is never
    // blocked.
    return armor && damage <= armor->maxDamageToBlock && RandomTools::RandomFloat() <= armor->percentChanceToBlock;
}

void Player::BlockHit() {
    AudioManager::PlaySound(protectedByArmorSoundEffect);
    if (healthBar) healthBar->ArmorBlock();
    Flash(1);
    AttachEffect(armorBlockEffect);
    // No further hit lands until the cooling time is over, when the timer makes him hittable
    // again.
    hittable = false;
    Begin(isArmorCooling, ARMOR_COOL_TIME, [this] { hittable = true; });
}

void Player::PreventNextBlink() {
    // With the charm on, this request is ignored. A deadly hit uses ForcePreventNextBlink, which
    // doesn't ask for the charm.
    if (!isNoBlinkCharmEquipped) ForcePreventNextBlink();
}

void Player::ForcePreventNextBlink() {
    if (!invincibilityMode) preventNextBlink = true;
}

bool Player::ShouldFlash() {
    // Takes back the flag before the base class is asked, so it is used up even if there would
    // have been no flash anyway, and can't swallow a later one.
    const bool isPrevented = std::exchange(preventNextFlash, false);
    return Base::ShouldFlash() && !isPrevented;
}

void Player::RefreshInvincibilityMode() { invincibilityMode = SaveManager::GetInvincibilityMode(); }

void Player::Kill() {
    // Leaves him with one health and skips the whole death, its sound and its record included.
    if (invincibilityMode) return SetHealthQuiet(1);

    // Set before anything else, so a hit during the steps below is refused by TakeDamage.
    isDying = true;
    bool isToBeDestroyed = true;
    try {
        if (GameController::ShouldPlayDeathSound()) {
            AudioManager::PlaySound(playerDeadSoundEffect);
            HapticsController::PerformPlayerDeathHaptics();
        }
        SaveManager::SetKilledBy(lastHitBy);
        // False leaves the object standing, so that he can be given health again.
        isToBeDestroyed = GameController::HandlePlayerDeath();
        AnalyticsSystem::OnPlayerDied(Position(), lastHitBy);
    } catch (...) {
        // Better a death without its scene than a player who can't die.
        ReportException("the player's death");
        isToBeDestroyed = true;
    }
    if (isToBeDestroyed) Base::Kill();
}

// Lantern

void Player::RefreshLanternLevel() {
    const Ref<LanternObject> lantern = InventoryManager::GetLanternByIndex(SaveManager::GetLanternLevel());
    // If there is no lantern for the saved level, the one he carries stays.
    if (!lantern) return;
    if (lanternObject) lanternObject->object->Destroy();
    lanternObject = Instantiate(lantern, Position(), {}, object);
    // The new lantern counts as unlit; otherwise the next EnableLantern(true) would be taken for
    // no change and do nothing.
    lanternEnabled = false;
}

void Player::EnableLantern(bool enable, bool quiet) {
    if (!lanternObject || enable == lanternEnabled) return;
    lanternEnabled = enable;
    // A lantern that is being lit is first moved to the layer on which the player is drawn now.
    if (enable) MoveToMySpriteLayer(lanternObject);
    if (quiet) lanternObject->QuietEnable(enable);
    else if (enable) lanternObject->Light();
    else lanternObject->Snuff();
}

// -1 means that he has no lantern, which a radius of 0 wouldn't tell.
float Player::GetLanternRadius() const { return lanternObject ? lanternObject->GetLanternRadius() : -1; }
Ref<Object> Player::GetLanternMimic(const Vector3& position) const { return lanternObject ? lanternObject->CreateMimic(position) : nullptr; }

void Player::RefreshMoneyMagnetRange() { moneyMagnetRange = InventoryManager::GetMoneyMagnetRadius(SaveManager::GetMoneyMagnetLevel()); }

// Drawing

void Player::ChangeLayer(int aLayer) {
    Base::ChangeLayer(aLayer);
    // The lantern is moved along, or it would stay on the layer of the floor he has left.
    if (lanternObject) MoveToMySpriteLayer(lanternObject);
    if (playerControl) playerControl->OnFloorChange(aLayer);
}

void Player::SetMaskInteraction(int anInteraction) {
    // The number is cast without a check, so it must be one of the values of MaskUse.
    const auto use = static_cast<Renderer::MaskUse>(anInteraction);
    if (GetSpriteRenderer()) spriteRenderer->maskUse = use;
    if (shadowRenderer) shadowRenderer->maskUse = use;
}

REGISTER_COMPONENT(Player,
                   FIELDS(healthUpEffect, statsUpEffect, armorBlockEffect, playerGainHealthSoundEffect, playerStatsUpSoundEffect, playerDeadSoundEffect,
                          protectedByArmorSoundEffect),
                   ORDER(-40))
