#pragma once

#include <string>

#include "engine/core/Component.h"

/// After the story, a companion who isn't with the player waits here. He stands below this object until then.
class PostgamePartnerRegainArea : public Component {
    COMPONENT(PostgamePartnerRegainArea, Component)
public:
    Ref<Object> partner;
    std::string partnerKey;
    bool once = true;

    void FirstFrame() override;
};
