#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/maths/Rect.h"

/// The window, or the phone's display. Points are pixels from the bottom left.
class Screen {
public:
    enum class Orientation { Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 3, LandscapeRight = 4 };
    struct Resolution {
        int width;
        int height;
        int refreshRate;
        bool operator==(const Resolution&) const = default;
    };

    static int Width();
    static int Height();
    /// The part that no notch or rounded corner covers.
    static Rect SafeArea();
    static std::vector<Resolution> Resolutions();
    static Resolution Current();
    static void SetResolution(int width, int height, bool fullScreen);
    static bool IsFullScreen();
    static void SetFullScreen(bool fullScreen);
    static Orientation GetOrientation();
    static void SetOrientation(Orientation orientation);
    /// -1: as the display likes it.
    static void SetTargetFrameRate(int framesPerSecond);
    static int TargetFrameRate();
    /// Seconds without input until the display may sleep.
    static void SetSleepTimeout(float seconds);
    static void ShowCursor(bool visible);
    static bool IsCursorVisible();

    /// The size or the orientation has changed.
    static Event<>& Changed();
    /// The last picture as a PNG file, for tests and reports.
    static bool SavePicture(const std::string& path);
};
