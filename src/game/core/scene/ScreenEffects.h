#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Color.h"

class BloomArea;
class ColorCurve;
class Object;

/// Fades, flashes, frozen time, colours and cuts: what happens to the whole picture. Rates aren't durations: a larger one is
/// faster, and 99 is done within a frame.
class ScreenEffects {
public:
    /// Raised when a fade, or the white of a flash, is over. Listeners are called once.
    static RunValue<Event<>> screenFadeEvent;

    static inline SceneValue<bool> isTimeStop{false};
    static inline RunValue<bool> screenFlashEnabled{true};
    static inline RunValue<bool> checkScreenFlashEnabled{true};
    static inline Ref<ColorCurve> currentColorCurve;
    static inline RunValue<float> currentColorTargetFactor{0};
    static inline RunValue<float> currentColorLerpTime{0};
    static inline RunValue<int> colorCurvePriority{0};
    static SceneValue<std::vector<Ref<BloomArea>>> bloomAreas;
    static inline RunValue<float> currentBloomTargetFactor{0};
    static inline RunValue<float> currentBloomLerpSpeed{0};
    static inline RunValue<Color> currentBackgroundColor{0, 0, 0, 1};
    static inline RunValue<float> currentBackgroundColorLerpSpeed{0};

    static void FadeOutScreen(float aDuration);
    static void FadeOutScreen(float aDuration, const Listener<>& postFadeAction);
    static void FadeInScreen(float aDuration);
    static void FadeInScreen(float aDuration, const Listener<>& postFadeAction);
    static void FadeInScreenInstant();
    /// Only if the player hasn't switched flashes off.
    static void FlashScreen();
    /// `strength` is how white the picture gets, up to 1.
    static void FlashScreen(float time, float strength = 1);
    /// So that the next blow can be seen through it.
    static void FlashScreenSoftly();
    static void CheckScreenFlashEnabled() { checkScreenFlashEnabled = true; }
    static bool IsScreenFlashEnabled();
    /// Stops time for so many real seconds. Ignored while time is stopped already.
    static void TimeStop(float duration);

    /// Blends the whole picture over to a ColorCurve; an unset one is the neutral one. Requests below the present priority are ignored until it is cleared.
    static void ChangeColor(Ref<ColorCurve> curve, float aFactor, float aLerpTime, int aPriority = 0);
    static void ClearColorCurvePriority() { colorCurvePriority = 0; }
    static void ChangeColorImmediate(Ref<ColorCurve> curve, float aFactor);
    /// To be called after a change of the settings. Needs no controller.
    static void ReinitializeColorCurves();
    static void RegisterBloomArea(Ref<BloomArea> bloomArea);
    static void UnregisterBloomArea(Ref<BloomArea> bloomArea);
    static void ChangeBloom(float aFactor, float aLerpSpeed);
    static void ChangeBackgroundColor(const Color& aColor, float aLerpSpeed);
    static void ChangeBackgroundColorImmediate(const Color& aColor);

    /// Shows black for a moment, as a film cuts. One action is called in the dark, the other after it; both may be missing.
    static void DoJumpCut(const Listener<>& duringCutAction, const Listener<>& afterCutAction);
    static void DoJumpCut(float pauseBefore, const Listener<>& duringCutAction, const Listener<>& afterCutAction);
    static void DoJumpCut(float pauseBefore, float cutDuration, const Listener<>& duringCutAction, const Listener<>& afterCutAction);
    static void SetSpriteAlpha(Ref<Object> anObject, float anAlpha);

private:
    static void PickBloom();
};
