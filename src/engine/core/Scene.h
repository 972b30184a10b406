#pragma once

#include "engine/core/Object.h"

/// A loaded scene. Its objects are written in `data/scenes/NAME.scene`; see ARCHITECTURE.md for the format.
class Scene final : public Referable {
public:
    const std::string& GetName() const { return name; }
    /// The objects without a parent.
    std::vector<Ref<Object>> Objects() const { return top->Children(); }
    std::string Describe() const override { return "scene " + name; }

private:
    friend class Scenes;

    explicit Scene(std::string name);
    ~Scene() override = default;

    std::string name;
    /// Holds the parentless ones. Nobody else sees it.
    Object* top;
};
