/*
 * Turns shapes into corners, indices and batches of a DrawList. Each visible shape goes through
 * Select, which finds its texture's place in the atlas, works out the look of the batch and begins
 * a new one only where the last can't go on. OnPage then moves the corners to that place, so it
 * has to run after Select, with area, tint, silhouette and light as that left them. Changes of
 * mask or clip unset isSelected, so that the next shape selects anew. The list needs a pass before
 * anything is drawn.
 */
#include "engine/graphics/Painter.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/graphics/DrawList.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"

namespace {

const Ref<Texture>& WhitePixel() {
    static const Ref<Texture> white = Texture::Make("white", 1, 1, {255, 255, 255, 255});
    return white;
}

/// Four places along one side: its ends and where the borders stop. Borders too large for the place shrink together.
std::array<float, 4> Cuts(float from, float length, float firstBorder, float lastBorder) {
    // Borders of 8 and 12 on a length of 10 are halved to 4 and 6: both inner cuts then fall on
    // the same place and nothing is left between them.
    const float borders = firstBorder + lastBorder;
    const float fit = borders > length && borders > 0 ? length / borders : 1;
    return {from, from + firstBorder * fit, from + length - lastBorder * fit, from + length};
}
}

void Painter::Select(const Ref<Texture>& aTexture, const Ref<Material>& aMaterial, bool solid) {
    // Compares only what the caller passes in. Whatever else goes into the look, like mask, clip
    // or a wish to clear masks, must unset isSelected when it changes, or the shape lands in the
    // old batch.
    if (isSelected && aTexture == texture && aMaterial == material && isSolid == solid) return;
    isSelected = true;
    isSolid = solid;
    texture = aTexture;
    material = aMaterial;

    // Shapes without a texture take a white pixel from the atlas, so plain colour needs no drawing
    // of its own and can share a batch with pictures on the same page.
    const TextureAtlas::Place& place = list.atlas.Find(texture ? texture : WhitePixel());
    area = place.area;
    tint = Color();
    DrawList::Look look{place.page};
    Material::Kind kind = Material::Kind::Plain;
    if (material) {
        kind = material->kind;
        if (const auto color = material->colors.find("_Color"); color != material->colors.end()) tint = color->second;
        if (kind == Material::Kind::Palette && material->texture) {
            const TextureAtlas::Place& palette = list.atlas.Find(material->texture);
            // One pixel of the palette, measured on its page. Start and way run from the middle of
            // the first pixel to the middle of the last, so that neighbours on the page stay out:
            // with 16 pixels from 0.5 over 15 to 15.5.
            const float pixel = palette.area.width / static_cast<float>(material->texture->width);
            look.palettePage = palette.page;
            look.paletteStart = {palette.area.x + pixel / 2, palette.area.y + palette.area.height / 2};
            look.paletteWay = palette.area.width - pixel;
        }
    }
    silhouette = 0;
    if (kind == Material::Kind::Silhouette) {
        const auto strength = material->numbers.find("_Strength");
        // The lower limit gives 0.01 * 255, cut to 2, so a silhouette never gets the 0 that marks
        // the other kinds. A strength of 0.5 gives 127, and without the number it is full.
        silhouette = strength == material->numbers.end() ? 255 : static_cast<unsigned char>(std::clamp(strength->second, 0.01f, 1.0f) * 255);
    }
    // Travels with each corner and not in the look, so additive and plain shapes can follow each
    // other in one batch.
    light = kind == Material::Kind::Additive ? 255 : 0;
    look.multiplies = kind == Material::Kind::Multiply;
    look.mask = mask;
    look.depth = isSolid ? DrawList::Depth::Written : seesDepth ? DrawList::Depth::Seen : DrawList::Depth::Ignored;
    if (seesDepth && mask == MaskRole::Inside) {
        // Solid things are its masks.
        look.mask = MaskRole::None;
        look.depth = DrawList::Depth::SeenWhereHidden;
    }
    // The top clip is already cut to those below it, so it alone is enough; without any, the whole
    // area of the pass counts.
    look.clip = clips.empty() ? list.passes.back().pixels : clips.back();
    // In a new pass the last batch belongs to the pass before or doesn't exist at all. This has to
    // be tested before back() is called.
    const bool isNewPass = list.batches.size() == list.passes.back().firstBatch;
    if (!isNewPass && !clearsMasks && list.batches.back().look == look) return;
    // Starts with no indices: whoever called Select adds its own count to this batch. The wish to
    // clear masks is used up by it.
    list.batches.push_back({look, list.indices.size(), 0, clearsMasks});
    clearsMasks = false;
}

void Painter::Use(MaskRole role) {
    if (mask == role) return;
    mask = role;
    isSelected = false;
}

void Painter::ForgetMasks() {
    clearsMasks = true;
    isSelected = false;
}

PlacedCorner Painter::OnPage(const Corner& corner) const {
    const Vector2 point = corner.texturePoint;
    return {corner.position, {area.x + point.x * area.width, area.y + point.y * area.height}, corner.color * tint, silhouette, light};
}

