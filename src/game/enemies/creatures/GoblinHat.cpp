/*
 * Gives a goblin a hat from a table that all hats share and turns it with its wearer. FirstFrame()
 * must fill the table before it draws, since the draw is an index into it. Frame() then swaps the
 * picture only when the goblin's direction changes.
 */
#include "game/enemies/creatures/GoblinHat.h"

#include <algorithm>

#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/GameSystem.h"

RunValue<std::vector<std::array<Ref<Sprite>, 3>>> GoblinHat::hatMatrix;
RunValue<std::array<int, 2>> GoblinHat::lastHats{std::array{-1, -1}};

void GoblinHat::FirstFrame() {
    Base::FirstFrame();
    parent = object->GetAbove<Goblin>();
    myRenderer = Get<SpriteRenderer>();
    // Starts behind the hats already in the table, so a second goblin with the same list adds
    // none. A rest of fewer than three pictures is left out: seven give two hats.
    for (size_t i = hatMatrix.size() * 3; i + 2 < allHats.size(); i += 3) hatMatrix.push_back({allHats[i], allHats[i + 1], allHats[i + 2]});
    randomHatIndex = DrawHat();
    Show(0);
}

int GoblinHat::DrawHat() {
    const int count = static_cast<int>(hatMatrix.size());
    if (count == 0) return 0;
    const auto isWorn = [](int hat) { return std::find(lastHats.begin(), lastHats.end(), hat) != lastHats.end(); };
    int hat = GameSystem::GetSeededRange(0, count);
    // Two hats can't be told from the last two.
    while (count > 2 && isWorn(hat)) hat = GameSystem::GetSeededRange(0, count);
    // With three hats and {0, 2} drawn last, only 1 is free, and {2, 1} is kept.
    lastHats = {lastHats[1], hat};
    return hat;
}

void GoblinHat::Show(size_t side) {
    if (myRenderer && !hatMatrix.empty()) myRenderer->sprite = hatMatrix[static_cast<size_t>(randomHatIndex)][side];
}

void GoblinHat::Frame() {
    Base::Frame();
    if (!parent || parent->direction == lastFacing) return;
    lastFacing = parent->direction;
    Show(lastFacing == Goblin::Direction::Down ? 0 : lastFacing == Goblin::Direction::Up ? 2 : 1);
}

REGISTER_COMPONENT(GoblinHat, FIELDS(allHats))
