#pragma once

#include "game/core/entities/ObjectDistanceLogic.h"
#include "game/world/looks/SpriteAlphas.h"

/// Shows the sprites on its object and below the more clearly, the nearer the player is.
class FadeWithDistance : public ObjectDistanceLogic {
    COMPONENT(FadeWithDistance, ObjectDistanceLogic)
public:
    SpriteAlphas renderers;

    void AddRenderer(Ref<SpriteRenderer> renderer) { renderers.Add(renderer); }

protected:
    void Init() override { renderers.AddAll(object); }
    void DoDistanceLogic(float percentDistance) override { renderers.Show(percentDistance); }
};
