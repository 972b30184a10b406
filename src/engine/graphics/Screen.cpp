/*
 * Opens the window with its OpenGL context, follows its size, orientation and focus, and paces the
 * frames. All static methods share one `state`, which Open resets. Events come in through Handle;
 * a later change of size, from there or from a setter, passes through Resize, which raises
 * Changed. Without a window the setters still keep their values, so the getters answer alike.
 */
#include "engine/graphics/Screen.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Engine.h"
#include "engine/core/Life.h"
#include "engine/core/Log.h"
#include "engine/graphics/Graphics.h"
#include "engine/platform/FramePace.h"
#include "engine/platform/SdlEvents.h"

namespace {

struct State {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    int width = 0;
    int height = 0;
    /// What was asked for, or chosen by hand. The display may have had no room for it.
    Screen::Resolution wanted{};
    Screen::Orientation orientation = Screen::Orientation::LandscapeLeft;
    bool isHidden = true;
    bool isFullScreen = false;
    int targetFrameRate = -1;
    float sleepTimeout = 0;
    Uint32 lastInput = 0;
    bool isCursorVisible = true;
    /// The game starts with it; the system's first word about that is no news.
    bool hasFocus = true;
    FramePace pace;
} state;

bool IsPortrait(Screen::Orientation orientation) {
    return orientation == Screen::Orientation::Portrait || orientation == Screen::Orientation::PortraitUpsideDown;
}

/// A size from a larger display, a turned window or a damaged file may leave nothing to see, nor a way back to the settings. It
/// shrinks in its proportions, and keeps a side that can be seen.
void FitOnDisplay(int& width, int& height) {
    constexpr int ShortestSide = 200;
    SDL_DisplayMode display;
    const int index = state.window ? std::max(SDL_GetWindowDisplayIndex(state.window), 0) : 0;
    if (SDL_GetDesktopDisplayMode(index, &display) != 0) return;
    const auto share = [](int room, int wanted) { return static_cast<double>(room) / std::max(wanted, 1); };
    // The tighter side decides for both, and the 1.0 keeps a small size from growing. On a display
    // of 1920 by 1080, a window of 1080 by 1920 has shares of 1.78 and 0.5625, so it becomes 608
    // by 1080.
    const double shrink = std::min({1.0, share(display.w, width), share(display.h, height)});
    width = std::max(static_cast<int>(std::lround(width * shrink)), ShortestSide);
    height = std::max(static_cast<int>(std::lround(height * shrink)), ShortestSide);
}

int RefreshRate() {
    SDL_DisplayMode mode{};
    const bool isKnown = state.window && SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(state.window), 0), &mode) == 0;
    return isKnown && mode.refresh_rate > 0 ? mode.refresh_rate : 60;
}

/// The display shows each picture this many times.
int TurnsForEachFrame() {
    const double wanted = state.targetFrameRate > 0 ? state.targetFrameRate : 60;
    // At 144 Hz without a target, 144 / 60 = 2.4 gives 2 turns. A target far above the display's
    // rate would round to 0, a swap interval that doesn't wait at all.
    return std::max(1, static_cast<int>(std::lround(RefreshRate() / wanted)));
}

double FramesPerSecond() {
    // A target counts as it is, up to the display's rate: 50 at 60 Hz gives 50. Without one the
    // rate follows the turns, so 144 Hz gives 144 / 2 = 72.
    return state.targetFrameRate > 0 ? std::min(state.targetFrameRate, RefreshRate()) : static_cast<double>(RefreshRate()) / TurnsForEachFrame();
}

// SDL reads the attributes when it creates the window and the context, so they come first. A
// window without a context is destroyed again, so that a try with another profile starts from
// nothing.
bool MakeContext(const std::string& title, int profile, int major, int minor) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, profile);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, major);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, minor);
    state.window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, state.width, state.height,
                                    SDL_WINDOW_OPENGL | (state.isHidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE));
    if (state.window) state.context = SDL_GL_CreateContext(state.window);
    if (!state.context && state.window) SDL_DestroyWindow(std::exchange(state.window, nullptr));
    return state.context;
}

/// A phone stops the game as soon as this returns, so it can't wait for the next frame.
int TellPause(void*, SDL_Event* event) {
    if (event->type == SDL_APP_WILLENTERBACKGROUND) Life::TellPause(true);
    if (event->type == SDL_APP_DIDENTERFOREGROUND) {
        state.pace.Forget();
        Life::TellPause(false);
    }
    return 0;
}
}

