/*
 * Shows a crack picked at random from several kinds and moves it on to its next pictures as blows
 * are counted by Increment.
 */
#include "game/bosses/library/LibraryBossFloorCrack.h"

#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/tools/RandomTools.h"

void LibraryBossFloorCrack::FirstFrame() {
    // Show takes an entry without checking, so a crack without any kinds has to go at once.
    if (crackIncrements.empty()) return Destroy();
    crackRenderer = object->Child("CrackSprite")->Get<SpriteRenderer>();
    centerRenderer = object->Child("CenterSprite")->Get<SpriteRenderer>();
    particleSystem = Get<ParticleSystem>();
    randomCrack = RandomTools::RandomIntExclusive(0, static_cast<int>(crackIncrements.size()));
    Show();
}

void LibraryBossFloorCrack::Increment() {
    // Whole-number division: with a factor of 2, blows 1 to 4 give the stages 0, 1, 1 and 2.
    spriteIncrement = ++increment / spriteIncrementFactor;
    Show();
    if (particleSystem) particleSystem->Play();
}

void LibraryBossFloorCrack::Show() {
    const LibraryBossCrackSprite& chosen = crackIncrements[static_cast<size_t>(randomCrack)];
    const size_t stage = static_cast<size_t>(spriteIncrement);
    // Past the end of the shorter list, the last pictures stay.
    if (stage >= chosen.crackSprites.size() || stage >= chosen.centerSprites.size()) return;
    crackRenderer->sprite = chosen.crackSprites[stage];
    centerRenderer->sprite = chosen.centerSprites[stage];
}

REGISTER_RECORD(LibraryBossCrackSprite, FIELDS(crackSprites, centerSprites))
REGISTER_COMPONENT(LibraryBossFloorCrack, FIELDS(crackIncrements, spriteIncrementFactor))
