#pragma once

#include "game/enemies/turrets/RelicTurretTripWire.h"

class Renderer;

/// A turret's wire that is coloured through its material.
class MaterialTripwire : public RelicTurretTripWire {
    COMPONENT(MaterialTripwire, RelicTurretTripWire)
public:
    Ref<Renderer> rend;

    void SetRendererColor(const Color& aColor) override;
    Color GetRendererColor() override;

private:
    /// The wire's own copy, so that others with the same material keep their colour. Unset without a renderer.
    Ref<class Material> OwnMaterial();
};
