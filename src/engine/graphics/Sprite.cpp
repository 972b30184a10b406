/*
 * Reads sheets of sprites and makes sprites from rectangles in textures. Sprite::Load cuts the
 * sheet's name out of the sprite's; SheetOf reads that sheet at the first request and keeps it,
 * and the sprite is then found by its full name. Sprites from sheets and those from the public
 * Make both pass through the Make that takes a border, which checks the rectangle before the
 * constructor works out the texture area.
 */
#include "engine/graphics/Sprite.h"

#include <unordered_map>

#include "engine/data/Register.h"
#include "engine/graphics/Texture.h"

/// The sprites of one file:
///
///     image: hero.png                 # beside the file
///     pixelsPerUnit: 16
///     pivot: [0.5, 0.125]             # for all that don't have their own
///     sprites:
///       idle: [1, 1, 32, 32]          # from the picture's top left
///       panel: {rect: [64, 1, 24, 24], border: [7, 7, 7, 7], pivot: [0, 0]}
class SpriteSheet {
public:
    explicit SpriteSheet(const std::string& name) { Read(name); }
    std::unordered_map<std::string, Ref<Sprite>> sprites;

private:
    void Read(const std::string& name);
    void ReadSprite(const std::string& name, const DataNode& node, DataReader& reader);

    Ref<Texture> texture;
    float pixelsPerUnit = 16;
    Vector2 pivot{0.5f, 0.5f};
};

// The texture, scale and pivot must be set before the list is gone through, since ReadSprite uses
// them. If the file or its picture can't be read, the sheet stays without sprites, and SheetOf
// keeps it like that instead of trying again.
void SpriteSheet::Read(const std::string& name) {
    const std::string file = "sprites/" + name + ".sheet";
    DataReader reader(file);
    DataNode sheet;
    if (!reader.ReadFile(sheet)) return;

    // The folder is kept with its slash: for the sheet "units/hero" and the image "hero.png" this
    // is "sprites/units/hero.png".
    const std::string image = file.substr(0, file.rfind('/') + 1) + sheet["image"].text;
    texture = Texture::Load(image);
    if (!texture) return reader.Report(sheet["image"], "there is no picture " + image);
    if (sheet["pixelsPerUnit"].Exists()) ReadValue(pixelsPerUnit, sheet["pixelsPerUnit"], reader);
    if (sheet["pivot"].Exists()) ReadValue(pivot, sheet["pivot"], reader);
    const DataNode& list = sheet["sprites"];
    for (size_t i = 0; i < list.keys.size(); ++i) ReadSprite(name + "/" + list.keys[i], list.items[i], reader);
}

void SpriteSheet::ReadSprite(const std::string& name, const DataNode& node, DataReader& reader) {
    Rect pixels;
    Vector2 ownPivot = pivot;
    Rect border;
    // A sprite is either the bare rectangle or a map that has it under "rect".
    ReadValue(pixels, node.IsMap() ? node["rect"] : node, reader);
    if (node["pivot"].Exists()) ReadValue(ownPivot, node["pivot"], reader);
    if (node["border"].Exists()) ReadValue(border, node["border"], reader);
    // The border was read as a Rect only for its four numbers; they stand for left, bottom, right
    // and top, in this order.
    const Ref<Sprite> sprite = Sprite::Make(name, texture, pixels, ownPivot, pixelsPerUnit, {border.x, border.y, border.width, border.height});
    if (!sprite) return reader.Report(node, name + " doesn't lie in " + texture->GetName());
    sprites[name] = sprite;
}

namespace {
/// The sheet that a sprite's name begins with, read when it is first asked for.
const SpriteSheet& SheetOf(const std::string& name) {
    static std::unordered_map<std::string, SpriteSheet> sheets;
    // Cut at the last slash, so a sheet may lie in a folder: "units/hero/idle" belongs to
    // "units/hero". A name without a slash is taken whole as the sheet's name.
    const std::string sheetName = name.substr(0, name.find_last_of('/'));
    const auto known = sheets.find(sheetName);
    // The second argument goes to SpriteSheet's constructor, which reads the file. References
    // handed out earlier stay valid, since an unordered_map doesn't move its elements when it
    // grows.
    return known != sheets.end() ? known->second : sheets.emplace(sheetName, sheetName).first->second;
}
}

Ref<Sprite> Sprite::Load(const std::string& name) {
    const SpriteSheet& sheet = SheetOf(name);
    const auto sprite = sheet.sprites.find(name);
    return sprite == sheet.sprites.end() ? nullptr : sprite->second;
}

std::vector<std::string> Sprite::NamesLike(const std::string& name) {
    std::vector<std::string> names;
    for (const auto& [known, sprite] : SheetOf(name).sprites) names.push_back(known);
    return names;
}

Ref<Sprite> Sprite::Make(std::string name, Ref<Texture> texture, Rect pixels, Vector2 pivot, float pixelsPerUnit) {
    return Make(std::move(name), texture, pixels, pivot, pixelsPerUnit, {});
}

Ref<Sprite> Sprite::Make(std::string name, Ref<Texture> texture, Rect pixels, Vector2 pivot, float pixelsPerUnit, Border border) {
    const bool liesInside = texture && pixels.x >= 0 && pixels.y >= 0 && pixels.width > 0 && pixels.height > 0 &&
                            pixels.x + pixels.width <= static_cast<float>(texture->width) && pixels.y + pixels.height <= static_cast<float>(texture->height);
    // Written as a negation so that NaN is refused as well as zero and less.
    if (!liesInside || !(pixelsPerUnit > 0)) return nullptr;
    return new Sprite(std::move(name), texture, pixels, pivot, pixelsPerUnit, border);
}

namespace {
Rect AreaIn(const Texture& texture, const Rect& pixels) {
    constexpr float hair = 1.0f / 64;
    const auto width = static_cast<float>(texture.width), height = static_cast<float>(texture.height);
    // Each edge moves inwards by 1/64 of a pixel, so the width loses two of them: 32 pixels from x
    // = 0 in a texture 64 wide begin at (1/64) / 64 and are (32 - 1/32) / 64 wide.
    return {(pixels.x + hair) / width, (pixels.y + hair) / height, (pixels.width - 2 * hair) / width, (pixels.height - 2 * hair) / height};
}
}

// Dereferences the texture for its area, so it must be set; Make has checked that.
Sprite::Sprite(std::string name, Ref<Texture> texture, Rect pixels, Vector2 pivot, float pixelsPerUnit, Border border)
    : Asset(std::move(name)),
      texture(texture),
      pixels(pixels),
      pivot(pivot),
      pixelsPerUnit(pixelsPerUnit),
      border(border),
      textureArea(AreaIn(*texture, pixels)) {}
