// Operations that others are about to write. A real one takes the place of its stand-in here by itself.
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/HapticsController.h"
#include "game/core/Player.h"
#include "game/core/PlayerControl.h"
#include "game/world/Coin.h"

#define STAND_IN __attribute__((weak))

STAND_IN void AudioManager::PlaySound(Ref<AudioClip>, float) {}
STAND_IN void AudioManager::EnableEnemyTrack(bool) {}
STAND_IN void GameController::TimeStop(float) {}
STAND_IN std::vector<Ref<Coin>> GameController::TendCoins(int) { return {}; }
STAND_IN void GameController::AddMoney(int anAmount) { money += anAmount; }
STAND_IN bool GameController::IsPointInCamera(const Vector3&, float) { return false; }
STAND_IN void GameController::InstantiateSilhouetteOn(Ref<Object>) {}
STAND_IN void GameController::SetCameraTargetToPlayer() {}
STAND_IN void GameController::RegisterBloomArea(Ref<BloomArea>) {}
STAND_IN void GameController::UnregisterBloomArea(Ref<BloomArea>) {}
STAND_IN void GameController::InvokeEnemyKilledNextFrame() {}
STAND_IN void HapticsController::PerformHaptic(float) {}
STAND_IN void Player::GainHealth(int aHealth) { health += aHealth; }
STAND_IN float Player::GetMoneyMagnetRange() const { return 0; }
STAND_IN void PlayerControl::StompPlayer() {}
