#pragma once

#include <string>

#include "engine/core/Component.h"

/// In the post-game, a companion who isn't with the player waits below this object. At any other time both are removed.
class PostgamePartnerRegainArea : public Component {
    COMPONENT(PostgamePartnerRegainArea, Component)
public:
    Ref<Object> partner;
    std::string partnerKey;
    bool once = true;

    void FirstFrame() override;
};
