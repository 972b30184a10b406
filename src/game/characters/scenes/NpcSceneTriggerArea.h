#pragma once

#include "engine/core/Component.h"

class NpcScene;

/// An area in which a character's scene begins when the player enters it.
class NpcSceneTriggerArea : public Component {
    COMPONENT(NpcSceneTriggerArea, Component)
public:
    Ref<NpcScene> npcScene;
    bool onlyOnce = true;

    void TriggerEnter(Ref<Collider> other) override;

private:
    Routine StartScene();
};
