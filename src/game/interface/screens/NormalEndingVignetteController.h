#pragma once

#include <vector>

#include "engine/core/Component.h"

/// Shows whom the player has befriended in the picture at the end of the credits. The first of them stands in front.
class NormalEndingVignetteController : public Component {
    COMPONENT(NormalEndingVignetteController, Component)
public:
    Ref<Object> rivizPrimary;
    Ref<Object> rivizSecondary;
    Ref<Object> bunPrimary;
    Ref<Object> bunSecondary;
    Ref<Object> joxxi;
    /// Somebody stands in front already.
    bool primarySet = false;
    std::vector<Ref<Object>> enableIfRiviz;
    std::vector<Ref<Object>> enableIfRodazu;
    std::vector<Ref<Object>> enableIfJoxxi;

    void FirstFrame() override;

private:
    void Show(const std::vector<Ref<Object>>& theirs, Ref<Object> primary, Ref<Object> secondary);
};
