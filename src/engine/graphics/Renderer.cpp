/*
 * Tells Graphics of a renderer when it is enabled and has it removed again when disabled.
 */
#include "engine/graphics/Renderer.h"

#include "engine/data/Register.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Material.h"

void Renderer::Enabled() { Graphics::Add(*this); }
void Renderer::Disabled() { Graphics::Remove(*this); }

REGISTER_COMPONENT(Renderer, FIELDS(sortingLayer, order, material, color, maskUse))
