#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class SceneCapableDialog;

/// A character whom the player pushes around has something to say about it. This lies below him and moves with him.
class PushAroundScene : public Component {
    COMPONENT(PushAroundScene, Component)
public:
    Ref<SceneCapableDialog> npc;
    Vector3 lastPushAroundPoint;
    int lastPushAroundIndex = 1;
    /// Followed by a number: "pushAround.1".
    std::string dialogKey = "pushAround";
    /// From one remark to the next; the last counts for all that follow.
    std::vector<float> distances{1};

    void Init(Ref<SceneCapableDialog> aNpc);
    float GetPushDistance() const;

    void FirstFrame() override { Init(npc); }
    void Frame() override;
};
