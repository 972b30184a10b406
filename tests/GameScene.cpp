#include "GameScene.h"

namespace {
std::string WriteScene(const std::string& interface, const std::string& objects, const std::string& controller) {
    return R"(
- {object: Application, GameSystem: {}}
- {object: Fade, active: false, SpriteRenderer: {}}
- {use: templates/player.template}
- object: Rig
  at: [0, 0, -10]
  FollowPlayer: {}
  children:
  - object: Swing
    Animator: {}
    children:
    - object: Camera
      tag: MainCamera
      Camera: {}
      CameraShake: {}
      ColorCurves: {}
      ColorCurvesManager: {}
      children: [{object: DialogAnchor}]
- )" + interface + R"(
- {object: Settings, SettingsUiController: {}}
- {object: Neutral, ColorCurve: {}}
- object: Controller
  GameController: {systemScreenFadePrefab: /Fade, systemSettingsUiController: /Settings, systemNeutralColorCurve: /Neutral)" +
           (controller.empty() ? "" : ", " + controller) + "}\n" + objects;
}
}

std::string GameScene(const std::string& objects, const std::string& controller) { return WriteScene("{object: UI, Canvas: {}}", objects, controller); }

std::string GameSceneWithDevices(const std::string& objects) {
    return WriteScene("{use: interface/ui.template}", objects, "systemPlayerInputController: /UI");
}
