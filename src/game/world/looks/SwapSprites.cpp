/*
 * Exchanges the renderer's sprite late in each frame for one from the chosen palette. SetPallete
 * chooses by suffix, and LateFrame then asks that palette's Swap, which tries the hard overrides
 * before it goes by name. `palleteDictionary` holds copies with lookup tables of their own, so
 * later changes to `spritePalletes` don't reach palettes already in it.
 */
#include "game/world/looks/SwapSprites.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Text.h"

const std::unordered_map<std::string, Ref<Sprite>>& SpritePalette::GetDictionary() {
    // Filled once, so sprites added to the list afterwards are not found. Of two with the same
    // name the later one counts.
    if (swapDictionary.empty()) {
        for (const Ref<Sprite>& each : swapSprites) {
            if (each) swapDictionary[each->GetName()] = each;
        }
    }
    return swapDictionary;
}

const std::unordered_map<Ref<Sprite>, Ref<Sprite>>& SpritePalette::GetOverrideDictionary() {
    if (hardOverrideDictionary.empty()) {
        for (const auto& [oldSprite, newSprite] : hardOverrides) {
            if (oldSprite && newSprite) hardOverrideDictionary[oldSprite] = newSprite;
        }
    }
    return hardOverrideDictionary;
}

Ref<Sprite> SpritePalette::Swap(const Ref<Sprite>& sprite) {
    const auto& overrides = GetOverrideDictionary();
    if (const auto found = overrides.find(sprite); found != overrides.end()) return found->second;

    const std::string& name = sprite->GetName();
    // The tail starts at the last underscore: "fox_walk_3" splits into "fox_walk" and "_3", and
    // "_dark" goes between them.
    const size_t tailStart = name.rfind('_');
    if (tailStart == std::string::npos) return sprite;
    const std::string tail = name.substr(tailStart);
    const auto& others = GetDictionary();
    const auto found = others.find(Text::Replace(name, tail, "") + suffix + tail);
    // A sprite already swapped usually ends here unchanged: "fox_walk_dark_3" would need a
    // "fox_walk_dark_dark_3". So it stays when the animator sets nothing new.
    return found == others.end() ? sprite : found->second;
}

void SwapSprites::FirstFrame() {
    renderer = Get<SpriteRenderer>();
    if (useFirstPalletteOnStart && !spritePalletes.empty()) SetPallete(spritePalletes.front().suffix);
}

void SwapSprites::SetPallete(const std::string& aSuffix) {
    // Filled here and not in FirstFrame, as a palette may be chosen earlier. `emplace` leaves
    // entries that are there already, such as one from LoadPallette.
    if (palleteDictionary.size() < spritePalletes.size()) {
        for (const SpritePalette& each : spritePalletes) palleteDictionary.emplace(each.suffix, each);
    }
    if (!palleteDictionary.contains(aSuffix)) return;
    currentPallete = aSuffix;
    hasPallete = true;
    // A palette that was chosen before the first frame stays.
    useFirstPalletteOnStart = false;
}

void SwapSprites::LoadPallette(Ref<SwapSprites> aPallette, int aIndex) {
    // `at` throws for an index outside the list, and for a negative one too, as that turns into a
    // huge number.
    const SpritePalette& pallete = aPallette->spritePalletes.at(static_cast<size_t>(aIndex));
    // Replaces a palette with the same suffix, and has to come first so that SetPallete finds it.
    palleteDictionary.insert_or_assign(pallete.suffix, pallete);
    SetPallete(pallete.suffix);
}

void SwapSprites::LateFrame() {
    // SetPallete has made sure that the suffix is known, so the brackets don't add an empty
    // palette.
    if (hasPallete && renderer && renderer->sprite) renderer->sprite = palleteDictionary[currentPallete].Swap(renderer->sprite);
}

REGISTER_RECORD(SpritePalettePair, FIELDS(oldSprite, newSprite))
REGISTER_RECORD(SpritePalette, FIELDS(suffix, swapSprites, hardOverrides))
REGISTER_COMPONENT(SwapSprites, FIELDS(spritePalletes, useFirstPalletteOnStart), OPERATIONS(SetPallete, SetNoPallete))
