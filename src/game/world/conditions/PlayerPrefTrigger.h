#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class PlayerPrefEnabled;

/// Sets a flag of the save when the player comes through. What it lists looks at once, all else when it is next switched on.
class PlayerPrefTrigger : public Component {
    COMPONENT(PlayerPrefTrigger, Component)
public:
    std::string playerPref;
    std::vector<Ref<PlayerPrefEnabled>> instantEnables;

    void TriggerEnter(Ref<Collider> other) override;
};
