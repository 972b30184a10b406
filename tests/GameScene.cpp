#include "GameScene.h"

std::string GameScene(const std::string& objects, const std::string& controller) {
    return R"(
- {object: Application, GameSystem: {}}
- {object: Fade, active: false, SpriteRenderer: {}}
- {use: templates/player.template}
- object: Rig
  at: [0, 0, -10]
  children:
  - object: Swing
    Animator: {}
    children:
    - object: Camera
      tag: MainCamera
      Camera: {}
      children: [{object: DialogAnchor}]
- {object: UI, Canvas: {}}
- {object: Settings, SettingsUiController: {}}
- object: Controller
  GameController: {systemScreenFadePrefab: /Fade, systemSettingsUiController: /Settings)" +
           (controller.empty() ? "" : ", " + controller) + "}\n" + objects;
}
