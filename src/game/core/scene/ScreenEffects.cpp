// Fades, flashes, frozen time and jump cuts.
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/SaveManager.h"

SceneValue<std::vector<Ref<BloomArea>>> ScreenEffects::bloomAreas;
RunValue<Event<>> ScreenEffects::screenFadeEvent;

namespace {

/// Moves the colour on by a part of the way that is left, and tells whether it has arrived.
bool Ease(Color& color, const Color& target, float rate) {
    color = Blend(color, target, rate * Clock::FrameTime());
    const Color rest = target - color;
    return rest.r * rest.r + rest.g * rest.g + rest.b * rest.b + rest.a * rest.a < 1e-10f;
}
}

void ScreenEffects::FadeOutScreen(float aDuration) { GameController::gameController->SystemFadeOutScreen(aDuration); }

void ScreenEffects::FadeOutScreen(float aDuration, const Listener<>& postFadeAction) {
    screenFadeEvent.Add(postFadeAction);
    FadeOutScreen(aDuration);
}

void ScreenEffects::FadeInScreen(float aDuration) { GameController::gameController->SystemFadeInScreen(aDuration); }

void ScreenEffects::FadeInScreen(float aDuration, const Listener<>& postFadeAction) {
    screenFadeEvent.Add(postFadeAction);
    FadeInScreen(aDuration);
}

void ScreenEffects::FadeInScreenInstant() { GameController::gameController->SystemFadeInScreenInstant(); }

void GameController::SystemFadeOutScreen(float aDuration) {
    screenFadeRederer->color = fadeNoColor;
    // Somebody may have darkened only what lies behind his words.
    screenFadeRederer->sortingLayer = "AboveTextBoxes";
    fadeToBlack = fading = true;
    fadeDuration = aDuration;
}

void GameController::SystemFadeInScreen(float aDuration) {
    fadeToBlack = false;
    fading = true;
    fadeDuration = aDuration;
}

void GameController::SystemFadeInScreenInstant() {
    fadeToBlack = false;
    screenFadeRederer->color = fadeNoColor;
    if (std::exchange(fading, false)) screenFadeEvent.RaiseOnce();
}

void GameController::UpdateScreenFade() {
    if (!screenFadeRederer) return;
    Color& color = screenFadeRederer->color;
    if (fading) {
        if (!Ease(color, fadeToBlack ? fadeColor : fadeNoColor, fadeDuration * SCREEN_FADE_LERP_FACTOR)) return;
        fading = false;
    } else if (flashEnd && !fadeToBlack) {
        // White at once, whatever a fade has left: rounding would keep an eased one from ever arriving.
        color = flashNoColor.WithAlpha(color.a);
        if (!Ease(color, flashNoColor, flashFadeLerpTime * FLASH_LERP_FACTOR)) return;
        flashEnd = false;
    } else {
        return;
    }
    screenFadeEvent.RaiseOnce();
}

void ScreenEffects::FlashScreen() {
    if (IsScreenFlashEnabled()) FlashScreen(GameController::gameController->flashDuration);
}

void ScreenEffects::FlashScreenSoftly() {
    if (IsScreenFlashEnabled()) FlashScreen(GameController::gameController->flashDuration, 0.35f);
}

void ScreenEffects::FlashScreen(float time, float strength) { GameController::gameController->SystemFlashScreen(time, strength); }

bool ScreenEffects::IsScreenFlashEnabled() {
    if (std::exchange(checkScreenFlashEnabled, false)) screenFlashEnabled = !SaveManager::GetScreenFlashDisabled();
    return screenFlashEnabled;
}

void GameController::SystemFlashScreen(float time, float strength) {
    // A hit has to land without the white screen, too.
    if (!screenFadeRederer) return;
    waitFlashEndCoroutine.Stop();
    flashEnd = false;
    screenFadeRederer->color = flashColor;
    screenFadeRederer->color.a *= strength;
    waitFlashEndCoroutine = WaitFlashEnd(time);
}

Routine GameController::WaitFlashEnd(float time) {
    co_await Seconds(time);
    flashEnd = true;
    // It takes the place of a fade-in. A fade to black goes on: what waits for the dark still comes, and ends it.
    if (!fadeToBlack) fading = false;
}

void ScreenEffects::TimeStop(float duration) {
    if (GameController::gameController && !isTimeStop) GameController::gameController->SystemTimeStop(duration);
}

Routine GameController::SystemTimeStop(float duration) {
    isTimeStop = true;
    timeStopHold.Hold();
    Begin(timeStop, [this] {
        timeStopHold.Release();
        isTimeStop = false;
    });
    co_await RealSeconds(duration);
    timeStop.End();
}

void ScreenEffects::DoJumpCut(const Listener<>& duringCutAction, const Listener<>& afterCutAction) { DoJumpCut(0, duringCutAction, afterCutAction); }

void ScreenEffects::DoJumpCut(float pauseBefore, const Listener<>& duringCutAction, const Listener<>& afterCutAction) {
    DoJumpCut(pauseBefore, 0.1f, duringCutAction, afterCutAction);
}

void ScreenEffects::DoJumpCut(float pauseBefore, float cutDuration, const Listener<>& duringCutAction, const Listener<>& afterCutAction) {
    GameController::gameController->SystemDoJumpCut(pauseBefore, cutDuration, duringCutAction, afterCutAction);
}

Routine GameController::SystemDoJumpCut(float pauseBefore, float cutDuration, Listener<> duringCutAction, Listener<> afterCutAction) {
    co_await Seconds(pauseBefore);
    FadeOutScreen(99);
    AudioManager::PlaySound(jumpCutSound);
    co_await Seconds(cutDuration / 2);
    // If the player dies during the cut, it ends here and the screen stays black until he wakes.
    if (wayOut >= WayOut::Death) co_return;
    duringCutAction();
    co_await Seconds(cutDuration / 2);
    if (wayOut >= WayOut::Death) co_return;
    FadeInScreen(99);
    co_await Seconds(0.1f);
    afterCutAction();
}

void ScreenEffects::SetSpriteAlpha(Ref<Object> anObject, float anAlpha) { anObject->Get<SpriteRenderer>()->color.a = anAlpha; }
