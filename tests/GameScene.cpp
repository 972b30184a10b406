/*
 * Builds the text of a test scene from fixed parts; the two public functions differ in the
 * interface they put in and in the controller fields that go with it.
 */
#include "GameScene.h"

namespace {
// `controller` lands inside the braces of GameController after a comma added here, so it is given
// without one. `objects` come last, as list entries from the left margin.
std::string WriteScene(const std::string& interface, const std::string& objects, const std::string& controller) {
    return R"(
- {object: Application, GameSystem: {}}
- {use: hero/player.template}
- {object: Rig, use: stage/camera-rig.template}
- )" + interface +
           R"(
- {object: Settings, SettingsUiController: {}}
- {object: Inventory, InventoryManager: {}}
- object: Controller
  GameController: {systemScreenFadePrefab: stage/screen-fade.template, systemSettingsUiController: /Settings,
    systemNeutralColorCurve: colors/neutral.template, systemCameraTargetPrefab: stage/camera-target.template)" +
           (controller.empty() ? "" : ", " + controller) + "}\n" + objects;
}
}

std::string GameScene(const std::string& objects, const std::string& controller) { return WriteScene("{object: UI, Canvas: {}}", objects, controller); }

std::string GameSceneWithDevices(const std::string& objects) {
    return WriteScene("{use: interface/ui.template}", objects, "systemPlayerInputController: /UI, systemPlayerInput: /UI");
}
