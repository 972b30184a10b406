#pragma once

#include "game/core/entities/Hittable.h"

/// A chest that the player slashes open. It opens once and for all: the save remembers it by its name and place in the scene.
class Chest : public Hittable {
    COMPONENT(Chest, Hittable)
public:
    /// The open chest that takes its place.
    Ref<Object> openChestPrefab;
    /// Once it has done so.
    Ref<Object> openChest;
    std::string fullChestName;

    bool IsOpened();
    const std::string& GetFullChestName();
    void SpawnOpenChest();
    void Kill() override;
    void FirstFrame() override;
    void AuthoringDefaults() override;
};
