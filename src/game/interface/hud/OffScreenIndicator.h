#pragma once

#include <unordered_map>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Box.h"

class DirectionalIndicator;

/// Points from the screen's edge at those who are outside and matter. It stands at the screen's centre, as deep as they do.
class OffScreenIndicator : public Component {
    COMPONENT(OffScreenIndicator, Component)
public:
    // In world units over both sides together.
    /// So much smaller than the screen is the frame on which the arrows lie.
    float inset = 3.5f;
    /// And so much larger the one within which nobody needs an arrow.
    float disableThreshold = 1;
    bool initialized = false;
    Box indicatorEnableBounds;
    Box indicatorPositionBounds;
    /// Whoever is registered takes himself off before he goes.
    static inline RunValue<std::unordered_map<Ref<Object>, Ref<DirectionalIndicator>>> targets;

    /// One that has an arrow keeps it.
    static void AddIndicator(Ref<Object> aTarget, Ref<DirectionalIndicator> aPrefab);
    static void RemoveIndicator(Ref<Object> aTarget);
    void RefreshBounds();

    void FirstFrame() override;
    void PhysicsStep() override;

private:
    void Place(const Ref<Object>& target, const Ref<DirectionalIndicator>& arrow);
};