bool Screen::Open(const std::string& title, int width, int height, bool window, bool pictures) {
    // Whatever was set earlier, such as the target frame rate or the sleep timeout, falls back to
    // its default.
    state = {};
    state.width = width;
    state.height = height;
    state.wanted = {width, height};
    state.orientation = width >= height ? Orientation::LandscapeLeft : Orientation::Portrait;
    state.isHidden = !window;
    static const Event<const SDL_Event&>::Listener handler{std::function(&Screen::Handle)};
    // Taken out before it is added, so that a second Open doesn't have each event handled twice.
    SdlEvents::Arrived().Remove(handler);
    SdlEvents::Arrived().Add(handler);
    if (!window && !pictures) return true;

    SDL_SetHint(SDL_HINT_VIDEODRIVER, window ? nullptr : "offscreen");
    const bool isReady = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    // Without a display the library falls back to drivers that nobody can see, unless they were asked for.
    const std::string driver = isReady ? SDL_GetCurrentVideoDriver() : "";
    const bool isUnseen = window && !SDL_getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy");
    if (!isReady || isUnseen) {
        Log::Error("The game can't open a window: " + std::string(isReady ? "there is no display here" : SDL_GetError()) +
                   ". Start it on a graphical desktop, or from a terminal in which DISPLAY or WAYLAND_DISPLAY is set.");
        Close();
        return false;
    }
    if (window) FitOnDisplay(state.width, state.height);
    // The driver stays loaded until the program ends: that takes long, and some leave memory behind when they go.
    SDL_GL_LoadLibrary(nullptr);
    if (!MakeContext(title, SDL_GL_CONTEXT_PROFILE_CORE, 3, 3) && !MakeContext(title, SDL_GL_CONTEXT_PROFILE_ES, 3, 0)) {
        Log::Error(std::string("The game can't draw here: ") + SDL_GetError() +
                   ". It needs OpenGL 3.3 or OpenGL ES 3: install the graphics card's driver, or Mesa (on Debian: apt install libgl1-mesa-dri).");
        Close();
        return false;
    }
    // The picture changes between two turns of the display, never during one.
    if (window) SDL_GL_SetSwapInterval(TurnsForEachFrame());
    SDL_AddEventWatch(&TellPause, nullptr);
    return true;
}

void Screen::Close() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    // A failed Open comes here too: SDL ignores a watch that was never added, and the exchange
    // leaves null pointers for a second call. The context goes before its window.
    SDL_DelEventWatch(&TellPause, nullptr);
    if (state.context) SDL_GL_DeleteContext(std::exchange(state.context, nullptr));
    if (state.window) SDL_DestroyWindow(std::exchange(state.window, nullptr));
}

void Screen::Show() {
    if (!state.window || state.isHidden) return;
    SDL_GL_SwapWindow(state.window);
    if (state.sleepTimeout <= 0) return;
    // The unsigned difference stays right when the millisecond counter wraps round. A timeout of
    // 30 means 30000 ms.
    const bool maySleep = static_cast<float>(SDL_GetTicks() - state.lastInput) > state.sleepTimeout * 1000;
    if (maySleep != SDL_IsScreenSaverEnabled()) maySleep ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
}

// Without a visible window each frame counts as 1/60 second, however long it really took.
float Screen::WaitForFrame() { return state.isHidden ? 1.0f / 60 : state.pace.Wait(FramesPerSecond()); }

void Screen::Handle(const SDL_Event& event) {
    if (event.type == SDL_QUIT) Engine::Quit();
    // SDL's event numbers from keys through mouse, joysticks and controllers to touch and
    // gestures. Letting go counts as input too.
    if (event.type >= SDL_KEYDOWN && event.type < SDL_CLIPBOARDUPDATE) state.lastInput = SDL_GetTicks();
    if (event.type != SDL_WINDOWEVENT) return;
    const int width = event.window.data1, height = event.window.data2;
    // A size already known leaves `wanted` alone. Otherwise the event that follows SetResolution
    // would replace the size asked for by the one the display had room for.
    if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED && (width != state.width || height != state.height)) {
        state.wanted = {width, height};
        Resize(width, height);
    }
    const bool gains = event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED, loses = event.window.event == SDL_WINDOWEVENT_FOCUS_LOST;
    // With focus only its loss counts, without it only its gain, so a repeated event isn't told
    // again.
    if (state.hasFocus ? loses : gains) {
        state.hasFocus = gains;
        Life::TellFocus(gains);
    }
}

void Screen::Resize(int width, int height) {
    if (width <= 0 || height <= 0 || (width == state.width && height == state.height)) return;
    state.width = width;
    state.height = height;
    // An orientation that fits the new shape stays, so LandscapeRight survives a change from 800
    // by 600 to 1000 by 600. A square counts as landscape, as in Open.
    if (IsPortrait(state.orientation) != (height > width)) state.orientation = height > width ? Orientation::Portrait : Orientation::LandscapeLeft;
    Changed().Raise();
}

int Screen::Width() { return state.width; }
int Screen::Height() { return state.height; }
// The windowing library doesn't tell about notches, so the whole screen counts.
Rect Screen::SafeArea() { return {0, 0, static_cast<float>(state.width), static_cast<float>(state.height)}; }

