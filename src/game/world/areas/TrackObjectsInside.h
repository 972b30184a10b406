#pragma once

#include <algorithm>
#include <vector>

#include "engine/physics/Collider.h"

/// Knows all objects of one kind that are inside the trigger area on its object.
///
///     class CrowScarer : public TrackObjectsInside<Crow> {
///         COMPONENT(CrowScarer, Component)
///     public:
///         void Trigger() override;
template <class T>
class TrackObjectsInside : public Component {
public:
    /// In the order in which they came. Those that have been destroyed inside may still be listed.
    std::vector<Ref<T>> insideMe;

    /// Does with them what this area is for.
    virtual void Trigger() = 0;

    void TriggerEnter(Ref<Collider> other) override {
        const Ref<T> one = other->Get<T>();
        if (one && std::find(insideMe.begin(), insideMe.end(), one) == insideMe.end()) insideMe.push_back(one);
    }
    void TriggerLeave(Ref<Collider> other) override {
        const Ref<T> gone = other->Get<T>();
        std::erase_if(insideMe, [&gone](const Ref<T>& each) { return !each || each == gone; });
    }
};
