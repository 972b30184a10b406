#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Vector2.h"

class SettingsUiController;

/// Moves the selection in menus where a remote control or a single key has to do.
class TouchRemoteNavigator : public Component {
    COMPONENT(TouchRemoteNavigator, Component)
public:
    Ref<SettingsUiController> settingsUiController;

    void NavigateInDirection(Vector2 aDirection);

    void Frame() override;
};
