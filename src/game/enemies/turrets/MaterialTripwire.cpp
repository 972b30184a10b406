/*
 * Reads and writes the wire's colour in a material of its own, made at the first access from the
 * one its renderer had. Whichever accessor comes first makes the copy.
 */
#include "game/enemies/turrets/MaterialTripwire.h"

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"

Ref<Material> MaterialTripwire::OwnMaterial() {
    // A set rend also means that the copy exists. Setting it elsewhere beforehand would skip the
    // copying and colour the shared material.
    if (rend) return rend->material;
    rend = Get<Renderer>();
    if (!rend) return nullptr;
    const Ref<Material> shared = rend->material;
    rend->material = Material::Make("Wire", shared ? shared->kind : Material::Kind::Plain);
    if (shared) {
        rend->material->texture = shared->texture;
        rend->material->colors = shared->colors;
        rend->material->numbers = shared->numbers;
    }
    return rend->material;
}

void MaterialTripwire::SetRendererColor(const Color& aColor) {
    if (const Ref<Material> material = OwnMaterial()) material->colors["_Color"] = aColor;
}

Color MaterialTripwire::GetRendererColor() {
    const Ref<Material> material = OwnMaterial();
    return material && material->colors.contains("_Color") ? material->colors["_Color"] : Color();
}

REGISTER_COMPONENT(MaterialTripwire)
