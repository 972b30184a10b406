/*
 * Builds solid forms from files or from given corners, and derives their normals and bounds. Load
 * checks the numbers of a file and passes them to Make, which calls Update once. Code that moves
 * corners afterwards has to call Update itself, or normals and bounds still belong to the old
 * form.
 */
#include "engine/graphics/Mesh.h"

#include <algorithm>
#include <map>

#include "engine/data/Register.h"

Ref<Mesh> Mesh::Load(const std::string& name) {
    static std::map<std::string, Ref<Mesh>> loaded;
    if (const auto known = loaded.find(name); known != loaded.end()) return known->second;

    DataReader reader(name);
    DataNode node;
    if (!reader.ReadFile(node)) return nullptr;
    std::vector<Vector3> corners;
    std::vector<std::vector<int>> slots;
    ReadValue(corners, node["corners"], reader);
    ReadValue(slots, node["slots"], reader);
    const auto isCorner = [&](int number) { return number >= 0 && number < static_cast<int>(corners.size()); };
    std::vector<std::vector<uint32_t>> triangles;
    for (const std::vector<int>& slot : slots) {
        // Update and the renderers use these numbers as indices without a further check, so a
        // single bad one rejects the whole mesh.
        if (slot.size() % 3 != 0 || !std::all_of(slot.begin(), slot.end(), isCorner)) {
            reader.Report(node["slots"], "triangles need three numbers each, of corners that exist");
            return nullptr;
        }
        triangles.emplace_back(slot.begin(), slot.end());
    }
    return loaded[name] = Make(name, std::move(corners), std::move(triangles));
}

Ref<Mesh> Mesh::Make(std::string name, std::vector<Vector3> corners, std::vector<std::vector<uint32_t>> slots) {
    const Ref<Mesh> mesh = new Mesh(std::move(name));
    mesh->corners = std::move(corners);
    mesh->slots = std::move(slots);
    mesh->Update();
    return mesh;
}

void Mesh::Update() {
    normals.assign(corners.size(), {});
    for (const std::vector<uint32_t>& slot : slots) {
        for (size_t i = 0; i + 2 < slot.size(); i += 3) {
            // The order of the three corners decides which way the normal points: swapping two of
            // them turns it round.
            const Vector3& corner = corners[slot[i]];
            // As long as the triangle is large, so that large ones count for more.
            const Vector3 normal = Cross(corners[slot[i + 1]] - corner, corners[slot[i + 2]] - corner);
            for (size_t j = 0; j < 3; ++j) normals[slot[i + j]] += normal;
        }
    }
    // A corner that no triangle uses has a sum of zero; the lower limit keeps it zero instead of
    // dividing by it.
    for (Vector3& normal : normals) normal = normal / std::max(normal.Length(), 1e-12f);
    // Starts at a corner and not at the origin, which may lie far outside the form.
    bounds = {corners.empty() ? Vector3() : corners[0], {}};
    for (const Vector3& corner : corners) bounds.Include(corner);
}
