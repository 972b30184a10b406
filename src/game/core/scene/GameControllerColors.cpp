// What the picture's colours are like: curves, bloom, and the background behind all things.
#include "engine/graphics/Bloom.h"
#include "engine/graphics/Camera.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/ColorCurvesManager.h"
#include "game/core/scene/GameController.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/BloomArea.h"

void GameController::ChangeColor(Ref<ColorCurve> curve, float aFactor, float aLerpTime, int aPriority) {
    // A request of equal priority still gets through. After one with 5, a request with 3 is
    // dropped, while 5 or 7 replaces it, so the priority never falls in this method.
    if (aPriority < colorCurvePriority) return;
    colorCurvePriority = aPriority;
    currentColorTargetFactor = aFactor;
    currentColorLerpTime = aLerpTime;

    const Ref<ColorCurve> wanted = curve ? curve : neutralColorCurve;
    // Asking again for the current curve changes only its factor and time. No curve means the
    // neutral one, which is handed to the manager even if it is current already.
    const bool isNew = !curve || wanted != currentColorCurve;
    currentColorCurve = wanted;
    const Ref<ColorCurvesManager> manager = gameController->colorCurvesManager;
    if (isNew && manager && CanChangeColor()) manager->SetNewColorCurve(wanted);
}

void GameController::UpdateColorCurve() {
    if (!colorCurvesManager || colorCurvesManager->Factor == currentColorTargetFactor || !CanChangeColor()) return;
    // The time is held between 0 and 1, so a request for 3 is treated like 1.
    colorCurvesManager->Factor = Smooth(colorCurvesManager->Factor, currentColorTargetFactor, colorCurveCurrentDampSpeed,
                                        Clamp01(currentColorLerpTime), Infinity, Clock::FrameTime());
}

void GameController::ChangeColorImmediate(Ref<ColorCurve> curve, float aFactor) {
    gameController->SystemChangeColorImmediate(curve ? curve : neutralColorCurve, aFactor);
}

void GameController::SystemChangeColorImmediate(Ref<ColorCurve> curve, float aFactor) {
    // Makes sure that the manager has been looked up before it is used; after the first time this
    // does nothing.
    Init();
    if (colorCurvesManager && CanChangeColor()) ShowColorCurve(curve, aFactor);
}

// The caller must have checked that there is a manager. The forced update comes last, when both
// the curve and its factor are in place.
void GameController::ShowColorCurve(Ref<ColorCurve> curve, float aFactor) {
    colorCurvesManager->SetNewColorCurve(curve);
    colorCurvesManager->Factor = aFactor;
    colorCurvesManager->ForceUpdate();
}

bool GameController::CanChangeColor() { return !SaveManager::GetColorCurvesDisabled(); }

void GameController::ReinitializeColorCurves() {
    if (gameController) gameController->InitColorCurves();
}

void GameController::InitColorCurves() {
    // High contrast needs both the setting and a curve for it; otherwise the neutral curve is the
    // base. CanChangeColor isn't asked here, so the base curve is shown even when colour curves
    // are disabled.
    currentColorCurve = SaveManager::GetHighContrastMode() && highContrastColorCurve ? highContrastColorCurve : neutralColorCurve;
    // Or it would fade back to what was shown before.
    currentColorTargetFactor = 1;
    if (colorCurvesManager && currentColorCurve) ShowColorCurve(currentColorCurve, 1);
}

void GameController::RegisterBloomArea(Ref<BloomArea> bloomArea) {
    bloomAreas.push_back(bloomArea);
    PickBloom();
}

void GameController::UnregisterBloomArea(Ref<BloomArea> bloomArea) {
    const auto entry = std::find(bloomAreas.begin(), bloomAreas.end(), bloomArea);
    if (entry != bloomAreas.end()) bloomAreas.erase(entry);
    // Picks again in any case; an area that was never registered is simply passed over.
    PickBloom();
}

void GameController::PickBloom() {
    // Areas that have gone without unregistering are dropped first, as their priority is read
    // below.
    std::erase_if(bloomAreas, [](const Ref<BloomArea>& each) { return !each; });
    Ref<BloomArea> best;
    for (const Ref<BloomArea>& each : bloomAreas) {
        // Starting from -1, an area needs at least priority 0 to be picked. Among equals the one
        // registered first stays: with 2, 5 and 5 it is the first 5.
        if (each->priority > (best ? best->priority : -1)) best = each;
    }
    if (best) {
        ChangeBloom(best->bloomFactor, best->bloomSpeed);
    } else {
        ChangeBloom(0, 0.1f);
    }
}

void GameController::ChangeBloom(float aFactor, float aLerpSpeed) {
    currentBloomTargetFactor = aFactor;
    currentBloomLerpSpeed = aLerpSpeed;
}

void GameController::UpdateBloom() {
    // The step grows with the frame's time: speed 0.1 in a frame of 0.02 seconds gives 0.1 * 0.02
    // * 100 = 0.2 as the share to blend.
    if (bloom) bloom->intensity = Blend(bloom->intensity, currentBloomTargetFactor, currentBloomLerpSpeed * Clock::FrameTime() * BG_LERP_FACTOR);
}

void GameController::ChangeBackgroundColor(const Color& aColor, float aLerpSpeed) {
    currentBackgroundColor = aColor;
    currentBackgroundColorLerpSpeed = aLerpSpeed;
    // A speed of 0 would make the share in UpdateBackgroundColor 0 as well, and the colour would
    // never arrive, so it is set at once.
    if (aLerpSpeed == 0) mainCamera->background = aColor;
}

void GameController::ChangeBackgroundColorImmediate(const Color& aColor) {
    // The target has to change too, or UpdateBackgroundColor would blend back to the old colour.
    currentBackgroundColor = aColor;
    mainCamera->background = aColor;
}

void GameController::UpdateBackgroundColor() {
    if (!mainCamera) return;
    mainCamera->background = Blend(mainCamera->background, currentBackgroundColor,
                                   currentBackgroundColorLerpSpeed * Clock::FrameTime() * BG_LERP_FACTOR);
}
