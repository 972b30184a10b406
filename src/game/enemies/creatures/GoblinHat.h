#pragma once

#include <array>

#include "engine/core/StartValues.h"
#include "game/core/entities/DynamicEntity.h"
#include "game/enemies/creatures/Goblin.h"

/// A goblin's hat, drawn by lot. No two goblins in a row wear the same.
class GoblinHat : public DynamicEntity {
    COMPONENT(GoblinHat, DynamicEntity)
public:
    /// Three pictures for each hat: seen from the front, from the side, from behind.
    std::vector<Ref<Sprite>> allHats;
    int randomHatIndex = 0;
    Ref<SpriteRenderer> myRenderer;
    Ref<Goblin> parent;
    Goblin::Direction lastFacing = Goblin::Direction::Down;

    // Shared by all, as long as the game runs: the first one's hats, and the last two that were drawn.
    static RunValue<std::vector<std::array<Ref<Sprite>, 3>>> hatMatrix;
    static RunValue<std::array<int, 2>> lastHats;

    void FirstFrame() override;
    void Frame() override;

private:
    static int DrawHat();
    void Show(size_t side);
};
