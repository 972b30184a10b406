// What the picture's colours are like: curves, bloom, and the background behind all things.
#include "engine/graphics/Bloom.h"
#include "engine/graphics/Camera.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/ColorCurvesManager.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/BloomArea.h"

void ScreenEffects::ChangeColor(Ref<ColorCurve> curve, float aFactor, float aLerpTime, int aPriority) {
    // An equal priority passes: after a request with 2, one with 1 is dropped whole, factor and
    // speed included, while another 2 replaces the first.
    if (aPriority < colorCurvePriority) return;
    colorCurvePriority = aPriority;
    currentColorTargetFactor = aFactor;
    currentColorLerpTime = aLerpTime;

    const Ref<ColorCurve> wanted = curve ? curve : GameController::neutralColorCurve;
    // Asking again for the curve already in use changes only factor and speed. A request without a
    // curve always counts as new and hands the neutral one over again.
    const bool isNew = !curve || wanted != currentColorCurve;
    currentColorCurve = wanted;
    const Ref<ColorCurvesManager> manager = GameController::gameController->colorCurvesManager;
    if (isNew && manager && GameController::CanChangeColor()) manager->SetNewColorCurve(wanted);
}

void GameController::UpdateColorCurve() {
    // Once the factor equals its target exactly, there is nothing to do until a new target is set.
    if (!colorCurvesManager || colorCurvesManager->Factor == currentColorTargetFactor || !CanChangeColor()) return;
    // The smoothing time is capped at 1, so a currentColorLerpTime of 3 acts like 1.
    colorCurvesManager->Factor =
        Smooth(colorCurvesManager->Factor, currentColorTargetFactor, colorCurveCurrentDampSpeed, Clamp01(currentColorLerpTime), Infinity, Clock::FrameTime());
}

void ScreenEffects::ChangeColorImmediate(Ref<ColorCurve> curve, float aFactor) {
    GameController::gameController->SystemChangeColorImmediate(curve ? curve : GameController::neutralColorCurve, aFactor);
}

// Leaves priority and currentColorTargetFactor alone, so UpdateColorCurve eases the factor on from
// here if the target differs.
void GameController::SystemChangeColorImmediate(Ref<ColorCurve> curve, float aFactor) {
    Init();
    if (colorCurvesManager && CanChangeColor()) ShowColorCurve(curve, aFactor);
}

// Needs a colorCurvesManager, which both callers check. The forced update comes last so that it
// works with the new curve and the new factor together.
void GameController::ShowColorCurve(Ref<ColorCurve> curve, float aFactor) {
    colorCurvesManager->SetNewColorCurve(curve);
    colorCurvesManager->Factor = aFactor;
    colorCurvesManager->ForceUpdate();
}

bool GameController::CanChangeColor() { return !SaveManager::GetColorCurvesDisabled(); }

void ScreenEffects::ReinitializeColorCurves() {
    if (GameController::gameController) GameController::gameController->InitColorCurves();
}

// Doesn't ask CanChangeColor, unlike the other ways to a new curve, so the high contrast curve
// appears even when colour curves are disabled.
void GameController::InitColorCurves() {
    currentColorCurve = SaveManager::GetHighContrastMode() && highContrastColorCurve ? highContrastColorCurve : neutralColorCurve;
    // Otherwise the picture would fade back to how much of a curve was shown before.
    currentColorTargetFactor = 1;
    if (colorCurvesManager && currentColorCurve) ShowColorCurve(currentColorCurve, 1);
}

void ScreenEffects::RegisterBloomArea(Ref<BloomArea> bloomArea) {
    bloomAreas.push_back(bloomArea);
    PickBloom();
}

void ScreenEffects::UnregisterBloomArea(Ref<BloomArea> bloomArea) {
    // Takes out one entry only: an area registered twice stays until it is unregistered twice.
    const auto entry = std::find(bloomAreas.begin(), bloomAreas.end(), bloomArea);
    if (entry != bloomAreas.end()) bloomAreas.erase(entry);
    PickBloom();
}

void ScreenEffects::PickBloom() {
    // Areas that are gone have to leave first, because the loop reads the priority of each one.
    std::erase_if(bloomAreas, [](const Ref<BloomArea>& each) { return !each; });
    Ref<BloomArea> best;
    for (const Ref<BloomArea>& each : bloomAreas) {
        // Only a higher priority displaces the best so far, so with 0, 2 and 2 the 2 registered
        // first wins. An area with -1 or less is never picked.
        if (each->priority > (best ? best->priority : -1)) best = each;
    }
    if (best) {
        ChangeBloom(best->bloomFactor, best->bloomSpeed);
    } else {
        ChangeBloom(0, 0.1f);
    }
}

void ScreenEffects::ChangeBloom(float aFactor, float aLerpSpeed) {
    currentBloomTargetFactor = aFactor;
    currentBloomLerpSpeed = aLerpSpeed;
}

void GameController::UpdateBloom() {
    if (bloom) bloom->intensity = Blend<float>(bloom->intensity, currentBloomTargetFactor, currentBloomLerpSpeed * Clock::FrameTime() * BG_LERP_FACTOR);
}

void ScreenEffects::ChangeBackgroundColor(const Color& aColor, float aLerpSpeed) {
    currentBackgroundColor = aColor;
    currentBackgroundColorLerpSpeed = aLerpSpeed;
    // At speed 0 UpdateBackgroundColor would never get anywhere, so 0 means at once.
    if (aLerpSpeed == 0) SceneCamera::mainCamera->background = aColor;
}

void ScreenEffects::ChangeBackgroundColorImmediate(const Color& aColor) {
    // The target has to change as well, or UpdateBackgroundColor would blend back to the old
    // colour.
    currentBackgroundColor = aColor;
    SceneCamera::mainCamera->background = aColor;
}

void GameController::UpdateBackgroundColor() {
    if (!mainCamera) return;
    mainCamera->background =
        Blend<Color>(mainCamera->background, currentBackgroundColor, currentBackgroundColorLerpSpeed * Clock::FrameTime() * BG_LERP_FACTOR);
}
