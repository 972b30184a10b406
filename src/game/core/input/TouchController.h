#pragma once

#include <map>
#include <vector>

#include "engine/core/Component.h"
#include "game/core/input/OnscreenInput.h"

class AnywhereJoystick;
class CanvasRect;
class Hittable;
class Interactive;
class PlayerControl;

/// Makes touches into play: a tap talks, uses and slashes, a drag anywhere is a joystick, a fast swipe is a dodge roll.
class TouchController : public Component {
    COMPONENT(TouchController, Component)
public:
    enum class TouchAssignment { None, Joystick, DodgeRoll };

    bool EDITOR_DISABLE_HUD_TOUCH = false;
    bool touchEnabled = true;
    bool disableHudTouch = false;
    /// Seconds.
    float tapTimeThreshold = 0.5f;
    float swipeTimeThreshold = 0.4f;
    /// Percent of the screen's height. A tap moves less than this, a joystick's drag at least as much.
    float tapDistanceThreshold = 2;
    float swipeDistanceThreshold = 9;
    /// Pixels a second that the finger has to exceed near the end of its swipe.
    float swipeLastFrameSpeedThreshold = 3400;
    /// The part of the HUD that opens the inventory, in canvas units.
    float healthbarScreenHeight = 50;

    Ref<AnywhereJoystick> anywhereJoystick;
    Ref<PlayerControl> playerControl;
    Ref<CanvasRect> hud;

    void SetEnableHudTouch(bool enable) { disableHudTouch = !enable; }
    void StopJoystick();

    void FirstFrame() override;
    void Frame() override;

private:
    /// What is known of a finger while it is down.
    struct Finger {
        Touch::Place start;
        /// Where it was lately, the newest last.
        std::vector<Touch::Place> trail;
        TouchAssignment assignment = TouchAssignment::None;
    };

    void Trace(const Touch& touch);
    void Follow(const OnscreenInput& touch);
    void Drag(const OnscreenInput& touch);
    void End(const OnscreenInput& touch);
    void Tap(const OnscreenInput& touch);
    /// What is tapped on, if it can be struck from where he stands.
    Ref<Hittable> FindTargetAt(const Vector3& place) const;
    /// Whom or what a tap there means, if it is near enough to be spoken to or used.
    static Ref<Interactive> FindWhoIsAt(const Vector3& place);
    /// The greatest one lately, in pixels a second.
    static float MeasureSpeed(const Finger& finger);
    bool IsJoystickHeldByOther(int id) const;
    void ReleaseJoystick(const OnscreenInput& touch);
    bool IsHudTouch(const OnscreenInput& touch) const;
    bool IsHealthbarTouch(const OnscreenInput& touch) const;
    /// Screen pixels in a unit of the HUD.
    static float HudScale();

    std::map<int, Finger> fingers;
    /// Whether there was a tap in the last frame.
    bool isActionButtonPressed = false;
};
