#pragma once

#include "game/core/scene/GameSystem.h"

/// Removes its object on slower devices, before anybody sees it: for ornaments such as falling leaves.
class DeleteIfGraphicsQuality : public Component {
    COMPONENT(DeleteIfGraphicsQuality, Component)
public:
    /// Med removes it at medium and low quality, the other values at low quality only.
    GameSystem::GraphicsQualityLevel deleteIfThisOrLower = GameSystem::GraphicsQualityLevel::Med;

    void Created() override;
};
