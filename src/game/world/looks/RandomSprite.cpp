/*
 * Picks one look by its index, then lets a routine step through the frames. The routine changes
 * only `currentSprite`, and LateFrame hands that to the renderer. The index is chosen once, so
 * switching the object off and on keeps the look.
 */
#include "game/world/looks/RandomSprite.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/tools/RandomTools.h"

void RandomSprite::Enabled() {
    // Has to come before Animate, which uses the index.
    ChooseVariant();
    // Two routines at once would both advance `currentFrame`.
    animCoroutine.Stop();
    if (animationFrames.size() > 1) animCoroutine = Animate();
}

void RandomSprite::FirstFrame() {
    spriteRenderer = Get<SpriteRenderer>();
    ChooseVariant();
    UpdateSprite();
}

void RandomSprite::ChooseVariant() {
    // The first frame's list decides how many looks there are.
    if (randomIndex >= 0 || animationFrames.empty() || animationFrames[0].randomSprites.empty()) return;
    randomIndex = RandomTools::RandomIntExclusive(0, static_cast<int>(animationFrames[0].randomSprites.size()));
}

void RandomSprite::UpdateSprite() {
    if (animationFrames.empty()) return;
    const std::vector<Ref<Sprite>>& sprites = animationFrames[static_cast<size_t>(currentFrame)].randomSprites;
    if (sprites.empty()) return;
    // A frame that lacks this look shows any.
    const auto index = static_cast<size_t>(randomIndex);
    // With index 2 and only two sprites here, a random one is taken. An index still at -1 turns
    // into a huge number and ends up there too.
    currentSprite = index < sprites.size() ? sprites[index] : RandomTools::RandomEntry(sprites);
}

Routine RandomSprite::Animate() {
    while (true) {
        UpdateSprite();
        const AnimFrame& frame = animationFrames[static_cast<size_t>(currentFrame)];
        co_await Seconds(RandomTools::RandomFloat(frame.durationMin, frame.durationMax));
        // With 3 frames it runs 0, 1, 2, 0.
        currentFrame = (currentFrame + 1) % static_cast<int>(animationFrames.size());
    }
}

void RandomSprite::LateFrame() {
    // While `active` is off the renderer is left alone, though the routine goes on.
    if (active && spriteRenderer) spriteRenderer->sprite = currentSprite;
}

REGISTER_RECORD(RandomSprite::AnimFrame, FIELDS(randomSprites, durationMin, durationMax))
REGISTER_COMPONENT(RandomSprite, FIELDS(active, animationFrames))
