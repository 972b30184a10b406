#pragma once

#include <string>

#include "engine/core/Component.h"

/// Places a companion in the post-game, to wait here for the player, unless he is with him already. Before that he stands below this object, and is removed
/// with it.
class PostgamePartnerRegainArea : public Component {
    COMPONENT(PostgamePartnerRegainArea, Component)
public:
    Ref<Object> partner;
    std::string partnerKey;
    bool once = true;

    void FirstFrame() override;
};
