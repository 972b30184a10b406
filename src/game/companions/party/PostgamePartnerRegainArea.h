#pragma once

#include <string>

#include "engine/core/Component.h"

/// In the post-game, a companion who isn't with the player waits here. He stands below this object, and at any other time is removed with it.
class PostgamePartnerRegainArea : public Component {
    COMPONENT(PostgamePartnerRegainArea, Component)
public:
    Ref<Object> partner;
    std::string partnerKey;
    bool once = true;

    void FirstFrame() override;
};
