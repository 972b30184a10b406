#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class PlayerPrefEnabled;

/// Sets a flag of the save to 1 when the player enters its trigger area. All but `instantEnables` notice when next switched on.
class PlayerPrefTrigger : public Component {
    COMPONENT(PlayerPrefTrigger, Component)
public:
    std::string playerPref;
    std::vector<Ref<PlayerPrefEnabled>> instantEnables;

    void TriggerEnter(Ref<Collider> other) override;
};
