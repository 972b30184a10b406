#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/maths/Box.h"

/// A solid form, from `data/**/*.mesh` or made by code.
///
///     corners: [[0, 0, -1], [1, 0, 0], [0, 1, 0], ...]
///     slots:                     # the triangles of each material, as three numbers of corners
///     - [0, 1, 2, 2, 1, 3]
///
/// Triangles that share a corner are lit as one smooth surface there; where an edge is to be seen, corners stand twice.
class Mesh : public Asset {
public:
    static Ref<Mesh> Load(const std::string& name);
    static Ref<Mesh> Make(std::string name, std::vector<Vector3> corners, std::vector<std::vector<uint32_t>> slots);

    std::vector<Vector3> corners;
    std::vector<std::vector<uint32_t>> slots;

    /// To be called when corners have moved.
    void Update();
    /// The direction that the surface faces at each corner.
    const std::vector<Vector3>& Normals() const { return normals; }
    const Box& Bounds() const { return bounds; }

private:
    explicit Mesh(std::string name) : Asset(std::move(name)) {}

    std::vector<Vector3> normals;
    Box bounds;
};
