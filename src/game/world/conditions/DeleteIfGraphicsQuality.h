#pragma once

#include "game/core/scene/GameSystem.h"

/// Its object is an ornament that slower devices leave out.
class DeleteIfGraphicsQuality : public Component {
    COMPONENT(DeleteIfGraphicsQuality, Component)
public:
    /// High means the lowest only.
    GameSystem::GraphicsQualityLevel deleteIfThisOrLower = GameSystem::GraphicsQualityLevel::Med;

    void Created() override;
};
