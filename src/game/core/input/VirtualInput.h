#pragma once

#include <string>

/// Where input devices and everything that reacts to them meet. The devices' side writes named axes and presses named
/// buttons; the game reads them by name and never looks at a device.
///
/// A press counts from the next physics step to the end of the frame in which that step runs: whoever looks once a frame
/// sees it in exactly one.
class VirtualInput {
public:
    enum class CurrentInputState { Touch, Controller, IndirectTouch };

    static float GetAxis(const std::string& axis);
    static void UpdateAxis(const std::string& axis, float value);
    static bool GetButtonDown(const std::string& button);
    static void TriggerButton(const std::string& button);

    /// FrameStart is called for each physics step, FrameEnd late in each frame.
    static void FrameStart();
    static void FrameEnd();

    /// The kind of device used last; the next run starts with it.
    static CurrentInputState GetCurrentInputState();
    static void SetInputToTouch(bool indirect);
    static void SetInputToController();
};
