/*
 * Shows the cut sprite and an optional effect, once at most, as the flag is cleared by the first
 * call.
 */
#include "game/world/scenery/SlashableWheat.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"

void SlashableWheat::SlashWheat() {
    if (!std::exchange(once, false)) return;
    if (deathPoof) Instantiate(deathPoof, Position());
    if (mainRenderer) mainRenderer->sprite = slashedSprite;
    // Ends this component and not its object, so the cut sprite stays and no wind picture replaces
    // it.
    Destroy();
}

REGISTER_COMPONENT(SlashableWheat, FIELDS(slashedSprite, deathPoof))
