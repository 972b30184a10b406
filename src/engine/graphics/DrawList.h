#pragma once

#include <cstdint>
#include <vector>

#include "engine/graphics/MaskRole.h"
#include "engine/graphics/TextureAtlas.h"
#include "engine/graphics/View.h"
#include "engine/maths/Color.h"

class Bloom;
class ColorCurves;

struct PlacedCorner {
    Vector3 position;
    Vector2 onPage;
    Color color;
    /// 0 to 255: how much it is a silhouette, and how much it only adds light.
    unsigned char silhouette = 0;
    unsigned char light = 0;
    unsigned char unused[2] = {};
};

/// All that a picture consists of, ready for the graphics card. Made the same way where there is none.
struct DrawList {
    /// How far away things are: solid ones write it down, and what is drawn later may see by it that it is hidden. Some things
    /// show only where they are.
    enum class Depth { Ignored, Seen, SeenWhereHidden, Written };
    /// What one draw call needs. Shapes that agree in all of it share the call.
    struct Look {
        int page = 0;
        bool multiplies = false;
        /// The middle of the palette's first colour and the way to its last one; -1: no palette.
        int palettePage = -1;
        Vector2 paletteStart;
        float paletteWay = 0;
        MaskRole mask = MaskRole::None;
        Depth depth = Depth::Ignored;
        /// In pixels of the picture, from its bottom left.
        Rect clip;
        bool operator==(const Look&) const = default;
    };
    struct Batch {
        Look look;
        size_t firstIndex = 0;
        size_t indexCount = 0;
        /// Masks drawn before no longer count.
        bool clearsMasks = false;
    };
    /// What one camera draws.
    struct Pass {
        View view;
        /// Its part of the picture.
        Rect pixels;
        bool clears = false;
        Color background;
        /// Effects for all that has been drawn there when the pass is over.
        Ref<ColorCurves> colorCurves;
        Ref<Bloom> bloom;
        size_t firstBatch = 0;
        /// Where the background's colour begins to cover things, and where it has; none when they are the same.
        float fogStart = 0;
        float fogEnd = 0;
    };

    std::vector<PlacedCorner> corners;
    std::vector<uint32_t> indices;
    std::vector<Batch> batches;
    std::vector<Pass> passes;
    TextureAtlas atlas;

    void Clear() {
        corners.clear();
        indices.clear();
        batches.clear();
        passes.clear();
    }
};
