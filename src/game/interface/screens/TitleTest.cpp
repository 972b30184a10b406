/*
 * Steps an image through its alternative sprites and back to its own, one step a call.
 */
#include "game/interface/screens/TitleTest.h"

#include "engine/canvas/Image.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"

void TitleTest::ToggleTitle() {
    const Ref<Image> image = Get<Image>();
    if (!main) main = image->sprite;
    // With two alts the index runs -1, 0, 1, -1.
    if (++index >= std::ssize(alts)) index = -1;
    image->sprite = index < 0 ? main : alts[static_cast<size_t>(index)];
}

REGISTER_COMPONENT(TitleTest, FIELDS(alts), OPERATIONS(ToggleTitle))