std::vector<Screen::Resolution> Screen::Resolutions() {
    std::vector<Resolution> result;
    const int display = state.window ? std::max(SDL_GetWindowDisplayIndex(state.window), 0) : 0;
    // SDL lists its modes from large to small, so going backwards puts the smallest first. Without
    // a window the loop doesn't run.
    for (int i = state.window ? SDL_GetNumDisplayModes(display) - 1 : -1; i >= 0; --i) {
        SDL_DisplayMode mode;
        if (SDL_GetDisplayMode(display, i, &mode) != 0) continue;
        const Resolution resolution{mode.w, mode.h, mode.refresh_rate};
        if (result.empty() || result.back() != resolution) result.push_back(resolution);
    }
    if (result.empty()) result.push_back(Current());
    return result;
}

Screen::Resolution Screen::Current() { return {state.width, state.height, RefreshRate()}; }

void Screen::SetResolution(int width, int height, bool fullScreen) {
    state.wanted = {width, height};
    if (state.window && !state.isHidden) {
        // A window keeps the desktop's own resolution; a full screen takes on the one asked for.
        SDL_DisplayMode wanted{0, width, height, 0, nullptr}, mode;
        // Full screen is left first, so that size and place are set on an ordinary window.
        // FitOnDisplay then shrinks only the local copies: the mode to look for keeps the full
        // request.
        SDL_SetWindowFullscreen(state.window, 0);
        FitOnDisplay(width, height);
        SDL_SetWindowSize(state.window, width, height);
        // It grows to the right and down, out of the display.
        const int middle = SDL_WINDOWPOS_CENTERED_DISPLAY(std::max(SDL_GetWindowDisplayIndex(state.window), 0));
        SDL_SetWindowPosition(state.window, middle, middle);
        // The zeros in `wanted` leave pixel format and refresh rate to SDL, which takes them from
        // the desktop.
        if (fullScreen && SDL_GetClosestDisplayMode(std::max(SDL_GetWindowDisplayIndex(state.window), 0), &wanted, &mode)) {
            SDL_SetWindowDisplayMode(state.window, &mode);
            SDL_SetWindowFullscreen(state.window, SDL_WINDOW_FULLSCREEN);
        }
        SDL_GetWindowSize(state.window, &width, &height);
    }
    state.isFullScreen = fullScreen;
    Resize(width, height);
}

bool Screen::IsFullScreen() { return state.isFullScreen; }

void Screen::SetFullScreen(bool fullScreen) {
    if (fullScreen == state.isFullScreen) return;
    state.isFullScreen = fullScreen;
    if (!state.window || state.isHidden) return;
    // This kind of full screen keeps the desktop's resolution, where SetResolution switches the
    // display to another mode.
    SDL_SetWindowFullscreen(state.window, fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    int width, height;
    SDL_GetWindowSize(state.window, &width, &height);
    Resize(width, height);
}

Screen::Orientation Screen::GetOrientation() { return state.orientation; }

void Screen::SetOrientation(Orientation orientation) {
    if (orientation == state.orientation) return;
    static constexpr const char* names[] = {"", "Portrait", "PortraitUpsideDown", "LandscapeLeft", "LandscapeRight"};
    SDL_SetHint(SDL_HINT_ORIENTATIONS, names[static_cast<int>(orientation)]);
    // Set before the size changes, because Resize keeps an orientation that fits; otherwise
    // LandscapeRight would end up as LandscapeLeft.
    state.orientation = orientation;
    // If the shape fits already, no resize would raise Changed, so it is raised here. Otherwise
    // the sides of `wanted` are exchanged, not those in use: 1920 by 1080, turned on a display of
    // that size, shrinks to 608 by 1080, yet turns back to 1920 by 1080.
    if (IsPortrait(orientation) == (state.height > state.width)) Changed().Raise();
    else SetResolution(state.wanted.height, state.wanted.width, state.isFullScreen);
}

void Screen::SetTargetFrameRate(int framesPerSecond) {
    state.targetFrameRate = framesPerSecond;
    if (state.window && !state.isHidden) SDL_GL_SetSwapInterval(TurnsForEachFrame());
}
int Screen::TargetFrameRate() { return state.targetFrameRate; }

void Screen::SetSleepTimeout(float seconds) { state.sleepTimeout = seconds; }

void Screen::ShowCursor(bool visible) {
    state.isCursorVisible = visible;
    if (state.window && !state.isHidden) SDL_ShowCursor(visible ? SDL_ENABLE : SDL_DISABLE);
}
bool Screen::IsCursorVisible() { return state.isCursorVisible; }

bool Screen::SavePicture(const std::string& path) { return Graphics::SavePicture(path); }

Event<>& Screen::Changed() {
    // Made on first use, so that other static objects can already listen before main.
    static Event<> event;
    return event;
}
