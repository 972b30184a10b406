#pragma once

#include "engine/input/Input.h"

/// A finger or the mouse, as it touches the screen in this frame.
class OnscreenInput {
public:
    enum class Phase { Began, Moved, Stationary, Ended, Canceled };

    virtual ~OnscreenInput() = default;
    virtual Phase GetPhase() const = 0;
    virtual int GetId() const = 0;
    /// Pixels from the bottom left.
    virtual Vector2 GetPosition() const = 0;
    /// Whether it touches a remote control's pad and not the screen: its position then says nothing about what is meant.
    virtual bool IsIndirect() const { return false; }
};

/// A finger.
class TouchInput : public OnscreenInput {
public:
    explicit TouchInput(const Touch& touch) : touch(touch) {}

    Phase GetPhase() const override;
    int GetId() const override { return touch.id; }
    Vector2 GetPosition() const override { return touch.position; }
    bool IsIndirect() const override { return touch.isIndirect; }

private:
    Touch touch;
};

/// The mouse. Whoever makes it decides on its phase.
class MouseInput : public OnscreenInput {
public:
    explicit MouseInput(Phase phase) : phase(phase) {}

    Phase GetPhase() const override { return phase; }
    int GetId() const override { return 99; }
    Vector2 GetPosition() const override { return Input::MousePosition(); }

private:
    Phase phase;
};
