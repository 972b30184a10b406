#include "engine/graphics/Shading.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Object.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/View.h"

Shading::Shading(Painter& painter) : painter(painter), view(painter.GetView()) {
    for (const Ref<Light>& each : Object::FindAll<Light>()) {
        if (each->IsRunning()) lights.push_back({each->object->World().forward.Normalized(), each->strength, each->rim});
    }
}

float Shading::Brightness(const Vector3& position, const Vector3& normal) const {
    const Vector3 toCamera = view.isOrthographic ? -view.pose.forward : (view.pose.origin - position).Normalized();
    const float edge = 1 - std::abs(Dot(normal, toCamera));
    float brightness = 0;
    for (const Shine& light : lights) {
        // Some of it reaches round to the far side, or that would be one flat colour.
        const float facing = 0.5f - 0.5f * Dot(normal, light.direction);
        brightness += light.strength * (facing * facing + light.rim * edge * edge * edge);
    }
    // Just inside the row: what lies beside it belongs to other pictures.
    return std::clamp(brightness, 0.001f, 0.999f);
}

void Shading::Draw(const Ref<Material>& material, std::span<const uint32_t> triangles) const {
    painter.Solid(material ? material->texture : nullptr, corners, triangles);
}
