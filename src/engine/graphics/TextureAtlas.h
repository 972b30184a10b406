#pragma once

#include <cstddef>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/maths/Rect.h"

class Texture;

/// Puts all pictures onto few large pages, so that sprites from different files can be drawn in one call.
class TextureAtlas {
public:
    struct Place {
        Ref<Texture> texture;
        int page = 0;
        int x = 0;
        int y = 0;
        /// In parts of the page.
        Rect area;
        bool isSmooth = false;
    };
    struct Page {
        int width = 0;
        int height = 0;
        bool isSmooth = false;
        bool isShared = false;

        struct Shelf {
            int y;
            int height;
            int used;
        };
        std::vector<Shelf> shelves;
    };

    /// Where the texture lies; it gets a place when it is first asked for.
    const Place& Find(const Ref<Texture>& texture);
    const std::vector<Page>& Pages() const { return pages; }

    /// Hands over the places whose pixels are new since the last call.
    std::vector<Place> TakeChanged();
    static const std::vector<unsigned char>& PixelsOf(const Place& place);

private:
    Place Add(const Ref<Texture>& texture);
    bool FitInto(Page& page, int width, int height, int& x, int& y);

    // Place 0 belongs to nobody.
    std::vector<Place> places{1};
    std::vector<Page> pages;
    std::vector<size_t> changed;
};
