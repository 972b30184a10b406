#pragma once

#include <unordered_map>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Box.h"

class DirectionalIndicator;

/// Places arrows at the screen's edge that point at enemies, shots and others outside it. Stands at the screen's centre, as deep as they do.
class OffScreenIndicator : public Component {
    COMPONENT(OffScreenIndicator, Component)
public:
    // In world units over both sides together.
    /// The arrows lie on a frame that is so much smaller than the screen.
    float inset = 3.5f;
    /// Nobody needs an arrow within a frame that is so much larger than the screen.
    float disableThreshold = 1;
    bool initialized = false;
    Box indicatorEnableBounds;
    Box indicatorPositionBounds;
    /// The arrows by what they point at. Whoever adds a target removes it before it goes.
    static inline RunValue<std::unordered_map<Ref<Object>, Ref<DirectionalIndicator>>> targets;

    /// Gives a target an arrow, if it has none yet.
    static void AddIndicator(Ref<Object> aTarget, Ref<DirectionalIndicator> aPrefab);
    static void RemoveIndicator(Ref<Object> aTarget);
    void RefreshBounds();

    void FirstFrame() override;
    void PhysicsStep() override;

private:
    void Place(const Ref<Object>& target, const Ref<DirectionalIndicator>& arrow);
};
