#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/maths/Rect.h"

union SDL_Event;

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
    /// A window is turned by exchanging its width and height.
    static Orientation GetOrientation();
    static void SetOrientation(Orientation orientation);
    /// -1: as the display likes it, near 60.
    static void SetTargetFrameRate(int framesPerSecond);
    static int TargetFrameRate();
    /// Seconds without input until the display may sleep.
    static void SetSleepTimeout(float seconds);
    static void ShowCursor(bool visible);
    static bool IsCursorVisible();

    /// The size or the orientation has changed.
    static Event<>& Changed();
    /// The last picture as a PNG file, for tests and reports. Without a window the game must have been started with
    /// `pictures`.
    static bool SavePicture(const std::string& path);

private:
    friend class Engine;
    friend class Graphics;

    /// False, with the reason in the log, when there is no display or no graphics on it.
    static bool Open(const std::string& title, int width, int height, bool window, bool pictures);
    static void Close();
    /// Puts the finished picture on the display.
    static void Show();
    /// Waits until it is time for the next frame and returns how long the last one took. Without a window it doesn't wait.
    static float WaitForFrame();

    static void Handle(const SDL_Event& event);
    static void Resize(int width, int height);
};