void Painter::Quad(const Ref<Texture>& aTexture, const Ref<Material>& aMaterial, std::span<const Corner, 4> corners) {
    // What doesn't change any pixel by half a step still takes time for each: the screen's fade covers them all.
    constexpr float LeastAlpha = 0.5f / 255;
    const auto isInvisible = [](const Corner& corner) { return corner.color.a < LeastAlpha; };
    // One corner that can be seen is enough to draw the quad. Shapes that draw a mask are kept
    // however clear they are.
    if (mask != MaskRole::Draw && std::all_of(corners.begin(), corners.end(), isInvisible)) return;

    Select(aTexture, aMaterial);
    // The number of the first new corner, so it has to be taken before they are added.
    const auto first = static_cast<uint32_t>(list.corners.size());
    const PlacedCorner placed[] = {OnPage(corners[0]), OnPage(corners[1]), OnPage(corners[2]), OnPage(corners[3])};
    list.corners.insert(list.corners.end(), std::begin(placed), std::end(placed));
    // Two triangles that share the line from the first corner to the third: with first at 8 they
    // are 8, 9, 10 and 8, 10, 11.
    list.indices.insert(list.indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
    list.batches.back().indexCount += 6;
}

void Painter::Solid(const Ref<Texture>& aTexture, std::span<const Corner> corners, std::span<const uint32_t> triangles) {
    // Without a material there is no tint, and the last argument makes the batch write depth.
    Select(aTexture, nullptr, true);
    const auto first = static_cast<uint32_t>(list.corners.size());
    for (const Corner& corner : corners) list.corners.push_back(OnPage(corner));
    for (const uint32_t corner : triangles) list.indices.push_back(first + corner);
    list.batches.back().indexCount += triangles.size();
}

void Painter::Quad(const Ref<Texture>& aTexture, const Ref<Material>& aMaterial, const Rect& place, const Rect& part, const Color& color, const Matrix& pose) {
    const float right = place.x + place.width, top = place.y + place.height;
    const float partRight = part.x + part.width, partBottom = part.y + part.height;
    Quad(aTexture, aMaterial,
         std::array<Corner, 4>{{{pose.Point({place.x, place.y}), {part.x, partBottom}, color},
                                {pose.Point({right, place.y}), {partRight, partBottom}, color},
                                {pose.Point({right, top}), {partRight, part.y}, color},
                                {pose.Point({place.x, top}), {part.x, part.y}, color}}});
}

// Draws up to nine pieces, between four cuts across and four upwards. The sprite and its texture
// must be set. Where borders shrink in the place, their part of the texture stays whole, so they
// are squeezed and not cut off.
void Painter::SpriteRect(const Ref<Sprite>& sprite, const Ref<Material>& aMaterial, Rect place, const Color& color, float borderScale, const Matrix& pose) {
    const Sprite& shown = *sprite;
    const Sprite::Border& border = shown.border;
    const auto xs = Cuts(place.x, place.width, border.left * borderScale, border.right * borderScale);
    const auto ys = Cuts(place.y, place.height, border.bottom * borderScale, border.top * borderScale);
    const Vector2 pixel{1 / static_cast<float>(shown.texture->width), 1 / static_cast<float>(shown.texture->height)};
    const Rect& part = shown.textureArea;
    const float us[] = {part.x, part.x + border.left * pixel.x, part.x + part.width - border.right * pixel.x, part.x + part.width};
    // Runs from the bottom of the sprite to its top like ys, while texture points count downwards.
    const float vs[] = {part.y + part.height, part.y + part.height - border.bottom * pixel.y, part.y + border.top * pixel.y, part.y};
    const auto corner = [&](size_t x, size_t y) { return Corner{pose.Point({xs[x], ys[y]}), {us[x], vs[y]}, color}; };
    for (size_t y = 0; y < 3; ++y) {
        for (size_t x = 0; x < 3; ++x) {
            // Leaves out pieces without width or height, such as those of a border of 0.
            if (xs[x] == xs[x + 1] || ys[y] == ys[y + 1]) continue;
            Quad(shown.texture, aMaterial, std::array{corner(x, y), corner(x + 1, y), corner(x + 1, y + 1), corner(x, y + 1)});
        }
    }
}

void Painter::PushClip(Rect place) {
    const DrawList::Pass& pass = list.passes.back();
    const auto toPixels = [&pass](Vector2 point) {
        const Vector2 inPicture = pass.view.ToPicture(Vector3(point));
        // Brings -1 to 1 into the pixels of the pass: with 800 pixels from 0 on, -1 becomes 0, 0
        // becomes 400 and 1 becomes 800.
        return Vector2(pass.pixels.x + (inPicture.x + 1) / 2 * pass.pixels.width, pass.pixels.y + (inPicture.y + 1) / 2 * pass.pixels.height);
    };
    const Vector2 low = toPixels({place.x, place.y}), high = toPixels({place.x + place.width, place.y + place.height});
    const Rect outer = clips.empty() ? pass.pixels : clips.back();
    const float left = std::max(std::round(low.x), outer.x), bottom = std::max(std::round(low.y), outer.y);
    const float right = std::min(std::round(high.x), outer.x + outer.width), top = std::min(std::round(high.y), outer.y + outer.height);
    // Stores what is left within the outer clip, so PopClip needs only drop it to bring the outer
    // one back. Rectangles that don't meet give a size of 0, not a negative one.
    clips.push_back({left, bottom, std::max(right - left, 0.0f), std::max(top - bottom, 0.0f)});
    isSelected = false;
}

void Painter::PopClip() {
    if (!clips.empty()) clips.pop_back();
    isSelected = false;
}

const View& Painter::GetView() const { return list.passes.back().view; }
