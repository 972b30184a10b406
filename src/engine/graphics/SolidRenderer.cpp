/*
 * Gives each slot its own material, and `material` to slots beyond the list.
 */
#include "engine/graphics/SolidRenderer.h"

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"

Ref<Material> SolidRenderer::MaterialOf(size_t slot) const { return slot < materials.size() ? materials[slot] : material; }

REGISTER_COMPONENT(SolidRenderer, FIELDS(materials))
