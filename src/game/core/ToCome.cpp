// Operations that others are about to write. A real one takes the place of its stand-in here by itself.
#include "game/core/GameController.h"
#include "game/core/HapticsController.h"
#include "game/core/PlayerControl.h"
#include "game/core/VirtualInput.h"
#include "game/interface/HealthBar.h"
#include "game/world/Coin.h"

#define STAND_IN __attribute__((weak))

STAND_IN void GameController::TimeStop(float) {}
STAND_IN std::vector<Ref<Coin>> GameController::TendCoins(int) { return {}; }
STAND_IN void GameController::AddMoney(int anAmount) { money += anAmount; }
STAND_IN bool GameController::IsPointInCamera(const Vector3&, float) { return false; }
STAND_IN void GameController::InstantiateSilhouetteOn(Ref<Object>) {}
STAND_IN void GameController::SetCameraTargetToPlayer() {}
STAND_IN void GameController::RegisterBloomArea(Ref<BloomArea>) {}
STAND_IN void GameController::UnregisterBloomArea(Ref<BloomArea>) {}
STAND_IN void GameController::InvokeEnemyKilledNextFrame() {}
STAND_IN void GameController::CleanUpTempObjects() {}
STAND_IN void HapticsController::PerformHaptic(float) {}
STAND_IN void HapticsController::PerformCustomGamepadRumble(float, float, float) {}
STAND_IN void HapticsController::PerformPlayerDeathHaptics() {}
STAND_IN void GameController::FlashScreen() {}
STAND_IN void GameController::ShakeScreen(float, float, bool) {}
STAND_IN float GameController::GetCurrentCameraShake() { return 0; }
STAND_IN void GameController::EndCurrentJoystickMovement() {}
STAND_IN void GameController::EnablePlayerControl(bool enable) { playerControl->EnablePlayerControl(enable); }
STAND_IN Vector2 GameController::GetJoystickVector() {
    const auto axis = [](const std::string& name) {
        return std::clamp(VirtualInput::GetAxis(name) + VirtualInput::GetAxis("Controller" + name), -1.0f, 1.0f);
    };
    return {axis("Horizontal"), axis("Vertical")};
}
STAND_IN bool GameController::HandlePlayerDeath() { return true; }
STAND_IN bool GameController::ShouldFlashOnLastHit() { return true; }
STAND_IN bool GameController::ShouldPlayDeathSound() { return true; }
STAND_IN bool GameController::IsPlayerInNoSlashArea() { return false; }
STAND_IN void HealthBar::AddHearts(int, int) {}
STAND_IN void HealthBar::AddHeartAnimated() {}
STAND_IN void HealthBar::ModifyHealth(int) {}
STAND_IN void HealthBar::ArmorBlock() {}
STAND_IN void HealthBar::UsePainKillers() {}
STAND_IN void HealthBar::UndoPainKillers() {}
STAND_IN void GameController::VibrateScreen(float) {}
STAND_IN void GameController::StopScreenShake() {}
STAND_IN void GameController::ChangeColor(Ref<ColorCurve>, float, float, int) {}
STAND_IN void HapticsController::PerformCustomHaptic(float, float, float) {}
STAND_IN void GameController::ShowLoadingIndicator() {}
STAND_IN float GameController::GetRealWorldScreenHeight() { return 0; }
STAND_IN float GameController::GetRealWorldScreenWidth() { return 0; }
STAND_IN void GameController::FadeInScreen(float) {}
STAND_IN void GameController::ChangeColorImmediate(Ref<ColorCurve>, float) {}
STAND_IN void GameController::ChangeBackgroundColor(const Color&, float) {}
STAND_IN void GameController::ChangeBackgroundColorImmediate(const Color&) {}
