#pragma once

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class Sprite;
class SpriteRenderer;

struct SpritePalettePair {
    RECORD(SpritePalettePair)
    Ref<Sprite> oldSprite;
    Ref<Sprite> newSprite;
};

/// Other pictures for an animated figure. With the suffix "_dark", "fox_walk_dark_3" takes the place of "fox_walk_3".
struct SpritePalette {
    RECORD(SpritePalette)
    std::string suffix;
    std::vector<Ref<Sprite>> swapSprites;
    /// Sprites that are swapped whatever their names are.
    std::vector<SpritePalettePair> hardOverrides;

    /// The sprite to show in place of this one: itself when there is no other.
    Ref<Sprite> Swap(const Ref<Sprite>& sprite);

    // Made when first asked for.
    const std::unordered_map<std::string, Ref<Sprite>>& GetDictionary();
    const std::unordered_map<Ref<Sprite>, Ref<Sprite>>& GetOverrideDictionary();

private:
    std::unordered_map<std::string, Ref<Sprite>> swapDictionary;
    std::unordered_map<Ref<Sprite>, Ref<Sprite>> hardOverrideDictionary;
};

/// Shows the sprites of another palette in place of those that the animator sets.
class SwapSprites : public Component {
    COMPONENT(SwapSprites, Component)
public:
    std::vector<SpritePalette> spritePalletes;
    /// The suffix of the palette that is shown while `hasPallete` is set.
    std::string currentPallete;
    bool hasPallete = false;
    std::map<std::string, SpritePalette> palleteDictionary;
    Ref<SpriteRenderer> renderer;
    bool useFirstPalletteOnStart = true;

    /// An unknown suffix changes nothing.
    void SetPallete(const std::string& aSuffix);
    void SetNoPallete() { hasPallete = useFirstPalletteOnStart = false; }
    /// Takes over a palette of another figure, and shows it.
    void LoadPallette(Ref<SwapSprites> aPallette, int aIndex);

    void FirstFrame() override;
    void LateFrame() override;
};
