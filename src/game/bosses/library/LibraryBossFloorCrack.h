#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class ParticleSystem;
class Sprite;
class SpriteRenderer;

/// One way in which the floor can break, from the first blow to the last.
struct LibraryBossCrackSprite {
    RECORD(LibraryBossCrackSprite)
    std::vector<Ref<Sprite>> crackSprites;
    std::vector<Ref<Sprite>> centerSprites;
};

/// A crack in the floor where the library's eye has hit it. It grows with the blows that follow.
class LibraryBossFloorCrack : public Component {
    COMPONENT(LibraryBossFloorCrack, Component)
public:
    std::vector<LibraryBossCrackSprite> crackIncrements;
    int randomCrack = 0;
    /// Blows for each picture.
    int spriteIncrementFactor = 2;
    int increment = 0;
    int spriteIncrement = 0;
    // On the children "CrackSprite" and "CenterSprite".
    Ref<SpriteRenderer> crackRenderer;
    Ref<SpriteRenderer> centerRenderer;
    Ref<ParticleSystem> particleSystem;

    void Increment();
    void FirstFrame() override;

private:
    void Show();
};
