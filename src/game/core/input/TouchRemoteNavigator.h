#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Vector2.h"

class SettingsUiController;

/// Moves the selection in menus for players who have only a remote control or a single key.
class TouchRemoteNavigator : public Component {
    COMPONENT(TouchRemoteNavigator, Component)
public:
    Ref<SettingsUiController> settingsUiController;

    void NavigateInDirection(Vector2 aDirection);

    void Frame() override;
};
