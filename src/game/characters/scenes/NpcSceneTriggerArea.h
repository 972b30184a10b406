#pragma once

#include "engine/core/Component.h"

class NpcScene;

/// A character's scene begins when the player comes here.
class NpcSceneTriggerArea : public Component {
    COMPONENT(NpcSceneTriggerArea, Component)
public:
    Ref<NpcScene> npcScene;
    bool onlyOnce = true;

    void TriggerEnter(Ref<Collider> other) override;
};
