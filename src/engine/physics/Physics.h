#pragma once

#include <vector>

#include "engine/core/Layers.h"
#include "engine/core/Ref.h"
#include "engine/maths/Vector2.h"
#include "engine/physics/Collider.h"

/// What stands where. All queries see positions, layers and activity as they are now; a collider that has just been given
/// another size is found by it from the next frame on.
class Physics {
public:
    enum class Triggers { Ignored, Included };

    struct Hit {
        Ref<Collider> collider;
        Vector2 point;
        Vector2 normal;
        float distance = 0;

        explicit operator bool() const { return static_cast<bool>(collider); }
    };

    /// Everything that overlaps a circle or a point, oldest first.
    static std::vector<Ref<Collider>> OverlapCircle(Vector2 center, float radius, LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Included);
    /// The same into a list that is kept: who looks around in every frame takes no memory for it.
    static void OverlapCircle(std::vector<Ref<Collider>>& found, Vector2 center, float radius, LayerMask layers = LayerMask::All(),
                              Triggers triggers = Triggers::Included);
    static std::vector<Ref<Collider>> OverlapPoint(Vector2 point, LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Included);
    /// The first thing on the way, or no hit. A collider around the start counts, at distance 0.
    static Hit CastRay(Vector2 origin, Vector2 direction, float length, LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Ignored);
    /// Everything between two points, nearest first. A collider around the start counts, at distance 0.
    static std::vector<Hit> CastLine(Vector2 from, Vector2 to, LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Included);

private:
    friend class Engine;

    /// Puts smooth bodies where the last step left them, for the calls that come before the next.
    static void PrepareStep();
    /// One step: poses set by code go in, the simulation runs, poses come back, touch calls are made.
    static void Step();
    /// Shows smooth bodies between the last two steps.
    static void ShowBetweenSteps();
    static void Reset();
};
