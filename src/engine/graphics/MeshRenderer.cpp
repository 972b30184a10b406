/*
 * Places a mesh by its object's pose and hands it to a Shading, one call for each slot with that
 * slot's material.
 */
#include "engine/graphics/MeshRenderer.h"

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Shading.h"

Box MeshRenderer::Bounds() const {
    const Matrix& pose = object->World();
    if (!mesh) return {pose.origin, {}};
    const Box& box = mesh->Bounds();
    Box bounds = Box::Around(pose.Point(box.center), pose.right * box.extents.x, pose.up * box.extents.y);
    const Vector3 depth = pose.forward * box.extents.z;
    // The box around right and up is still flat in the third axis. The absolute values add its
    // reach whichever way it points.
    bounds.extents += {std::abs(depth.x), std::abs(depth.y), std::abs(depth.z)};
    return bounds;
}

void MeshRenderer::Draw(Painter& painter) const {
    if (!mesh) return;
    const Matrix& pose = object->World();
    // Stretching a form turns its surfaces the other way than its corners.
    const auto unstretched = [](const Vector3& axis) { return axis / std::max(axis.SquaredLength(), 1e-12f); };
    const Matrix turn{unstretched(pose.right), unstretched(pose.up), unstretched(pose.forward), {}};
    Shading shading(painter);
    shading.color = color;
    // All corners go in once and in the mesh's order, because the numbers in every slot count from
    // the start of that list.
    for (size_t i = 0; i < mesh->corners.size(); ++i) shading.Add(pose.Point(mesh->corners[i]), turn.Direction(mesh->Normals()[i]).Normalized());
    for (size_t i = 0; i < mesh->slots.size(); ++i) shading.Draw(MaterialOf(i), mesh->slots[i]);
}

REGISTER_COMPONENT(MeshRenderer, FIELDS(mesh))
