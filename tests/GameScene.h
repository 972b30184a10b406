#pragma once

#include <string>

/// A scene with all that the game's rules count on: the player at (0, 0), the camera in its rig, the interface, one
/// application and one scene controller. `objects` follow, written as in a scene file; `controller` are further fields of
/// the scene controller.
std::string GameScene(const std::string& objects = "", const std::string& controller = "");

/// The same with the HUD and the pause menu, played by keys, gamepads and touches.
std::string GameSceneWithDevices(const std::string& objects = "");
